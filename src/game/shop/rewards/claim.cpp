/*
 * Collects what a claim needs and hands it over. The setters fill in fields and return the claim
 * itself, so calls can be chained; Take or Owe then reads the fields as they stand, so setters
 * must come first.
 */
#include "game/shop/rewards/claim.h"

#include <utility>

#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// All that a reward dialog can do: light behind the things, and their flight to the counters.
constexpr auto look =
    CommonRewardsOptions::GlowEffect | CommonRewardsOptions::ParticalBg | CommonRewardsOptions::TrailAnimation;

Claim& Claim::Title(std::string_view text)
{
    title = text;
    return *this;
}

Claim& Claim::Subtitle(std::string_view text)
{
    subtitle = text;
    return *this;
}

Claim& Claim::AtHome()
{
    waitsForHome = true;
    return *this;
}

Claim& Claim::Then(Action<> action)
{
    next = std::move(action);
    return *this;
}

Claim& Claim::Owed(int32_t number)
{
    debt = number;
    return *this;
}

int32_t Claim::Owe() const
{
    return ProxyManager::owedProxy()->Owe({source, rewards, "", debt});
}

void Claim::Take()
{
    auto owed = ProxyManager::owedProxy();
    // Owe runs while the capture is built, so the debt is booked before a dialog is asked for. The
    // action holds its own copy of next, as the claim is often a temporary that is gone when the
    // dialog closes.
    Action<> give = Bind(owed.Get(), [debt = Owe(), next = next] {
        ProxyManager::owedProxy()->Pay(debt);
        next();
    });
    CommonRewardsData data{title, subtitle, rewards, look, give};
    if (waitsForHome)
        HomePage::OpenWhenFree(UIFormType::CommonRewardsDialog, data);
    else if (!UIExtension::OpenUIForm(UIFormType::CommonRewardsDialog, data))
        give();
}

} // namespace NerioGame

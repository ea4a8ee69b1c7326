/*
 * Keeps a club's page in step with the membership. Activated draws the page with Refresh and
 * starts a one-second timer on ShowCountDowns, which rewrites the clock texts and calls Refresh
 * when a new gift falls due. Both read their state from GlobalVipDataManager, and the timer runs
 * until the page is deactivated.
 */
#include "game/shop/vip/screens/vip_club_page.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

REGISTER_TYPE(VipClubPage);

static std::string Localized(std::string_view key)
{
    return GameEntry::Localization()->Get(key);
}

void VipClubPage::Activated()
{
    Refresh();
    seconds = StartTimer(this, 1, Bind(this, &VipClubPage::ShowCountDowns), {.loops = true});
}

void VipClubPage::Refresh()
{
    auto& clubs = GlobalVipDataManager::Instance();
    auto& player = ProxyManager::userProxy()->Model();
    bool isMember = clubs.IsMember(level), hasGift = clubs.CanGetGoldDailyReward(level);
    member->SetActive(isMember);
    offer->SetActive(!isMember);
    btnClaim->SetActive(hasGift);
    btnClaimGray->SetActive(!hasGift);
    if (txtBalance) {
        bool isSilver = level == VipLevel::Sliver;
        // Any level but Sliver is treated as Gold here, with crystals as its balance.
        bool canStart = isSilver ? clubs.CanActiviteSliver() : clubs.CanActiviteGold();
        txtBalance->SetText(std::to_string(isSilver ? player.SliverCoinCount : player.CrystalCount));
        startReady->SetActive(canStart);
        startLater->SetActive(!canStart);
    }
    ShowCountDowns();
}

// Members of the old Crown Club have a gift a day and no clock.
void VipClubPage::ShowCountDowns()
{
    auto& clubs = GlobalVipDataManager::Instance();
    int32_t left = clubs.RemainTime(level), next = clubs.NextRewardTime(level);
    clock->SetActive(left > 0);
    txtCountDown->SetText(Format("{0} {1}", Localized("30539"), TimeLeft(left)));
    // Once the wait is over and the gift can be had, Refresh turns btnClaim on and calls back
    // here; the second branch then ends the round, so the two do not loop.
    if (left <= 0)
        txtRewardCountDown->SetText(Localized("92120"));
    else if (btnClaim->IsActiveItself()) // also on a page that is turned away
        txtRewardCountDown->SetText("");
    else if (next > 0)
        txtRewardCountDown->SetText(Format("{0} {1}", Localized("92116"), HoursToSeconds(next)));
    else if (clubs.CanGetGoldDailyReward(level))
        Refresh();
}

void VipClubPage::SlideIn(int direction)
{
    constexpr float distance = 90, seconds = 0.25f;
    // Stops a slide still under way, which would pull against the new one. With direction 1 the
    // content starts at x 90 and moves to 0; with -1 it starts at -90.
    KillTweens(*content);
    content->Rect()->SetPosition({direction * distance, content->Rect()->Position().y});
    AnchorXTo(*content, 0, seconds);
}

} // namespace NerioGame

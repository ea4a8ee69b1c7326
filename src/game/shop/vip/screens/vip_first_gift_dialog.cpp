/*
 * Offers a first gift of silver coins or crystals and hands it over. The level picks an entry of
 * gifts, which holds the texts, amounts and flight that differ between the two. OnOpen shows the
 * offer; ClickPlay records the gift as a debt and has it paid when the flight lands. Each gift has
 * its own stored flag: crystals set theirs when shown, silver coins when taken.
 */
#include "game/shop/vip/screens/vip_first_gift_dialog.h"

#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/services/analytics/currency_events.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"

namespace NerioGame {

REGISTER_TYPE(VipFirstGiftDialog);

using Clubs = GlobalVipDataManager;
using Item = Constant::Item;

struct VipFirstGiftDialog::Gift
{
    VipLevel level;
    int32_t item, count, cost; // of the club
    std::string_view saying, whatFor;
    // A plain function pointer, so the lambdas in the table cannot capture; all they need comes in
    // as arguments.
    void (*fly)(Ref<Object> from, Ref<Object> to, Action<> landed);
};

const VipFirstGiftDialog::Gift VipFirstGiftDialog::gifts[2] = {
    {VipLevel::Sliver, Item::SliverCoin, Clubs::FIRST_FREE_SLIVER_COIN, Clubs::ACTIVATE_SLIVER_COST, "92131", "92134",
     [](Ref<Object> from, Ref<Object> to, Action<> landed) {
         TrailPlayUI::Instance().ShowSliverCoin(from, to, false, landed);
     }},
    {VipLevel::Gold, Item::Crystal, Clubs::FIRST_FREE_CRYSTAL, Clubs::ACTIVATE_GOLD_COST, "92132", "92136",
     [](Ref<Object> from, Ref<Object> to, Action<> landed) {
         TrailPlayUI::Instance().ShowCrystal(from, to, false, landed);
     }},
};

const VipFirstGiftDialog::Gift& VipFirstGiftDialog::FirstGift() const
{
    // Any level other than Sliver, CrownVIP included, gets the crystal entry.
    return level == VipLevel::Sliver ? gifts[0] : gifts[1];
}

void VipFirstGiftDialog::OnOpen(const Any& userData)
{
    VipGuideDialog::OnOpen(userData);
    auto& gift = FirstGift();
    txtCount->SetText(std::to_string(gift.count));
    txtBubble->SetText(GameEntry::Localization()->Get(gift.saying, gift.count));
    txtWhatFor->SetText(GameEntry::Localization()->Get(gift.whatFor, gift.cost));
    // Crystals count as offered from the moment they are shown, even if the player declines.
    if (gift.item != Item::Crystal) return;
    if (Clubs::Has_Pop_Ctystal_Gift()) Close(true); // it was offered while this one waited
    Clubs::set_Has_Pop_Ctystal_Gift(true);
}

// It flies to the clubs' button at home, where there is one.
void VipFirstGiftDialog::ClickPlay()
{
    auto& gift = FirstGift();
    int32_t debt = Claim("first", {{gift.item, "", gift.count}}).Owe();
    if (gift.item == Item::Crystal)
        AnalyticsRecorder::RecordCrystalGain("first", gift.count);
    else
        Clubs::SetHasFirstSliverCoins();
    // Payment is put off until the gift lands. Without the button at home there is no flight, and
    // pay runs at once. Close does not wait for the landing.
    Action<> pay = ProxyManager::owedProxy()->PayLater(debt);
    if (auto clubs = HomePage::At(HomePage::clubs))
        gift.fly(sliverIcon, clubs, pay);
    else
        pay();
    Close();
}

} // namespace NerioGame

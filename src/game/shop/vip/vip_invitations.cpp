/*
 * Decides when the player is drawn to the clubs, by the red dot, the invitations and the crystal
 * gift. Flags for the first gifts are kept in Preferences, while the visit to the page and the
 * member count live in rewardDayRecord, which is saved with SaveRewardDays after a change.
 * UpdateJoinNum also begins a new day for the red dot.
 */
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/shop/vip/screens/vip_guide_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using Form = UIFormType;

static constexpr std::string_view invitationsKey = "vip_enter_game_auto_popup_time";
static constexpr std::string_view silverGiftKey = "has_first_silver_coins";
static constexpr std::string_view crystalGiftKey = "Has_Pop_Ctystal_Gift";

int32_t GlobalVipDataManager::enter_game_auto_popup_time()
{
    return Preferences::GetInt(invitationsKey);
}

void GlobalVipDataManager::set_enter_game_auto_popup_time(int32_t count)
{
    Preferences::SetInt(invitationsKey, count);
}

bool GlobalVipDataManager::HasFirstSliverCoins()
{
    return Preferences::GetBool(silverGiftKey);
}

void GlobalVipDataManager::SetHasFirstSliverCoins()
{
    Preferences::SetBool(silverGiftKey, true);
}

bool GlobalVipDataManager::Has_Pop_Ctystal_Gift()
{
    return Preferences::GetBool(crystalGiftKey);
}

void GlobalVipDataManager::set_Has_Pop_Ctystal_Gift(bool shown)
{
    Preferences::SetBool(crystalGiftKey, shown);
}

void GlobalVipDataManager::EnterVipPage()
{
    rewardDayRecord.enteredVipPage = true;
    SaveRewardDays();
}

bool GlobalVipDataManager::HasVipRedDot() const
{
    using enum VipLevel;
    // On when a daily gift waits in one of the clubs, when the Silver or Gold Club can be started,
    // or when the page has not been entered today; the last counts only without hasDiamondVip.
    // EnterVipPage removes that reason alone.
    return CanGetGoldDailyReward(Sliver) || CanGetGoldDailyReward(Gold) || CanGetGoldDailyReward(CrownVIP) ||
           (!rewardDayRecord.enteredVipPage && !hasDiamondVip) || CanActiviteSliver() || CanActiviteGold();
}

// The clubs grow by some dozens of members a day.
void GlobalVipDataManager::UpdateJoinNum()
{
    constexpr std::string_view dateKey = "vip_join_num_update_date";
    constexpr int fewestAtFirst = 10000, mostAtFirst = 20000, fewestADay = 30, mostADay = 80;
    DateTime now = WallClock::Local(), last;
    ReadStored(dateKey, last);
    // No date stored yet, so the count gets its first value instead of a day's growth.
    if (last == DateTime()) {
        rewardDayRecord.joinNum = Random::Between(fewestAtFirst, mostAtFirst);
    } else if (TimeUtil::IsNewDay(last, now)) {
        // Each day gets its own draw, so a gap of three days adds between 90 and 240.
        for (int days = TimeUtil::DaysBetweenCeil(last, now); days > 0; --days)
            rewardDayRecord.joinNum += Random::Between(fewestADay, mostADay);
        rewardDayRecord.enteredVipPage = false;
    }
    SaveRewardDays();
    WriteStored(dateKey, now);
}

void GlobalVipDataManager::ShowCrownClub() const
{
    if (IsMember(VipLevel::CrownVIP))
        UIExtension::OpenUIForm(Form::GlobalVIPClubDialog, GlobalVipClubOpenData{"gold_guide"}, false);
    else
        UIExtension::OpenUIForm(Form::GoldVIPGuideDialog, {}, false);
}

void GlobalVipDataManager::CheckShowGoldVipGuide(const Action<>& continueShowAd) const
{
    // CheckNewDayAndMark comes last because it also marks the day: placed earlier, it would use up
    // the day's invitation for a player whom another condition turns away. The level has to be
    // above the limit, not equal to it.
    bool isDue = Enable() && !HasOldVip() &&
                 MatchGame::Common::PuzzleMatchManager::CurrentLevel() > AUTO_POPUP_LIMIT_LEVEL &&
                 TimeUtil::CheckNewDayAndMark("gold_vip_guide_show_day");
    // The ad continues at once when no invitation opens; otherwise continueShowAd travels along as
    // onClose and runs when the player declines.
    if (!isDue || !UIExtension::OpenUIForm(Form::GoldVIPGuideDialog, VipGuideData{continueShowAd}, false))
        continueShowAd();
}

void GlobalVipDataManager::CheckShowCrystalGift(bool needCheckMain) const
{
    if (!Enable() || Has_Pop_Ctystal_Gift() || ShopManager::TotalPaid() <= 0) return;
    // Callers that may run away from the main page ask for this test, so the gift does not open
    // elsewhere.
    if (needCheckMain && !UIExtension::HasUIForm(Form::MainPageUI)) return;
    if (UIExtension::HasUIForm(Form::ShopDialog) || UIExtension::IsOpening(Form::VipSubscribeSuccessDialog)) return;
    // Nothing is marked here. VipFirstGiftDialog sets the flag when it opens for crystals, and
    // closes itself if the flag was set while it waited.
    UIExtension::OpenUIForm(Form::GoldBenefitsGuideDialog);
}

} // namespace NerioGame

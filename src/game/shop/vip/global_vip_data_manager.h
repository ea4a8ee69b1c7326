#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/event_id.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/shop/vip/vip_level_data.h"

namespace NerioGame {

// The three clubs: who is a member and until when, what members get, what they may take today, and when the player is
// invited. A day of a membership lasts from the hour at which it began.
class GlobalVipDataManager : public MonoSingleton<GlobalVipDataManager>
{
public:
    static constexpr int AUTO_POPUP_LIMIT_LEVEL = 21; // home invites players above this level,
    static constexpr int AUTO_POPUP_LIMIT_COUNT = 3;  // so many times a day
    static constexpr int WEEK_VIP_SHOP_ID = 28, MONTH_VIP_SHOP_ID = 27, YEAR_VIP_SHOP_ID = 26, VIP_SHOP_ID = 33;
    static constexpr int SLIVER_VIP_DAY = 3, GOLD_VIP_DAY = 7, NEW_VIP_DAY = 7;
    static constexpr int ACTIVATE_SLIVER_COST = 100, ACTIVATE_GOLD_COST = 20; // silver coins, crystals
    static constexpr int FIRST_FREE_SLIVER_COIN = 40, FIRST_FREE_CRYSTAL = 1;
    static constexpr int TASK_SLIVER_COIN = 0, CHAPTER_REWARD_SLIVER_COIN = 10, AD_SLIVER_COIN = 2,
                         SPIN_SLIVER_COIN = 10;

    void Init(); // once the tables are there

    bool Enable() const;                                    // the clubs open in the fifth part of the story
    bool ShowAdRewardSliverTip() const { return Enable(); } // adverts bring silver coins, too

    // --- Members. The Silver Club is opened with silver coins, the Gold Club with crystals, the Crown Club with money.

    void StartSliverVip();
    void StartGoldVip();
    void StartNewVip();
    void UpdateSliverGoldTimeState(); // ends memberships that have run out
    static int DaysOf(VipLevel level);
    bool IsMember(VipLevel level) const; // also true for members of the old Crown Club
    int32_t RemainTime(VipLevel level) const { return this->*MembershipOf(level).remainTime; }
    int32_t NextRewardTime(VipLevel level) const { return this->*MembershipOf(level).nextRewardTime; }
    void StartOldVip(const DRShop& product); // the Crown Club as it was: a week or a month
    bool HasOldVip() const;
    bool HasGoldVip() const { return hasDiamondVip; }
    bool HasActiveGoldVip() const; // whether the player has ever bought the Crown Club
    bool NoAdEnable() const { return HasOldVip(); }
    bool CanActiviteSliver() const; // whether the player isn't a member and has enough coins to become one
    bool CanActiviteGold() const;

    bool hasSliverVip = false, hasDiamondVip = false, hasNewVip = false; // `Diamond` means the Gold Club,
    // `NewVip` means the Crown Club; times in s
    int32_t sliverRemainTime = 0, diamondRemainTime = 0, newVipRemainTime = 0;
    // S until the next gift; 0: it can be taken
    int32_t sliverNextRewardTime = 0, diamondNextRewardTime = 0, newVipNextRewardTime = 0;

    // --- What members get

    Ptr<const VipLevelData> GetVipLevelData(VipLevel vipLevel) const;
    int32_t GetMaxLive() const;
    int32_t GetLevelMoves() const;
    float GetCoinBonusRate() const;
    float GetDiamondBonusRate() const;
    void ChangeVIPDataToOld();

    // --- The gift of the day. These only remember whether it was taken; the screen gives it.

    bool CanGetGoldDailyReward(VipLevel level) const;
    void UpdateDailyRewardGotDay(VipLevel level); // taken
    void ResetDailyRewardGotDay(VipLevel level);  // free again

    // --- The clubs' door

    void EnterVipPage(); // notes that the player has seen the page today
    bool HasVipRedDot() const;
    int32_t GetJoinNum() const { return rewardDayRecord.joinNum; } // members in town
    static int32_t enter_game_auto_popup_time();                   // how often home has invited the player today
    static void set_enter_game_auto_popup_time(int32_t count);
    static bool HasFirstSliverCoins(); // whether the player has had the first silver coins
    static void SetHasFirstSliverCoins();
    static bool Has_Pop_Ctystal_Gift(); // whether the first crystal was offered
    static void set_Has_Pop_Ctystal_Gift(bool shown);
    void ShowCrownClub() const; // opens the club's page for members, or else an invitation
    // May invite the player before an advert, once a day. `continueShowAd` comes unless the player joins.
    void CheckShowGoldVipGuide(const Action<>& continueShowAd) const;
    // Offered to players who have bought something; true: only at home
    void CheckShowCrystalGift(bool needCheckMain) const;

    // --- A gift for each day of play in a row

    int32_t GetConsecutiveSignInDay();
    int32_t GetDailySliverCount();
    int32_t GetDailyCrystalCount();
    bool HasTodayBenefitsDailyGet();
    void GetBenefitsDailyReward(); // taken

    Ptr<DRShop> WeekVip, MonthVip, YearVip, VIpShopData;

private:
    struct VipRewardDayRecord
    {
        FIELDS(VipRewardDayRecord, void, sliverNextGift, goldNextGift, crownNextGift, joinNum, enteredVipPage)

        // Unix s at which the next gift can be taken. Setting the clock back doesn't bring a gift twice.
        int64_t sliverNextGift = 0;
        int64_t goldNextGift = 0;
        int64_t crownNextGift = 0;
        int32_t joinNum = 0;
        bool enteredVipPage = false;
    };
    struct BenefitsSignRecord
    {
        FIELDS(BenefitsSignRecord, void, signDays, lastSignTicks, todayGot)

        int32_t signDays = 0;
        int64_t lastSignTicks = 0; // local
        bool todayGot = false;
    };

    // What can run out
    struct Membership
    {
        VipLevel level;
        std::string_view endKey;
        std::string_view endSetAsideKey; // for `CorrectTime`; none for the club that can be bought for longer
        int days;
        bool GlobalVipDataManager::*has;
        int32_t GlobalVipDataManager::*remainTime;
        int32_t GlobalVipDataManager::*nextRewardTime;
        int64_t VipRewardDayRecord::*nextGift;
        EventId<> hasEnded;
    };
    static const Membership memberships[3]; // by level

    void Update() override;
    void ApplicationPaused(bool paused) override;
    void Tick(const Membership& membership);
    void Start(const Membership& membership);
    void Refresh(const Membership& membership);
    void CorrectEnd(const Membership& membership);
    static const Membership& MembershipOf(VipLevel level);

    static std::vector<VipLevelData> MakeLevels();
    int64_t OldVipEnd() const; // 0: there is none
    int64_t EndOf(VipLevel level) const;
    int32_t Sum(int32_t VipLevelData::*benefit) const;
    void UpdateJoinNum();
    void SaveRewardDays() const;

    bool inited = false;
    OrderedMap<std::string, int64_t> oldVipExpiry; // Unix s, by the product's `PurchaseId`
    double tickTimer = 1;
    std::vector<VipLevelData> vipLevelDatas = MakeLevels();
    VipRewardDayRecord rewardDayRecord;
    BenefitsSignRecord signRecord;
};

} // namespace NerioGame

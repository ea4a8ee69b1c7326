#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ordered_map.h"
#include "engine/render/texture.h"
#include "game/events/common/countdown_timer.h"
#include "game/events/season/corvelle_season_grade_reward.h"
#include "game/events/season/pass_state_data.h"
#include "game/framework/base_proxy.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRShop;

// The season pass. Won levels bring crowns, crowns lead up a ladder of grades, and each grade has a gift for everybody,
// some a second one for an advert, and one for owners of the pass. After twenty days a new season begins. Screens only
// show it and pass on what the player does.
class CorvelleSeasonManager : public MonoSingleton<CorvelleSeasonManager>
{
public:
    static constexpr int32_t COIN_BANK_NUM = 3000; // coins, for owners of the pass at the top
    static constexpr int32_t PERIOD_DAY = 20;
    static constexpr int32_t ENANBLE_LEVEL = 26; // the season opens when this level is won

    // --- Where it shows

    bool IsEnable() const { return true; }
    bool ShowEntrance() const { return MeetActivityStartCondition(); }
    bool MeetActivityStartCondition() const;
    bool IsRedPoint() const;

    // --- Crowns and grades

    bool CouldGetCrownOnLevelSuccess() const; // whether the level just won brings crowns
    int32_t GetCrownByLevel(int32_t level, bool fromGoalPopup) const;
    static int32_t GetCrownByPosition(int32_t position) { return position + 1; }
    void AddCrownIfDataOutOfDate(int32_t crown);
    void DirectSetCrownNum(int32_t num);

    int32_t CurrentCrown() const { return stateData.crown_num; }
    int32_t CurrentGrade() const { return stateData.grade; }
    int32_t MaxGrade() const;
    int32_t MaxCrown() const;
    bool IsMaxGrade() const { return CurrentGrade() >= MaxGrade(); }
    // What the bar to the next grade shows; at the top, the bar of the last grade.
    int32_t CurrentCrownInProgress() const;
    int32_t TotalCrownInProgress() const;
    int32_t GetRemainCrown(int32_t grade) const; // the crowns that exceed what the grade takes
    int32_t GetNeedCrown(int32_t grade) const;
    const std::vector<SeasonStep>& PassRewards() const { return passRewards; }
    int32_t LocateGrade() const; // the first grade with a gift to take, or else the one reached

    // --- What was taken. It is remembered here and granted by whoever calls.

    void ClaimFreeReward(int32_t id);
    void ClaimBonusReward(int32_t id);
    void ClaimPassReward(int32_t id);
    std::vector<RewardItem> GetUnclaimedRewards() const; // of all grades below the one reached, and the coin bank

    float GetCoinBankProgress() const; // 0 to 1
    bool CanClaimCoinBank() const;     // the player has the pass and has filled it
    static RewardItem CoinBank();
    void SetCoinBankClaimed();

    // --- The pass

    bool IsPassPurchased() const { return stateData.has_buy_pass; }
    static Ptr<DRShop> PassShopItem();
    static std::string PurchaseId();
    void OnPurchasePassSuccess();
    // What the pass brings at once, and what it can bring up to the top.
    std::vector<RewardItem> GetVipRewardsWhichCouldClaim() const { return PassRewardsUpTo(CurrentGrade()); }
    std::vector<RewardItem> GetPassPurchasedReward() const { return PassRewardsUpTo(MaxGrade()); }

    // --- Seasons come and go

    void CheckActivityEndAndStart(); // call it at home: tells of the season's end and begins the next one
    void CheckShowAlertDialog();     // in the season's last minutes it offers the pass once more
    bool IsAboutToEnd() const;       // whether these are the last minutes
    static int32_t CurrentCycleCount();
    static void SetCurrentCycleCount(int32_t count);
    double CurrentCD() const { return activityCDHelper.leftSeconds; } // s
    std::string CurrentCDFormat() const;
    bool IsLastVersionEnd() const;
    void SetLastOpenFantasyPassUI();

    Ptr<Sprite> GetBoxSprite(std::string_view name); // of a gift with several things in it: "box-1" to "box-4"

private:
    struct Store : ProxyOf<PassStateData>
    {
        Store() : ProxyOf("CorvellePassStateData") {}
        using ProxyOf::Save;
    };

    void Created() override;
    void Update() override { activityCDHelper.Tick(); }
    void ApplicationPaused(bool paused) override;

    void ResetPassStateData();
    void CorrectEnd();
    void ResetPassReward();
    void CheckResetCurrentGrade();
    SeasonStep StepOf(int32_t grade) const;
    bool HasGift(const CorvelleSeasonGradeReward& step) const;
    std::vector<RewardItem> PassRewardsUpTo(int32_t grade) const;
    void Remember(std::vector<int32_t>& ids, bool CorvelleSeasonGradeReward::*mark, int32_t id);

    double GetRemainTime() const;
    void OnCountdownEnded();
    void BeginNextCycle();
    void PayForgotten();
    void ShowStart();
    void OnStartSeen(int button);

    Store store;
    PassStateData& stateData = store.Model();
    std::vector<SeasonStep> passRewards; // lowest first
    CountdownTimer activityCDHelper{"fantasy_pass_cd_v2", "fantasy_pass_cd_pause_time_v2", 0.5f,
                                    Bind(this, &CorvelleSeasonManager::OnCountdownEnded)};
    OrderedMap<std::string, Ptr<Sprite>> boxSpriteDics;
    bool isCheckingVersion = false; // its panels are open or wait
};

inline CorvelleSeasonManager& Season()
{
    return CorvelleSeasonManager::Instance();
}

} // namespace NerioGame

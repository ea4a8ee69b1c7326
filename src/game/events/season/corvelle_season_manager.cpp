/*
 * Keeps the season's saved state and a ladder of steps built from the reward table, and answers
 * the screens from both. The crown totals on the steps are cumulative and crown_num is the
 * player's sum for the season, so comparing the two gives the grade. Claims exist twice, as ids in
 * the saved state and as marks on the steps in memory; Remember changes both together, and
 * ResetPassReward restores the marks from the ids. Lookups of a grade go through StepOf and fall
 * back to 0 when the ladder doesn't have it.
 */
#include "game/events/season/corvelle_season_manager.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_pass_reward.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/framework/saturated.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/player/item_manager.h"
#include "game/player/joined_rewards.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/net/vip_server_time_manager.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

using Step = CorvelleSeasonGradeReward;

static int32_t CurrentLevel()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel();
}

// The order matters: ResetPassReward reads the claimed ids, so the state must be in place before
// it, and CheckResetCurrentGrade searches the ladder that ResetPassReward has just built.
void CorvelleSeasonManager::Created()
{
    if (stateData.end_time == 0) ResetPassStateData(); // the first season of all
    CorrectEnd();
    ResetPassReward();
    CheckResetCurrentGrade();
    activityCDHelper.Resume();
    activityCDHelper.SetRemaining(GetRemainTime());
}

// --- The ladder

static bool Holds(const std::vector<int32_t>& ids, int32_t id)
{
    return std::ranges::count(ids, id) > 0;
}

void CorvelleSeasonManager::ResetPassReward()
{
    passRewards.clear();
    auto tables = GameEntry::DataTable();
    // Without tables the ladder stays empty; MaxGrade and MaxCrown are then 0.
    if (!tables) return;
    auto& items = ItemManager::Instance();
    int32_t total = 0;
    for (auto row : tables->Get<DRPassReward>().Rows()) {
        // Free and bonus gifts are single items, so only the first reward of the text is used. A
        // text that gives none leaves the step without that gift.
        auto first = [&items](const std::string& text) {
            auto rewards = items.HandleRewardStr(text);
            return rewards && !rewards->empty() ? std::optional(rewards->front()) : std::nullopt;
        };
        // Running sum, which relies on the rows coming lowest first: needs of 0, 5 and 10 give
        // totals of 0, 5 and 15.
        total += row->NeedCrown;
        Step step{row->Id, row->NeedCrown, total};
        if (row->PassRewardIcon != "-1") step.box_image = row->PassRewardIcon;
        step.free_reward = first(row->FreeReward);
        step.bonus_reward = first(row->BonusReward);
        step.pass_rewards = items.RewardsIn(row->PassReward);
        step.free_claim = Holds(stateData.claim_ids, row->Id);
        step.bonus_claim = Holds(stateData.bonus_claim_ids, row->Id);
        step.pass_claim = Holds(stateData.pass_claim_ids, row->Id);
        passRewards.push_back(std::make_shared<Step>(std::move(step)));
    }
}

// Returns the step object of the list itself, not a copy of its contents, so a mark set through it
// is seen by everyone who reads the ladder. Null for a grade that isn't there.
SeasonStep CorvelleSeasonManager::StepOf(int32_t grade) const
{
    auto found = std::ranges::find(passRewards, grade, [](const SeasonStep& step) { return step->grade; });
    return found == passRewards.end() ? nullptr : *found;
}

int32_t CorvelleSeasonManager::MaxGrade() const
{
    int32_t greatest = 0;
    for (auto& step : passRewards) greatest = std::max(greatest, step->grade);
    return greatest;
}

int32_t CorvelleSeasonManager::MaxCrown() const
{
    int32_t greatest = 0;
    for (auto& step : passRewards) greatest = std::max(greatest, step->total_crown_num);
    return greatest;
}

// With 8 crowns, a grade whose total is 5 leaves 3. For a grade not yet reached the result is
// negative.
int32_t CorvelleSeasonManager::GetRemainCrown(int32_t grade) const
{
    auto step = StepOf(grade);
    return step ? stateData.crown_num - step->total_crown_num : 0;
}

int32_t CorvelleSeasonManager::GetNeedCrown(int32_t grade) const
{
    auto step = StepOf(grade);
    return step ? step->need_crown : 0;
}

// Goes with TotalCrownInProgress. With needs of 0, 5 and 10 for grades 0 to 2, 8 crowns mean grade
// 1 and a bar of 3/10. At the top, with 15 crowns, it counts from grade 1 and shows 10/10, as no
// further step exists.
int32_t CorvelleSeasonManager::CurrentCrownInProgress() const
{
    return GetRemainCrown(stateData.grade - (IsMaxGrade() ? 1 : 0));
}

int32_t CorvelleSeasonManager::TotalCrownInProgress() const
{
    return GetNeedCrown(stateData.grade + (IsMaxGrade() ? 0 : 1));
}

// Whether the step has a gift that can be taken once it is reached.
bool CorvelleSeasonManager::HasGift(const Step& step) const
{
    // The step's grade isn't looked at, so callers must compare it themselves. A bonus gift
    // doesn't count.
    return (step.free_reward && !step.free_claim) ||
           (stateData.has_buy_pass && !step.pass_rewards.empty() && !step.pass_claim);
}

int32_t CorvelleSeasonManager::LocateGrade() const
{
    // The first match is the lowest grade only because the ladder is sorted.
    for (auto& step : passRewards) {
        if (step->grade <= stateData.grade && HasGift(*step)) return step->grade;
    }
    return stateData.grade;
}

// --- Crowns

bool CorvelleSeasonManager::MeetActivityStartCondition() const
{
    return CurrentLevel() > ENANBLE_LEVEL;
}

bool CorvelleSeasonManager::CouldGetCrownOnLevelSuccess() const
{
    // One level later than the start condition: at current level 27 the season is open, but the
    // level just won was 26 and brings nothing. Crowns come from 28 on, until the top total is
    // reached.
    return CurrentLevel() > ENANBLE_LEVEL + 1 && stateData.crown_num < MaxCrown();
}

int32_t CorvelleSeasonManager::GetCrownByLevel(int32_t level, bool fromGoalPopup) const
{
    bool isFirst = fromGoalPopup && level == ENANBLE_LEVEL + 1; // this level will count once it is won
    if (!isFirst && !CouldGetCrownOnLevelSuccess()) return 0;
    // The first position brings one crown, because positions count from 0.
    return GetCrownByPosition(LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(level)));
}

void CorvelleSeasonManager::AddCrownIfDataOutOfDate(int32_t crown)
{
    // Added in 64 bits and then limited to the range of int32_t, so that a huge sum can't wrap
    // around.
    DirectSetCrownNum(Saturated(int64_t{stateData.crown_num} + crown));
}

// The grade can only rise here, even if num is lower than before. Several steps may be passed at
// once: with totals of 5, 15 and 20 for grades 1 to 3, 18 crowns lead straight to grade 2.
void CorvelleSeasonManager::DirectSetCrownNum(int32_t num)
{
    stateData.crown_num = num;
    for (auto& step : passRewards) {
        if (step->total_crown_num <= num) stateData.grade = std::max(stateData.grade, step->grade);
    }
    store.Save();
}

// Finds the player's step again, because a new version may have changed the ladder.
void CorvelleSeasonManager::CheckResetCurrentGrade()
{
    // Searches from the top for the highest step that the crowns pay for. Unlike DirectSetCrownNum
    // this can also lower the grade. If no step fits, as on an empty ladder, the grade stays.
    auto reached = std::find_if(passRewards.rbegin(), passRewards.rend(), [this](const SeasonStep& step) {
        return step->total_crown_num <= stateData.crown_num;
    });
    if (reached != passRewards.rend()) stateData.grade = (*reached)->grade;
}

// --- What was taken

void CorvelleSeasonManager::Remember(std::vector<int32_t>& ids, bool Step::*mark, int32_t id)
{
    // Claiming twice leaves one entry. An id whose step is no longer on the ladder is still
    // remembered.
    if (!Holds(ids, id)) ids.push_back(id);
    if (auto step = StepOf(id)) (*step).*mark = true;
    store.Save();
}

// Each kind of claim has its own list and its own mark, and the two must be passed on as a pair.
void CorvelleSeasonManager::ClaimFreeReward(int32_t id)
{
    Remember(stateData.claim_ids, &Step::free_claim, id);
}

void CorvelleSeasonManager::ClaimBonusReward(int32_t id)
{
    Remember(stateData.bonus_claim_ids, &Step::bonus_claim, id);
}

void CorvelleSeasonManager::ClaimPassReward(int32_t id)
{
    Remember(stateData.pass_claim_ids, &Step::pass_claim, id);
}

// Adds up rewards of the same item. Items that this version doesn't know are left out.
static std::vector<RewardItem> Merged(std::vector<RewardItem> rewards)
{
    std::erase_if(rewards, [](const RewardItem& reward) { return !reward.DRItem(); });
    std::vector<RewardItem> merged;
    Join(merged, std::move(rewards));
    return merged;
}

// Only collects and marks nothing, so a second call gives the same rewards until they are claimed.
// Bonus gifts are left out.
std::vector<RewardItem> CorvelleSeasonManager::GetUnclaimedRewards() const
{
    std::vector<RewardItem> rewards;
    for (auto& step : passRewards) {
        if (step->grade >= stateData.grade) continue;
        if (step->free_reward && !step->free_claim) rewards.push_back(*step->free_reward);
        if (stateData.has_buy_pass && !step->pass_claim)
            rewards.insert(rewards.end(), step->pass_rewards.begin(), step->pass_rewards.end());
    }
    if (CanClaimCoinBank()) rewards.push_back(CoinBank());
    return Merged(rewards);
}

bool CorvelleSeasonManager::IsRedPoint() const
{
    return std::ranges::any_of(passRewards, [this](const SeasonStep& step) {
        // Grade 0 counts at once, the others only when the player has moved past them: at grade 3,
        // steps 0 to 2 are looked at.
        return (step->grade < stateData.grade || step->grade == 0) && HasGift(*step);
    });
}

// Measured in grades, not coins: grade 12 of 30 gives 0.4. An empty ladder gives 0, which also
// keeps CanClaimCoinBank false.
float CorvelleSeasonManager::GetCoinBankProgress() const
{
    int32_t top = MaxGrade();
    return top == 0 ? 0 : static_cast<float>(stateData.grade) / static_cast<float>(top);
}

bool CorvelleSeasonManager::CanClaimCoinBank() const
{
    return GetCoinBankProgress() >= 1 && stateData.has_buy_pass && !stateData.coin_bank_claimed;
}

RewardItem CorvelleSeasonManager::CoinBank()
{
    return {Constant::Item::Coin, "", COIN_BANK_NUM};
}

void CorvelleSeasonManager::SetCoinBankClaimed()
{
    stateData.coin_bank_claimed = true;
    store.Save();
}

// --- The pass

Ptr<DRShop> CorvelleSeasonManager::PassShopItem()
{
    constexpr int32_t pass = 29;
    return ShopManager::Instance().GetShopRow(pass);
}

std::string CorvelleSeasonManager::PurchaseId()
{
    auto row = PassShopItem();
    return row ? row->PurchaseId : "";
}

// Includes the given grade itself and doesn't look at claims.
std::vector<RewardItem> CorvelleSeasonManager::PassRewardsUpTo(int32_t grade) const
{
    std::vector<RewardItem> rewards;
    for (auto& step : passRewards) {
        if (step->grade <= grade) rewards.insert(rewards.end(), step->pass_rewards.begin(), step->pass_rewards.end());
    }
    return Merged(rewards);
}

// Marks the pass gifts up to the current grade as taken, the same grades that
// GetVipRewardsWhichCouldClaim lists. The caller has to grant them; left unmarked, they would be
// offered a second time.
void CorvelleSeasonManager::OnPurchasePassSuccess()
{
    stateData.has_buy_pass = true;
    for (auto& step : passRewards) {
        if (step->grade <= stateData.grade) Remember(stateData.pass_claim_ids, &Step::pass_claim, step->grade);
    }
    // Remember saves too, but if no step was marked, has_buy_pass would otherwise stay unsaved.
    store.Save();
}

// --- The screen

void CorvelleSeasonManager::SetLastOpenFantasyPassUI()
{
    int64_t now = VipServerTimeManager::Instance().GetServerTimeStamp();
    // A time of zero or less isn't stored, so the earlier value remains.
    if (now > 0) Preferences::SetLong("LAST_OPEN_FANTASY_MAIN_V2", now);
}

Ptr<Sprite> CorvelleSeasonManager::GetBoxSprite(std::string_view name)
{
    // The reference points into the map, so a loaded sprite is kept for the next call. After a
    // failed load the entry stays empty and the next call tries again.
    auto& sprite = boxSpriteDics[std::string(name)];
    if (!sprite) sprite = AssetUtility::LoadSpriteSync(Format("FantasyPass/{0}", name));
    return sprite;
}

} // namespace NerioGame

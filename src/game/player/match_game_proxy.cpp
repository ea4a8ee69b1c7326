/*
 * Keeps a record of free gifts for each level that was asked about, and a single reward record for
 * the hard level, and saves after changing them. Questions and updates about gifts both go through
 * GetOrCreateLevel, so even asking about an unknown level adds a record and saves it. The
 * hard-level reward is drawn when a level is first asked for and then read back until a different
 * level replaces it.
 */
#include "game/player/match_game_proxy.h"

#include <algorithm>

#include "engine/core/random.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

namespace {

// Points at the level's own field, so the same lookup serves reading and writing. Types without a
// free gift give null, which callers must check.
bool* FreeFlag(MatchGameLevelModel& level, MatchGameProxy::BoosterType type)
{
    switch (type) {
    case MatchGameProxy::BoosterType::Lollipop: return &level.hasGotFreeLollipop;
    case MatchGameProxy::BoosterType::Bomb: return &level.hasGotFreeBomb;
    case MatchGameProxy::BoosterType::Switch: return &level.hasGotFreeSwitch;
    case MatchGameProxy::BoosterType::ColorBomb: return &level.hasGotFreeColorBomb;
    default: return nullptr;
    }
}

// Below variant 1 the coins are drawn by chance and the difficulty isn't asked for. From 1 on it
// decides: 0 gives no coins, 1 gives 300, and anything higher gives 350.
int32_t HardLevelCoins(int32_t level)
{
    if (AbExperimentManager::Instance().GetLevelRewardVariant() < 1) return Random::Pick<int32_t>({100, 150, 200});
    int difficulty = MatchGameProxy::difficultyOf(level);
    if (difficulty < 1) return 0;
    return difficulty == 1 ? 300 : 350;
}

} // namespace

MatchGameLevelModel& MatchGameProxy::GetOrCreateLevel(int32_t level)
{
    auto& levels = Model().levelList;
    auto found = std::ranges::find(levels, level, &MatchGameLevelModel::level);
    if (found != levels.end()) return *found;
    levels.emplace_back().level = level;
    Save();
    return levels.back();
}

bool MatchGameProxy::HasGotFreeBooster(int32_t level, BoosterType type)
{
    bool* flag = FreeFlag(GetOrCreateLevel(level), type);
    return flag && *flag;
}

// A type without a flag leaves the gifts unchanged, but the level's record is still created.
void MatchGameProxy::GotFreeBooster(int32_t level, BoosterType type)
{
    if (bool* flag = FreeFlag(GetOrCreateLevel(level), type)) *flag = true;
    Save();
}

bool MatchGameProxy::HasGotFreeExtraStep(int32_t level)
{
    return GetOrCreateLevel(level).hasGotFreeExtraStep;
}

void MatchGameProxy::GotFreeExtraStep(int32_t level)
{
    GetOrCreateLevel(level).hasGotFreeExtraStep = true;
    Save();
}

const HardLevelReward& MatchGameProxy::UpdateHardLevelDataAndGet(int32_t level)
{
    auto& reward = Model().hardLevelReward;
    if (!reward) reward.emplace();
    // Asking again for the same level must not draw anew, or the player would see the amounts
    // change.
    if (reward->hardLevel == level) return *reward;
    reward->hardLevel = level;
    reward->hardLevelCoinReward = HardLevelCoins(level);
    reward->hardLevelDiamondReward = Random::Pick<int32_t>({40, 45, 50});
    Save();
    return *reward;
}

void MatchGameProxy::SetHardLevelRewardHasFreeGot()
{
    if (!Model().hardLevelReward) return;
    Model().hardLevelReward->hasFreeGot = true;
    Save();
}

void MatchGameProxy::SetBonusLevelId(int32_t level)
{
    Model().bonusLevelId = level;
    Save();
}

void MatchGameProxy::SetUserPower(int32_t power)
{
    Model().userPower = power;
    Save();
}

void MatchGameProxy::SetUserPowerV3(int32_t power)
{
    Model().userPowerV3 = power;
    Save();
}

void MatchGameProxy::SetUserLayer(int32_t layer)
{
    MatchGameModel& model = Model();
    model.userLayer = layer;
    // Layer 0 is stored above but doesn't count as a minimum. Layers 5, 3, 0, 4 leave 5, 3, 3, 3
    // here.
    if (layer != 0 && (model.useMaxrLayer == 0 || model.useMaxrLayer >= layer)) model.useMaxrLayer = layer;
    Save();
}

} // namespace NerioGame

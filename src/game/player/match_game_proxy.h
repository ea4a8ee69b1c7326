#pragma once

#include <optional>

#include "game/framework/base_proxy.h"
#include "game/framework/hook.h"
#include "game/player/booster_type.h"

namespace NerioGame {

struct MatchGameLevelModel
{
    FIELDS(MatchGameLevelModel, void, level, hasGotFreeBomb, hasGotFreeSwitch, hasGotFreeColorBomb, hasGotFreeLollipop,
           hasGotFreeExtraStep)

    int32_t level = 0;
    bool hasGotFreeBomb = false, hasGotFreeSwitch = false, hasGotFreeColorBomb = false, hasGotFreeLollipop = false;
    bool hasGotFreeExtraStep = false;
};

struct HardLevelReward
{
    FIELDS(HardLevelReward, void, hardLevel, hardLevelCoinReward, hardLevelDiamondReward, hasFreeGot)

    int32_t hardLevel = 0; // the level for which the reward was drawn
    int32_t hardLevelCoinReward = 0;
    int32_t hardLevelDiamondReward = 0;
    bool hasFreeGot = false;
};

struct MatchGameModel
{
    FIELDS(MatchGameModel, void, levelList, userPower, userPowerV3, userLayer, hardLevelReward, bonusLevelId,
           useMaxrLayer)

    std::vector<MatchGameLevelModel> levelList;
    int32_t userPower = -1, userPowerV3 = -1;
    int32_t userLayer = 0;
    std::optional<HardLevelReward> hardLevelReward;
    int32_t bonusLevelId = -1;
    int32_t useMaxrLayer = 0; // the smallest layer so far; 0 = none
};

// What puzzle levels remember: free gifts that were taken, and the reward on the present hard level.
class MatchGameProxy : public ProxyOf<MatchGameModel>
{
public:
    using BoosterType = MatchGame::Common::BoosterType;

    static inline constinit Hook<int(int32_t level)> difficultyOf = [](int32_t) { return 0; }; // 0 = usual, 1 = hard

    explicit MatchGameProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    MatchGameLevelModel& GetOrCreateLevel(int32_t level); // the reference holds until the next call
    bool HasGotFreeBooster(int32_t level, BoosterType type);
    void GotFreeBooster(int32_t level, BoosterType type);
    bool HasGotFreeExtraStep(int32_t level);
    void GotFreeExtraStep(int32_t level);

    const HardLevelReward& UpdateHardLevelDataAndGet(int32_t level); // drawn once for each level
    void SetHardLevelRewardHasFreeGot();
    void SetBonusLevelId(int32_t level);
    void SetUserPower(int32_t power);
    void SetUserPowerV3(int32_t power);
    void SetUserLayer(int32_t layer);
};

} // namespace NerioGame

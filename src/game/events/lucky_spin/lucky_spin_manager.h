#pragma once

#include <optional>
#include <vector>

#include "engine/core/action.h"
#include "game/framework/singleton.h"
#include "game/player/reward_item.h"

namespace NerioGame {

struct LuckySpinInfoModel
{
    bool enable = false;
    int start_level = 0;
    std::vector<RewardItem> prizes; // by slot
};

// Draws what the lucky wheel gives. A prize is owed from the draw on, whatever becomes of the wheel.
class LuckySpinManager : public Singleton<LuckySpinManager>
{
public:
    static constexpr int ENABLE_LEVEL = 12;
    static constexpr int SPIN_COST_DIAMOND_COUNT = 300;

    void Init();
    bool IsSpinEnable() const;
    bool HasCount() const { return true; }

    // It opens by itself once, when the player comes home at the start level.
    bool NeedAutoOpen() const { return false; } // whether it opens after each level, too: never
    static bool AutoShowSpinDialogWhenToHome();
    static void SetAutoShowSpinDialogWhenToHome(bool show);

    void DoSpin(Action<int> endAction); // with the slot
    // Another of the prize that was drawn with `draw`, together with the first if that hasn't been taken.
    void DoubleReward(int draw, const RewardItem& prize);
    Action<> TakeReward(); // gives the prize when it is called

    std::optional<LuckySpinInfoModel> ChristSpinInfo;
    std::optional<RewardItem> Reward; // of the last draw
    int draw = 0;                     // the number of its debt; 0 once it was taken
};

} // namespace NerioGame

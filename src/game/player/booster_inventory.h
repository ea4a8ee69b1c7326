#pragma once

#include <string_view>
#include <vector>

#include "game/framework/per_player.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// The player's boosters: how many of each, and which are free for a time. Every screen reads the stored numbers.
class BoosterInventory
{
public:
    using BoosterType = MatchGame::Common::BoosterType;

    // The new count, never below 0. `diamondCost` is only reported.
    static int32_t AddBooster(BoosterType type, int32_t amount, std::string_view source, bool notify,
                              int32_t diamondCost);
    static int32_t GetBoosterCount(BoosterType type);      // 1 while it is free
    static int32_t StoredCount(BoosterType type);          // those that the player owns
    static int32_t GetUnlimitedTimeLeft(BoosterType type); // s
    static void AddUnlimitedTime(BoosterType type, int32_t seconds);
    static void SetUnlimitedState(BoosterType type, int32_t state);

    // What `EnergyCDManager` counts down; away from the game it counts on from the pause.
    static void SaveTimedBoosterLeftTime(BoosterType type, float seconds);
    static float GetSavedTimedBoosterLeftTime(BoosterType type);
    static void SaveBoardBoosterPauseTime();
    static int32_t GetBoardBoosterPauseTime(); // Unix seconds; 0: never

    static void SetBoardBoosterUsing(BoosterType type, bool isUsing); // ticked for the next level
    static bool IsBoardBoosterUsing(BoosterType type);
    static void ConsumeSelectedBoardBoosters();
    static int32_t ConsumeBooster(BoosterType type); // in a level; the new count
    static constexpr int firstLevelWithBoardBoosters = 6;
    static bool AreBoardBoostersUnlocked();
    static void GrantNewUserBoardBoosters(); // once
    static int32_t GetBoosterAnalyticsId(BoosterType type);

    // From the dialog before a level to the level
    static inline PerPlayer<std::vector<BoosterType>> SelectedBoardBoosters;
    static inline PerPlayer<std::vector<BoosterType>> PendingAnimatedBoosters;
    static inline PerPlayer<bool> Step5Active;
};

} // namespace NerioGame

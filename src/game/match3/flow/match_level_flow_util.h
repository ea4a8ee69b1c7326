/*
 * Declares the static helpers for leaving a level, its goal dialog, its tallies and cloud
 * directions, and defines two shuffles: one reorders the caller's list, the other builds a new one
 * and leaves its source as it was.
 */
#pragma once

#include <utility>
#include <vector>

#include "engine/core/random.h"
#include "game/levels/level_goal_dialog_data.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::Common {
class CandyLevelTile;
}

namespace NerioGame {

// Ways into and out of a level, and what several of its rules need
struct MatchLevelFlowUtil
{
    static void BackToMain(bool hasFail);
    static void OpenLevelGoalDialog(int level, LevelGoalDialogData data);

    static void AddLevelFailCount(int level);
    static int GetLevelFailCount(int level);
    static void AddLevelPlayCount(int level);

    // Where a cloud maker may send clouds
    static std::vector<MatchGame::Common::CloudCreaterDirectionType>
    GetCloudDirections(const MatchGame::Common::CandyLevelTile& tile);

    template<class T> static void ShuffleInPlace(std::vector<T>& items)
    {
        for (T& item : items) {
            T& other = items[Random::Range(0, static_cast<int>(items.size()))];
            // An item that draws its own place is left alone: swapping it would move it onto
            // itself, which not every type survives intact.
            if (&item != &other) std::swap(item, other);
        }
    }
    template<class T> static std::vector<T> ShuffleCopy(const std::vector<T>& items)
    {
        std::vector<T> shuffled;
        for (const T& item : items)
            shuffled.insert(shuffled.begin() + Random::Range(0, static_cast<int>(shuffled.size())), item);
        return shuffled;
    }
};

} // namespace NerioGame

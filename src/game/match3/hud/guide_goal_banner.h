#pragma once

#include <memory>
#include <vector>

#include "game/match3/level/candy_goals.h"

namespace MatchGame::UI {

// The goals of a level that begins, across the screen: nothing is shown yet.
class GuideGoalBanner : public Component
{
    FIELDS(GuideGoalBanner, Component)
public:
    void Show(const std::vector<std::shared_ptr<Common::CandyGoal>>& /*goals*/, int /*levelNumber*/, Action<> done)
    {
        done(); // always comes
    }
};

} // namespace MatchGame::UI

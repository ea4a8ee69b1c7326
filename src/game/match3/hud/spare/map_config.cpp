/*
 * Gathers the points' local positions on first use and keeps them; points moved afterwards don't
 * change the result.
 */
#include "game/match3/hud/spare/map_config.h"

namespace MatchGame::UI {

REGISTER_TYPE(LevelButtonPoint);

const std::vector<Vec3>& LevelButtonPoint::GetPoses()
{
    if (poses.empty()) {
        for (auto& point : points) poses.push_back(point->LocalPosition());
    }
    return poses;
}

} // namespace MatchGame::UI

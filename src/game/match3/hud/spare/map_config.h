#pragma once

#include <vector>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// Where the buttons of a map's levels stand
class LevelButtonPoint : public Component
{
    FIELDS(LevelButtonPoint, Component, points)
public:
    const std::vector<Vec3>& GetPoses(); // on their page

private:
    std::vector<Ref<Object>> points;
    std::vector<Vec3> poses;
};

struct MapConfig
{
    const std::vector<Vec3>& GetPoses() const { return levelButtonPosConfig->GetPoses(); }

    int startPage = 0;
    std::vector<Ptr<Sprite>> background;
    Ref<LevelButtonPoint> levelButtonPosConfig;
};

} // namespace MatchGame::UI

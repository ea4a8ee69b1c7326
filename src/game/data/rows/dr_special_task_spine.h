#pragma once

#include "app/data_table.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The figure of a special task. "-1.0" in a text means none.
struct DRSpecialTaskSpine : app::DataRow
{
    FIELDS(DRSpecialTaskSpine, DataRow, SpineAssetName, DefaultSkin, Position, Scale, DefaultAnimation, AnimationLoop,
           HomeBg, HomeBgColor)

    std::string SpineAssetName;
    std::string DefaultSkin;
    Vec3 Position{};
    Vec3 Scale{};
    std::string DefaultAnimation;
    bool AnimationLoop = false;
    std::string HomeBg;
    Color32 HomeBgColor;
};

} // namespace NerioGame

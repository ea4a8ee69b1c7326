#pragma once

#include "app/data_table.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A spot to be found in a picture.
struct DRSpecialClickTaskSkin : app::DataRow
{
    FIELDS(DRSpecialClickTaskSkin, DataRow, TaskSubType, SkinPath, SpriteName, SpritePosition, SpriteSize,
           SpriteRotation, DialogTitle, DialogTitleLocalId)

    int32_t TaskSubType = 0; // `SpecialClickItemType`
    std::string SkinPath;
    std::string SpriteName;
    Vec3 SpritePosition{};
    Vec2 SpriteSize{};
    Vec3 SpriteRotation{};          // degrees
    std::string DialogTitle;        // "-1.0": none
    int32_t DialogTitleLocalId = 0; // -1: none
};

} // namespace NerioGame

#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A scene of the game.
struct DRScene : app::DataRow
{
    FIELDS(DRScene, DataRow, AssetName, BackgroundMusicId)

    std::string AssetName;
    int32_t BackgroundMusicId = 0; // a sound; 0: none
};

} // namespace NerioGame

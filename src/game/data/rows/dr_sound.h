#pragma once

#include "app/data_table.h"

namespace NerioGame {

// How a sound plays.
struct DRSound : app::DataRow
{
    FIELDS(DRSound, DataRow, AssetId, SoundGroup, SpatialBlend, Time, Volume, Priority, MaxDistance, DopplerLevel,
           Pitch, Loop)

    int32_t AssetId = 0;
    std::string SoundGroup;
    float SpatialBlend = 0;
    float Time = 0; // where in the clip it starts, s
    float Volume = 1;
    int32_t Priority = 0;
    float MaxDistance = 100;
    float DopplerLevel = 1;
    float Pitch = 1;
    bool Loop = false;
};

} // namespace NerioGame

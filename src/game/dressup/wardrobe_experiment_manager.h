#pragma once

namespace NerioGame {

// Stands for the wardrobe's beginning: it opens to everybody alike.
struct WardrobeExperimentManager
{
    static constexpr int LevelThreshold = 29;
};

} // namespace NerioGame

#pragma once

namespace NerioGame {

// Stands for what comes after the last level: levels don't start anew yet.
struct LevelConfigManager
{
    static int GetMapLevel(int level) { return level; }
};

} // namespace NerioGame

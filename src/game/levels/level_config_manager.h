#pragma once

#include <memory>
#include <string>

#include "game/framework/in_scene.h"
#include "game/levels/level_config_data.h"

namespace MatchGame::Common {
class CandyLevel;
}

namespace NerioGame {

// Turns the number of a player's level into the record of its file. After the last level those past the first 350 come
// again and again.
class LevelConfigManager : public InScene<LevelConfigManager>
{
    FIELDS(LevelConfigManager, Component, TestMode)
public:
    static LevelConfigManager& Instance(); // there is always one

    std::shared_ptr<MatchGame::Common::CandyLevel> LoadCandyLevelConfig(int levelId); // a fresh record for each play

    // The number of the file that a level is played from
    static int GetMapLevel(int levelId, int maxLevel);
    static int GetMapLevel(int levelId) { return GetMapLevel(levelId, LevelCircleIndex()); }
    static int LevelCircleIndex(); // the last level there is
    static int RealLevelCircleIndex() { return LevelCircleIndex(); }
    std::string GetLevelCircleIndex() const { return std::to_string(LevelCircleIndex()); }
    void SetMaxCycleLevelIndex(int index);
    bool NextLevelIsBonusLevel(int /*level*/) const { return false; }

    // --- Packs of levels. The game plays the files that ship with it; a pack only says where levels begin anew, and
    // its version keeps the numbers of moves apart.
    static int LevelVersion(); // 0 before there is a manager
    void InitLocal();          // reads what is stored
    void SaveConfig();
    static void UnzipLevelConfig();
    static void ZipLevelConfig(); // for developers: packs the files of this machine

    static constexpr int LevelCircleStartIndex = 350;
    static constexpr std::string_view Level_Zip_Path = "/CandyLevels.zip";
    static constexpr std::string_view Level_Config_Path = "/grade_config.json";

    LevelConfigData localConfig;
    bool TestMode = false; // the stored pack doesn't count, and "TestLevelMode" says which files are played

protected:
    void Created() override;

private:
    LevelMode ModeOf(int mappedLevel) const;
};

} // namespace NerioGame

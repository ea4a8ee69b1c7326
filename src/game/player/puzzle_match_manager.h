#pragma once

#include <string>

#include "engine/io/preferences.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace MatchGame::Common {

// How far the player came in the numbered levels. The functions store their values at once; the plain fields last only
// as long as the game runs.
class PuzzleMatchManager : public NerioGame::Singleton<PuzzleMatchManager>
{
public:
    PuzzleMatchManager();
    void InitLevelData(); // plays the next level again

    int lastSelectedLevel = 1;      // the level being played
    bool unlockedNextLevel = false; // the last level won was the newest
    int launchStatus = 1;
    int levelGoalRestartCnt = 0; // how often in a row the dialog before this level was opened again

    static int CurrentLevel() { return Preferences::GetInt("next_level", 1); }
    static void SetCurrentLevel(int level); // 0 and less are ignored
    static int MaxCrossLevel() { return std::max(Preferences::GetInt("next_level") - 1, 0); }

    static int NoRepeatMaxCrossLevel() { return Preferences::GetInt("no_repeat_max_cross_level"); }
    static void SetNoRepeatMaxCrossLevel(int level) { Preferences::SetInt("no_repeat_max_cross_level", level); }
    static int FailTime() { return Preferences::GetInt("Level_Fail_Time"); }
    static void SetFailTime(int count) { Preferences::SetInt("Level_Fail_Time", count); }
    static int CurrentLevelFailTime() { return Preferences::GetInt("current_level_playtime"); }
    static void SetCurrentLevelFailTime(int count) { Preferences::SetInt("current_level_playtime", count); }
    static int WinStreakCount() { return Preferences::GetInt("LevelWinStreakCount"); }
    static void SetWinStreakCount(int count) { Preferences::SetInt("LevelWinStreakCount", count); }
    static int PassBonusLevelCount() { return Preferences::GetInt("pass_bonus_count"); }
    static void SetPassBonusLevelCount(int count) { Preferences::SetInt("pass_bonus_count", count); }
    static int UseBoosterCount() { return Preferences::GetInt("use_booster_cnt"); }
    static void SetUseBoosterCount(int count) { Preferences::SetInt("use_booster_cnt", count); }

    static std::string FirstOpenDate() { return Preferences::GetText("app_first_open_date"); }
    static void SetFirstOpenDate(std::string_view date); // the first one stays

    // Marks of guides and dialogs that come once
    static int HavePlayLevel8() { return Preferences::GetInt("played_level8"); }
    static void SetHavePlayLevel8(int mark) { Preferences::SetInt("played_level8", mark); }
    static int HavePlayLevel10() { return Preferences::GetInt("played_level10"); }
    static void SetHavePlayLevel10(int mark) { Preferences::SetInt("played_level10", mark); }
    static int HavePlayLevel13() { return Preferences::GetInt("HavePlayLevel13"); }
    static void SetHavePlayLevel13(int mark) { Preferences::SetInt("HavePlayLevel13", mark); }
    static int HaveShowDialogInLevel13() { return Preferences::GetInt("HaveShowDialogInLevel13"); }
    static void SetHaveShowDialogInLevel13(int mark) { Preferences::SetInt("HaveShowDialogInLevel13", mark); }
};

} // namespace MatchGame::Common

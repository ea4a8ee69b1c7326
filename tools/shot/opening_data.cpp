#include "opening_data.h"

#include "game/level_ui/level_goal_dialog_data.h"
#include "game/level_ui/level_goal_record.h"
#include "game/player/puzzle_match_manager.h"

using namespace NerioGame;
using engine::Any;
using MatchGame::Common::PuzzleMatchManager;

Any OpeningDataOf(UIFormType form, const std::string& about)
{
    switch (form) {
    case UIFormType::LevelGoalDialog:
    case UIFormType::BonusLevelDialog: return LevelGoalDialogData{PuzzleMatchManager::CurrentLevel(), about, {}, {}};
    case UIFormType::ConsecutiveSucsDetailDialog: return LevelGoalRecord();
    default: return {};
    }
}

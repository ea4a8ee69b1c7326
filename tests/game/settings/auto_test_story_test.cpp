/*
 * Switches the story's automatic player on at home and then only waits, first in a new game and
 * then for a stored player in chapter 8, until the procedure of a finished chapter is reached.
 */
#include "game/settings/debug/auto_run/auto_test_story.h"

#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"

namespace NerioGame {
namespace {

TEST_F(GameTest, TheGameBuysTaskAfterTaskByItselfUntilTheChapterIsDone)
{
    StartAtHome();
    AutoTestStory::Instance().SwitchTest();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }, 120);
}

// Offers, events and clubs open by themselves there.
TEST_F(GameTest, TheGameGetsPastWhateverHomeShows)
{
    // The player, the agreement and the level are stored before Start(), so that the game already
    // finds them when it begins.
    Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(8)));
    Preferences::SetBool(Constant::Setting::EULA, true);
    Preferences::SetInt("next_level", 61);
    Start();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    AutoTestStory::Instance().SwitchTest();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }, 300);
}

} // namespace
} // namespace NerioGame

/*
 * Switches on the game's self-playing mode at home, then waits, with a limit of 120, until the
 * procedure is the chapter's finish scene.
 */
#include "game/story/auto_run/auto_test_story.h"

#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

TEST_F(GameTest, TheGameBuysTaskAfterTaskByItselfUntilTheChapterIsDone)
{
    StartAtHome();
    AutoTestStory::Instance().SwitchTest();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }, 120);
}

} // namespace
} // namespace NerioGame

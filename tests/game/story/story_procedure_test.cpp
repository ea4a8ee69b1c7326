/*
 * Checks how the game enters a story part, how it leaves it again and what it records on the way.
 * The fixture begins at home; EnterStory asks the current procedure for the story scene, and
 * EndStory waits until the story has begun before it skips to the end. The tests then wait for the
 * procedure that follows and compare the player's model, the story context and the directory
 * model. They wait for the story before they wait for home, since home could otherwise be taken
 * for the return before it was left.
 */
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/story_context.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class StoryProcedureTest : public GameTest
{
protected:
    StoryProcedureTest() { StartAtHome(); }

    // A part to be replayed is given by its id; the default of -1 plays the player's current part.
    static void EnterStory(int replayed = -1)
    {
        ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, true, false, false,
                                              Constant::Config::DressUpScene, replayed);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static bool IsAtHome() { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); }
    // As if it had been played to its end
    void EndStory()
    {
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
        Run(0.1); // it has begun
        ProcedureStory::SkipPresent();
    }
};

TEST_F(StoryProcedureTest, APlayedPartLeadsHome)
{
    // Nothing follows the last part of the line, so its end leads home and sets
    // IsReachAllStroyEnd.
    int last = Player().StoryLineConfig.back();
    StoryLineManager::Instance().SetCurrentStoryPart(last);
    EnterStory();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
    EXPECT_EQ(Player().status, UserModel::Story);
    EndStory();
    RunUntil(IsAtHome);
    EXPECT_EQ(Player().status, UserModel::DressUp);
    EXPECT_TRUE(Player().IsReachAllStroyEnd);
    EXPECT_EQ(StoryContext::Instance().ChapterId, last);
    EXPECT_THAT(StoryContext::Instance().StoryId, testing::StartsWith("1_2_3_"));
    EXPECT_THAT(StoryContext::Instance().StoryId, testing::EndsWith(Format("_{0}_", last)));
}

TEST_F(StoryProcedureTest, WhatCantBePlayedCountsAsEnded)
{
    auto part = StoryLineManager::GetStoryPart(1);
    for (auto path : {"-1.0", "Story/None.json"}) {
        ExpectError("The story can't be played");
        // The part itself is changed, so the second path replaces the first. EndStory isn't
        // called: the game has to come home by itself.
        part->StoryAssetsPath = path;
        EnterStory();
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
        RunUntil(IsAtHome);
    }
    // Here the part is missing rather than its file, which is a different error.
    ExpectError("there is no such part");
    EnterStory(77);
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
    RunUntil(IsAtHome);
}

TEST_F(StoryProcedureTest, AReplayChangesNothingOfThePlayers)
{
    int panels = 0;
    EventManager::Instance().AddEventListener(Constant::Event::StoryDirsytemPanelShow,
                                              Bind(this, [&panels] { ++panels; }));
    // Starts as false, so that a replay that marked the story as finished would be noticed at the
    // end.
    Player().IsReachAllStroyEnd = false;
    Player().StoryLineConfig = {9, 1}; // the second ends at home, the first in its finish scene
    EnterStory(1);
    EndStory();
    RunUntil(IsAtHome);
    // Back home, the panel has been asked for once and the replayed id is reset to -1.
    EXPECT_EQ(panels, 1);
    EXPECT_EQ(StoryDirectoryModel::Instance().ReplayChapterId, -1);
    Run(1);

    Player().StoryLineConfig = {1, 9};
    EnterStory(1);
    EndStory();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); });
    // In the finish scene the replayed id is still 1, and no second panel has been asked for.
    EXPECT_EQ(StoryDirectoryModel::Instance().ReplayChapterId, 1);
    EXPECT_EQ(panels, 1);
    EXPECT_EQ(Player().status, UserModel::DressUp);
    EXPECT_FALSE(Player().IsReachAllStroyEnd);
}

} // namespace
} // namespace NerioGame

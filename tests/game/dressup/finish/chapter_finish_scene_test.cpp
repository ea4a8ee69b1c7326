/*
 * Plays the scene that ends a chapter: first her change of dress against the clock, then the ways
 * on from a replayed chapter. Enter() records a gown, switches over from the dress-up scene and
 * returns once the finish procedure is current, so the times in the first test count from there.
 * The second test steers the scene through the replay id that it shares with the story directory.
 */
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct ChapterFinishSceneTest : GameTest
{
    void Enter()
    {
        UseTestStory();
        StartAtHome();
        // Recorded before the scene begins, so the scene finds a gown to put on her.
        ProxyManager::userProxy()->SetSkinPath(1, ChangeSectionTypeDressUp, DressUpTypeDress, "dress/gown-plum");
        ProcedureBase::SwitchFrom(Constant::Config::DressUpScene)(std::string(Constant::Config::ChapterFinishScene));
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); });
    }
};

TEST_F(ChapterFinishSceneTest, SheChangesWhileSheTurns)
{
    Enter();
    auto her = CharacterAssetLoader::CurrentCharacter();
    auto isDressed = [&] { return her->HasSkinPath("dress/gown-plum"); };
    // The waits add up: she is hidden at 1.4 s, back without the gown at 2.1, wearing it at 2.7,
    // and her turn is over at 2.8.
    Run(1.4);
    EXPECT_FALSE(her->Owner().IsActive());
    Run(0.7);
    EXPECT_TRUE(her->Owner().IsActive());
    EXPECT_FALSE(isDressed());
    Run(0.6);
    EXPECT_TRUE(isDressed());
    Run(0.1);
    EXPECT_EQ(her->Owner().Rotation(), engine::Quat(1, 0, 0, 0));
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureChapterFinishScene>());
}

// The story has three parts.
TEST_F(ChapterFinishSceneTest, AReplayGoesOnWithTheNextPartIfThereIsOne)
{
    Enter();
    // A reference into the model, so the test both sets the id and sees the scene's own change to
    // it.
    auto& replayed = StoryDirectoryModel::Instance().ReplayChapterId;
    replayed = 2;
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); }, 15);
    // Part 3 follows part 2, so the story opens, but the player's own progress stays at chapter 1.
    EXPECT_EQ(ProxyManager::userProxy()->Model().ChapterID, 1);

    int shown = 0; // the list of stories, from which the replay was started
    EventManager::Instance().AddEventListener(Constant::Event::StoryDirsytemPanelShow, Bind(this, [&] { ++shown; }));
    // Part 3 is the last: the scene leads back to dressing up, resets the id to -1 and asks for
    // the list once.
    replayed = 3;
    ProcedureBase::SwitchFrom(Constant::Config::StoryScene)(std::string(Constant::Config::ChapterFinishScene));
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); }, 15);
    EXPECT_EQ(replayed, -1);
    EXPECT_EQ(shown, 1);
    EXPECT_FALSE(IsOpen(UIFormType::TaskDialog));
}

} // namespace
} // namespace NerioGame

/*
 * Checks which picture lies behind the interface for the player's chapter, and how large it is.
 * The first test writes its own template with a chapter range and puts it on the main canvas; the
 * second enters a level and reads the component found there. Both set the chapter first, since the
 * picture follows from it.
 */
#include "engine/assets/template.h"
#include "engine/io/files.h"
#include "engine/ui/image.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/story/background_change.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// A cover of 323 x 156 has to fill 375 x 812.
TEST_F(GameTest, TheBackgroundOfAChapterFillsTheScreen)
{
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::Write(content / "Back.xml", R"(<object rect="stretch"><Image/><BackgroundChange background=".">
        <BackgroundRangesNew bgList="GameMain/ArtResources/DirSystem/Chapter/part-02" minChapter="2" maxChapter="4"/>
        </BackgroundChange></object>)");
    StartAtHome();
    auto pictureIn = [&](int chapter) {
        ProxyManager::userProxy()->Model().ChapterID = chapter;
        Object& back = Assets::Load<Template>("Back")->Instantiate(GameEntry::UI()->MainCanvas()->Owner());
        Step(2);
        return back.Get<Image>();
    };
    // Chapter 5 lies just outside the range 2 to 4 and gets no sprite, while 4, the upper end,
    // still belongs to it.
    EXPECT_FALSE(pictureIn(5)->GetSprite());
    auto picture = pictureIn(4);
    ASSERT_TRUE(picture->GetSprite());
    EXPECT_NEAR(picture->Rect()->Height(), 812, 1);
    // The height needs the larger scale, 812 / 156 = 5.2 against 375 / 323 = 1.2, so the width
    // grows to about 1681 and overhangs the sides.
    EXPECT_NEAR(picture->Rect()->Width(), 812.0 * 323 / 156, 5);
}

TEST_F(GameTest, LevelsLieBeforeThePlaceOfTheStory)
{
    StartAtHome();
    ProxyManager::userProxy()->Model().ChapterID = 9;
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false, {}, -1);
    RunUntil([] { return static_cast<bool>(MatchGame::Scenes::MatchGameScene::Instance()); });
    Step(2);
    auto picture = MatchGame::Scenes::MatchGameScene::Instance()->Owner().GetBelow<BackgroundChange>();
    EXPECT_EQ(picture->Get<Image>()->GetSprite()->name, "Places/Boards/lanterns");
}

} // namespace
} // namespace NerioGame

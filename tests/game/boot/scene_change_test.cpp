/*
 * Changes scenes in the running game and checks the order of events, the music, the figure and the
 * cover that hides the change. The fixture starts at home and then writes down each notice as a
 * line in `told`, while `heard` records the sounds. Tests change scenes either directly through
 * GoTo or behind a cover of SceneTransition, whose callback calls GoTo. Cover tells which cover is
 * up at that moment.
 */
#include <gmock/gmock.h>

#include "engine/core/scene.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/game_entry.h"
#include "game/home/main_page_ui.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/scenes/main_controller.h"
#include "game/scenes/scene_transition.h"
#include "game/ui/ui_extension.h"
#include "tests/engine/audio/recording_output.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using ::testing::ElementsAre;
using ::testing::StartsWith;

class SceneChangeTest : public GameTest
{
protected:
    SceneChangeTest()
    {
        // Set before the start, so that home's music is recorded too. The listeners follow after
        // it, so `told` begins with the test's own changes.
        Audio::SetOutput(std::make_unique<RecordingOutput>(heard));
        StartAtHome();
        Scenes::OnUnloaded().Add(
            Bind(this, [this](const SceneNotice& notice) { told.push_back("gone " + notice.path); }));
        Scenes::OnProgress().Add(Bind(this, [this](const SceneNotice& notice) {
            // Progress is reported more than once per scene; only its beginning is noted.
            if (notice.progress == 0) told.push_back("loads " + notice.path);
        }));
        auto& events = EventManager::Instance();
        events.AddEventListener(Constant::Event::SceneLoadedSuccess, Bind(this, [this](SceneType left) {
                                    told.push_back(Format("200({0})", static_cast<int>(left)));
                                }));
        events.AddEventListener(Constant::Event::SceneChangeSuccess,
                                Bind(this, [this](int scene) { told.push_back(Format("201({0})", scene)); }));
    }

    // Asks the current procedure for the change and returns without running any frames, so a test
    // can make two requests in a row.
    static void GoTo(std::string_view scene)
    {
        ProcedureBase::Current()->SwitchScene(scene, true, false, false, Constant::Config::DressUpScene, -1);
    }
    void GoToAndArrive(std::string_view scene)
    {
        GoTo(scene);
        Run(0.5);
    }
    // Returns the first of the three covers that exists, or an empty text when the view is free.
    static std::string Cover()
    {
        for (auto name : {"PurpleTransitionCanvas", "BlackTransitionCanvas", "WardrobeTransitionCanvas"}) {
            if (Element(name)) return name;
        }
        return "";
    }

    Recording heard;
    std::vector<std::string> told;
};

TEST_F(SceneChangeTest, TheSameSceneIsLoadedAgainOnlyAfterItIsGone)
{
    size_t songs = heard.started.size();
    GoToAndArrive(Constant::Config::DressUpScene);
    std::string home = Scenes::Loaded().at(0);
    // The old scene must be gone before the same path is loaded. Both events carry 3, as home is
    // left and entered again.
    EXPECT_THAT(told, ElementsAre("gone " + home, "loads " + home, "200(3)", "201(3)"));
    EXPECT_EQ(heard.started.size(), songs); // the same music goes on
}

TEST_F(SceneChangeTest, MusicAndProcedureChangeWithTheScene)
{
    GoToAndArrive(Constant::Config::CandyScene);
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureCandyScene>());
    EXPECT_EQ(MainController::CurSceneType(), SceneType::CandyGameScene);
    EXPECT_EQ(MainController::CurrentPlayingMusicID(), 1002);
    // Both pieces of music sound during the fade, so the count of one holds only after it.
    Run(1); // home's music fades meanwhile
    ASSERT_EQ(heard.sounds.size(), 1u);
    EXPECT_EQ(heard.sounds.begin()->second.clip, "Music/level");
    EXPECT_EQ(Scenes::Loaded().size(), 1u);
}

TEST_F(SceneChangeTest, TheWayFromHomeToHomeBringsTheFigureAlong)
{
    GoToAndArrive(Constant::Config::DressUpScene);
    Run(1);
    auto page = UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
    ASSERT_TRUE(page);
    ASSERT_TRUE(page->CurrentMixSkinManager());
    EXPECT_TRUE(page->CurrentMixSkinManager()->Owner().IsActive());
}

TEST_F(SceneChangeTest, WhoeverMadeAFigureItLeavesWithItsScene)
{
    constexpr int inTheWardrobe = 2001;
    auto figure = CharacterAssetLoader::SpawnCharacter(inTheWardrobe);
    GoToAndArrive(Constant::Config::StoryScene);
    // In the story the figure still exists but is inactive. After the way back home the reference
    // is empty and home has a figure of its own.
    EXPECT_FALSE(figure->Owner().IsActive());
    GoToAndArrive(Constant::Config::DressUpScene);
    EXPECT_FALSE(figure);
    EXPECT_TRUE(CharacterAssetLoader::CurrentCharacter()->Owner().IsActive());
}

TEST_F(SceneChangeTest, WhatCantBeLoadedLeadsHomeAndTheCoverLifts)
{
    // Both messages belong to this failure and are announced before the change that causes them.
    ExpectError("Assets/Scenes/MakeUpScene");
    ExpectError("Load scene 'Assets/Scenes/MakeUpScene.scene' failure");
    SceneTransition::Instance().PerformBlackTransition(std::string(Constant::Config::MakeUpScene), 0,
                                                       Bind(this, [](const std::string& scene) { GoTo(scene); }));
    // The cover is up after 0.1 s. A second later the failed change must have ended at home with
    // the cover gone, so the player isn't stuck behind it.
    Run(0.1);
    EXPECT_EQ(Cover(), "BlackTransitionCanvas");
    Run(1);
    EXPECT_EQ(Cover(), "");
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureDressUpScene>());
    EXPECT_EQ(Scenes::Loaded().size(), 1u);
}

TEST_F(SceneChangeTest, AnUnknownSceneIsRefusedAndASecondChangeIgnored)
{
    ExpectError("There is no scene \"Scene.Nowhere\"");
    GoTo("Scene.Nowhere");
    EXPECT_TRUE(GameEntry::Procedure()->Is<ProcedureDressUpScene>());

    GoTo(Constant::Config::CandyScene);
    // No frame runs between the two requests. The first is still under way, so the second must
    // have no effect.
    GoTo(Constant::Config::StoryScene);
    Run(0.5);
    EXPECT_EQ(MainController::CurSceneType(), SceneType::CandyGameScene);
}

TEST_F(SceneChangeTest, TheCurtainStaysAsLongAsTheWayTakes)
{
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::CandyScene), 0.1f,
                                                  Bind(this, [](const std::string& scene) { GoTo(scene); }));
    // At 0.9 s the curtain is still closing over home. At 1.5 s the new scene is there behind it,
    // and at 2.5 s it has opened.
    Run(0.9);
    EXPECT_EQ(MainController::CurSceneType(), SceneType::DressUpScene);
    Run(0.6);
    EXPECT_EQ(MainController::CurSceneType(), SceneType::CandyGameScene);
    EXPECT_EQ(Cover(), "PurpleTransitionCanvas");
    Run(1);
    EXPECT_EQ(Cover(), "");
}

TEST_F(SceneChangeTest, ACallbackThatFailsLeavesNobodyBehindTheCover)
{
    ExpectError("nothing to see");
    // The callback throws instead of changing the scene, so no new scene will come to lift the
    // cover.
    SceneTransition::Instance().PerformBlackTransition(
        "", 0, Bind(this, [](const std::string&) { throw Error("nothing to see"); }));
    Run(1);
    EXPECT_EQ(Cover(), "");
}

TEST_F(SceneChangeTest, TheWardrobesDoorsWaitForTheWardrobe)
{
    bool isInside = false;
    SceneTransition::Instance().WardrobePerformTransition(true, Bind(this, [&] { isInside = true; }));
    // Even 20 s don't open the doors by themselves: the callback waits for
    // WardrobePerformTransitionFinish, and the cover goes within the two steps after it.
    Run(20);
    EXPECT_EQ(Cover(), "WardrobeTransitionCanvas");
    EXPECT_FALSE(isInside);
    SceneTransition::Instance().WardrobePerformTransitionFinish();
    Step(2);
    EXPECT_EQ(Cover(), "");
    EXPECT_TRUE(isInside);
}

} // namespace
} // namespace NerioGame

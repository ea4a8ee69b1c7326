/*
 * Plays the game with random input and demands two things: that open dialogs can be left, and that
 * the level number has risen by the end. Act makes one move, which either ends the running level
 * or calls TapOne, and then lets a random time pass. After each hundredth move FindsTheWayOut goes
 * on tapping, with a strong liking for close buttons, until no dialog is left. The choices come
 * from Random, so it is seeded before the game starts.
 */
#include <algorithm>

#include "engine/core/random.h"
#include "engine/core/scene.h"
#include "engine/render/screen.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ugui_form.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/setting.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;

// A player who taps at random while all events and offers are on. TAPS=100000 makes the test long, SEED another one.
struct AnyTapTest : GameTest
{
    using Targets = std::vector<ButtonOnScreen>;

    static bool Chance(int percent) { return Random::Range(0, 100) < percent; }
    static bool HasDialog()
    {
        // The question box is looked up by name beside the group, so either one alone counts as a
        // dialog.
        auto dialogs = GameEntry::UI()->Group("Dialog-0");
        return (dialogs && dialogs->Count() > 0) || Element("Question");
    }
    static void Prefer(Targets& targets, int percent, std::initializer_list<std::string_view> names)
    {
        Targets preferred;
        for (auto& target : targets) {
            if (std::ranges::count(names, std::string_view(target.name)) > 0) preferred.push_back(target);
        }
        // The list is narrowed only if one of the names is on screen; otherwise it stays whole and
        // the tap can go to any other button.
        if (!preferred.empty() && Chance(percent)) targets = preferred;
    }
    void TapOne(int wayOut)
    {
        Targets targets = ButtonsInReach();
        std::erase_if(targets,
                      [](const ButtonOnScreen& target) { return target.name == "SettingBtn"; }); // leads out of play
        Prefer(targets, 60, {"3MatchBtn"});
        // This works on what the line above left: once the list holds just 3MatchBtn, no close
        // button can be found in it.
        Prefer(targets, wayOut, {"closeButton", "no"});
        Vec2 anywhere(Random::Between(0.0f, Screen::Size().x), Random::Between(0.0f, Screen::Size().y));
        // Pick is reached only with a non-empty list. Without buttons, and otherwise one time in
        // ten, the tap goes to a random point.
        TapAt(targets.empty() || Chance(10) ? anywhere : Random::Pick(targets).middle);
    }
    void EndLevel(MatchGameScene& level)
    {
        level.currentLimit = 0;
        if (Chance(60)) return level.GoalsCompleteDone();
        level.hasHandleMatches = true;
        level.CheckEndGame();
    }
    void ChangeWindow()
    {
        IVec2 size = Random::Pick<IVec2>({{375, 812}, {320, 568}, {768, 1024}, {1280, 720}});
        Screen::SetSize(size.x, size.y);
    }
    void Act()
    {
        if (Chance(2)) ChangeWindow();
        auto level = MatchGameScene::Instance();
        bool plays = level && level->CheckProcedure(GameProcedure::Playing) && level->CurrentPopUpCount() == 0;
        if (plays && Chance(25))
            EndLevel(*level);
        else
            TapOne(25);
        Run(Random::Between(0.1f, 1.2f));
    }
    static std::string Shown() // for the message
    {
        std::string names;
        for (Object* root : Scenes::Roots()) {
            for (UGuiForm* form : root->GetAllBelow<UGuiForm>()) names += form->Owner().Name() + " ";
        }
        return names;
    }
    bool FindsTheWayOut()
    {
        // 200 taps with 0.7 seconds after each bound the search to 140 seconds, so a dialog that
        // can't be left gives a failure and not an endless loop.
        for (int taps = 0; taps < 200 && HasDialog(); ++taps) {
            TapOne(75);
            Run(0.7);
        }
        return !HasDialog();
    }
};

TEST_F(AnyTapTest, NothingLocksThePlayerIn)
{
    Random::Seed(static_cast<uint64_t>(Setting("SEED", 1)));
    PuzzleMatchManager::SetCurrentLevel(Setting("LEVEL", 46));
    StartAtHome();
    UITesting::Set(false);
    for (int taps = 1; taps <= Setting("TAPS", 1000); ++taps) {
        // Lives are refilled before each move, so lost levels can't use them up over a long test.
        ProxyManager::userProxy()->Model().LiveCount = 5;
        Act();
        if (taps % 100 != 0) continue;
        ASSERT_TRUE(FindsTheWayOut()) << "after " << taps << " taps, with " << Shown();
    }
    EXPECT_GT(PuzzleMatchManager::CurrentLevel(), Setting("LEVEL", 46));
}

} // namespace
} // namespace NerioGame

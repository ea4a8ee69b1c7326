#pragma once

#include <string_view>

#include "game/ui/ui_form_type.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {

// The whole game as it ships, without a window. The clock moves when the test says so, and loading takes no time.
// Nothing is stored yet, and no server answers.
//
//     TEST_F(GameTest, PlayButtonOpensTheGoalDialog)
//     {
//         StartAtHome();
//         Tap("MainPageUI/3MatchBtn");
//         Run(0.5f);
//         EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
//     }
class GameTest : public engine::EngineTest
{
protected:
    GameTest();

    // To be called before the start. A small story replaces the game's own one: three parts with every kind of task and
    // talk. Its sources lie in assets/Tests.
    static void UseTestStory();

    void Start(); // starts as a new player, with the first frame

    // Starts on the home page. Unless the test has stored another player before, they have agreed to the terms, are
    // past the first part of the story and know all guides. So nothing opens by itself over what the test taps.
    void StartAtHome();

    // Taps the middle of an element, which is named by its page and something below it. Fails when anything lies over
    // it.
    void Tap(std::string_view path);
    void TapAt(engine::Vec2 point);                                    // in pixels
    static engine::Ref<engine::Object> Element(std::string_view path); // empty when it isn't shown

    static bool IsOpen(UIFormType form);
    void RunUntil(const engine::Func<bool>& condition, double longest = 60); // s; fails when it never holds
};

} // namespace NerioGame

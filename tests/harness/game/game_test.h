#pragma once

#include <string_view>

#include "game/ui/ui_form_type.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {

// The whole game as it ships, without a window: the clock moves when the test says so, loading takes no time of the
// game, the store is empty, and nobody answers from the net.
//
//     TEST_F(GameTest, PlayButtonOpensTheGoalDialog)
//     {
//         StartAtHome();
//         Tap("MainPageUI/ThreeMatchBtn");
//         Run(0.5f);
//         EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
//     }
class GameTest : public engine::EngineTest
{
protected:
    GameTest();

    // From its start on, the game has a small story in the place of its own: three parts with every kind of task and of
    // talk. Its sources lie in assets/Tests.
    static void UseTestStory();

    void Start(); // from the first frame on, as a new player

    // On the home page. Unless the test has stored a player before, it is one who has agreed, is past the first story
    // and knows all guides: nothing shows up by itself over what the test taps.
    void StartAtHome();

    // A finger on the middle of an element, by the name of its page and of something below: fails when anything lies
    // over it.
    void Tap(std::string_view path);
    void TapAt(engine::Vec2 point);                                    // in pixels
    static engine::Ref<engine::Object> Element(std::string_view path); // nothing when it isn't shown

    static bool IsOpen(UIFormType form);
    void RunUntil(const engine::Func<bool>& condition, double longest = 60); // s; fails when it never holds
};

} // namespace NerioGame

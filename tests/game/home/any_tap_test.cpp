#include <random>

#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

// A player who taps any button at any moment, and so buys all tasks of a story.
struct AnyTapTest : GameTest
{
    AnyTapTest()
    {
        UseTestStory();
        StartAtHome();
        UITesting::Set(false);
        ProxyManager::userProxy()->AddCoin(10'000, false);
    }
    void TapSomeButton()
    {
        std::vector<Button*> buttons;
        for (Object* root : Scenes::Roots()) {
            for (Button* button : root->GetAllBelow<Button>()) {
                if (button->IsRunning() && button->Name() != "3MatchBtn") buttons.push_back(button);
            }
        }
        if (buttons.empty()) return;
        TapAt(MiddleOf(buttons[chance() % buttons.size()]->Owner()));
    }
    static bool IsInLevel() { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); }
    static bool HasWayOn()
    {
        if (!GameEntry::Procedure()->Is<ProcedureDressUpScene>()) return true;
        return Element("MainPageUI/3MatchBtn") || Element("MainPageUI/BackToMainBtn") ||
               Element("MainPageUI/ChangeSkinView");
    }

    std::mt19937 chance{1};
};

TEST_F(AnyTapTest, NeverLeavesHomeWithoutAWayOn)
{
    // Counted in taps: while a change plays, there is no way on for some seconds.
    constexpr int taps = 2500, longestChange = 200;
    for (int tap = 0, without = 0; tap < taps; ++tap) {
        TapSomeButton();
        Run(0.06 * (chance() % 10));
        if (IsInLevel())
            ProcedureBase::Current()->SwitchScene(Constant::Config::DressUpScene, false, false, false,
                                                  Constant::Config::CandyScene, -1);
        // Few of the shop's many buttons lead back.
        if (chance() % 4 == 0) UIExtension::CloseUIForm(UIFormType::ShopDialog);
        without = HasWayOn() ? 0 : without + 1;
        ASSERT_LT(without, longestChange) << "after " << tap << " taps";
    }
    EXPECT_GT(ProxyManager::userProxy()->Model().ChapterID, 1);
}

} // namespace
} // namespace NerioGame

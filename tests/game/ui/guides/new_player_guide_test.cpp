/*
 * Checks that a guide, a cover with a hole over one thing on screen, shows only where that thing
 * can be reached, and how it ends. The first group runs on small forms written here: StandAt sets
 * the player's step, OpenLevelDialog brings up the target and Settle lets the guide load. The
 * second group starts at the game's home screen and taps through the hole. Both judge by
 * IsShowing, and the first also by the stored step.
 */
#include <algorithm>

#include "engine/core/input.h"
#include "engine/render/screen.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/widgets/masks/multi_rect.h"
#include "tests/game/ui/forms_fixture.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using Guide = NewPlayerGuideUI;

// The forms have just the parts that the guides look up, and two obstacles: a button that isn't
// active and a wall over the whole wardrobe. The constructor also starts the proxies, which
// StandAt needs, and keeps the reason sent with a change of the guide's status.
class NewPlayerGuideTest : public FormsFixture
{
protected:
    NewPlayerGuideTest() : FormsFixture({{10000, false}, {10002, false}, {10011, false}, {10142, false}})
    {
        loadsTakeNoTime = true;
        // The base constructor has already written a plain form under each id. These writes
        // replace three of them, and 10000 keeps its plain one.
        Files::Write(content / "10011.xml", R"(<use template="GameMain/Resources/Prefabs/UI/NewUserGuideUI"/>)");
        Files::Write(content / "10002.xml", R"(
            <object name="Level" rect="stretch"><PlainForm/>
              <object name="Panel" size="100">
                <object name="BoardBoosterContain" pos="0 -30" size="90 20"/><object name="Button" active="false"/>
              </object>
            </object>)");
        Files::Write(content / "10142.xml", R"(
            <object name="Wardrobe" rect="stretch"><PlainForm/>
              <object name="ValueArea" size="90 20"/><object name="Bottom" size="90 20"><object name="Closet"/></object>
              <object name="wall" rect="stretch"><HitArea/></object>
            </object>)");
        app::Framework::Add<app::Localization>();
        ProxyManager::Instance().InitProxy();
        EventManager::Instance().AddEventListener(Constant::Event::NewUserGuideStatusChanged,
                                                  Bind(this, [this](int reason) { closed = reason; }));
    }
    void OpenLevelDialog()
    {
        UIExtension::OpenUIForm(UIFormType::LevelGoalDialog);
        Settle();
    }
    static void StandAt(int32_t status) { ProxyManager::userProxy()->SetNewUserGuideStatus(status); }

    int closed = -1; // what event 501 said last
};

TEST_F(NewPlayerGuideTest, TheHoleLiesOverWhatItShowsAndATapEndsIt)
{
    StandAt(1103);
    OpenLevelDialog();
    Guide::ShowOutsideBoosterGuide();
    Settle();
    auto guide = UIExtension::Get<Guide>(UIFormType::NewUserGuideUI);
    ASSERT_TRUE(guide);
    EXPECT_TRUE(Guide::IsShowing());
    Vec2 screen = guide->Rect()->Size();
    Box hole = guide->GetBelow<MultiRect>()->Rects().at(0);
    // The hole is given in fractions of the screen, so it is scaled back up here. The target lies
    // 30 below the middle, and its width of 90 becomes a hole of 94, a little wider than the thing
    // itself.
    EXPECT_NEAR(hole.Centre().y * screen.y, screen.y / 2 - 30, 0.1f);
    EXPECT_NEAR(hole.width * screen.x, 94, 0.1f);

    guide->Find("closeBtn")->Get<Button>()->Click();
    EXPECT_FALSE(Guide::IsShowing());
    EXPECT_EQ(closed, GuideSeasonConstants::GuideClosed);
    EXPECT_EQ(ProxyManager::userProxy()->Model().newUserGuideStatus, 1203);
}

TEST_F(NewPlayerGuideTest, OnlyTheStepThatThePlayerStandsAtCanBeClosed)
{
    StandAt(1203);
    // No guide is open in this test: CloseGuide goes by the stored step. At 1203 another step is
    // refused without an event, while the right one reports NoReason and moves the player to 1204.
    EXPECT_FALSE(Guide::CloseGuide(UserModel::TaskItemClick, UserModel::Dimen1, UserModel::Dimen2, false));
    EXPECT_EQ(closed, -1);
    EXPECT_TRUE(Guide::CloseGuide(UserModel::MatchGameEntry2, UserModel::Dimen1, UserModel::Dimen2, false));
    EXPECT_EQ(closed, GuideSeasonConstants::NoReason);
    EXPECT_EQ(ProxyManager::userProxy()->Model().newUserGuideStatus, 1204);
}

// A guide to something that isn't there would lock the player in.
TEST_F(NewPlayerGuideTest, WhatCantBePointedAtIsPassedOver)
{
    // The error is announced before the call that raises it. Here the whole form is absent, as
    // 10000 was never opened; further down the form is open, but its button isn't active and
    // counts as not found.
    ExpectError("cant find form formid =10000");
    Guide::ShowTaskGuide1();
    Settle();
    EXPECT_FALSE(Guide::IsShowing());
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::NewUserGuideUI));

    OpenLevelDialog();
    ExpectError("cant find RectTransform formid =10002,path = Panel/Button");
    Guide::ShowThreeMatchGuide2();
    Settle();
    EXPECT_FALSE(Guide::IsShowing());
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::NewUserGuideUI));
}

TEST_F(NewPlayerGuideTest, ItGoesWithWhatItPointsAt)
{
    StandAt(UserModel::Completed + UserModel::BoardBoosterUnlock);
    OpenLevelDialog();
    Guide::ShowOutsideBoosterGuide();
    Settle();
    EXPECT_TRUE(Guide::IsShowing());
    UIExtension::CloseUIForm(UIFormType::LevelGoalDialog);
    Step(2);
    EXPECT_FALSE(Guide::IsShowing());

    OpenLevelDialog();
    Guide::ShowOutsideBoosterGuide();
    // The guide is still being loaded.
    Guide::CloseGuide(UserModel::BoardBoosterUnlock, UserModel::Dimen2, UserModel::Dimen3, false);
    // The load ends only now, after the guide was called off, and must not bring the form up after
    // all.
    Settle();
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::NewUserGuideUI));
}

TEST_F(NewPlayerGuideTest, ATapEndsAStepThatThePlayerIsPastAlready)
{
    StandAt(1203);
    OpenLevelDialog();
    Guide::ShowOutsideBoosterGuide();
    Settle();
    // The tap closes the guide as usual, but the step stays at 1203; in the first test the same
    // tap moved it from 1103 to 1203.
    UIExtension::GetUIForm(UIFormType::NewUserGuideUI)->Find("closeBtn")->Get<Button>()->Click();
    EXPECT_FALSE(Guide::IsShowing());
    EXPECT_EQ(ProxyManager::userProxy()->Model().newUserGuideStatus, 1203);
}

TEST_F(NewPlayerGuideTest, ItGoesWhenAnotherScreenKeepsTheTouch)
{
    OpenLevelDialog();
    UIExtension::OpenUIForm(UIFormType::WardrobeDialog);
    Settle();
    Guide::ShowOutsideBoosterGuide();
    // The wardrobe's wall covers the level dialog, so no tap could reach the target. The guide
    // bears that for a while: it is still there after 0.9 s and gone by 1.2 s.
    Run(0.9);
    EXPECT_TRUE(Guide::IsShowing());
    Run(0.3);
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(NewPlayerGuideTest, TheWardrobesGuideGoesOnByItself)
{
    WardrobeOneData& wardrobe = ProxyManager::WardrobeOneProxy()->Model();
    wardrobe.IsGuiding = true;
    UIExtension::OpenUIForm(UIFormType::WardrobeDialog);
    Settle();
    Guide::ShowWardrobeGuide3();
    Settle();
    UIExtension::GetUIForm(UIFormType::NewUserGuideUI)->Find("closeBtn")->Get<Button>()->Click();
    // The wardrobe counts its steps in its own model. The tap moves GuideStatus on and the next
    // guide opens unasked, while the player's general step stays 0.
    EXPECT_EQ(wardrobe.GuideStatus, UserModel::Wardro4);
    Settle();
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::NewUserGuideUI));
    EXPECT_EQ(ProxyManager::userProxy()->Model().newUserGuideStatus, 0);
}

using BoosterGuideTest = GameTest;

TEST_F(BoosterGuideTest, WhatIsTappedUnderTheHoleComesAlong)
{
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(7);
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::Completed);
    Tap("MainPageUI/3MatchBtn");
    RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); });
    Run(0.2);
    // The guide has opened without a call from the test. One tap through its hole must do two
    // things: tick the booster below and end the guide.
    Tap("LevelGoalDialog/LeftBoosterBtn");
    EXPECT_TRUE(BoosterInventory::IsBoardBoosterUsing(BoosterInventory::BoosterType::BoardHorizontalBomb));
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(BoosterGuideTest, WhoTicksABoosterAtOnceNeedsNoGuide)
{
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(7);
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::Completed);
    Tap("MainPageUI/3MatchBtn");
    RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
    Run(0.3);
    // The same start as in the test before, but this tap comes 0.3 s after the dialog opens, ahead
    // of the guide. The second that follows shows that none comes later.
    Tap("LevelGoalDialog/LeftBoosterBtn");
    Run(1);
    EXPECT_FALSE(Guide::IsShowing());
}

// A dialog whose pictures come late is still small then, and a hole beside its button would lock the player in.
TEST_F(BoosterGuideTest, ItWaitsForADialogThatIsStillSpringingIn)
{
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::TaskItemClick);
    UIExtension::OpenUIForm(UIFormType::TaskDialog);
    RunUntil([] { return IsOpen(UIFormType::TaskDialog); });
    // Asked for just as the dialog opens. A hole measured now would fit the small dialog, and the
    // tap a second later would miss it.
    Guide::ShowTaskItemGuide1();
    Run(1);
    Tap("TaskDialog/CellContain/TaskCell/Button");
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(BoosterGuideTest, ItsHoleFollowsAThingThatMoves)
{
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::TaskItemClick);
    Tap("MainPageUI/TaskBtn");
    RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); });
    Run(0.5);
    Element("TaskDialog/CellContain")->SetLocalPosition({0, 300, 0});
    Run(0.1);
    Tap("TaskDialog/CellContain/TaskCell/Button");
    EXPECT_FALSE(Guide::IsShowing());
}

TEST_F(BoosterGuideTest, AButtonInItsHoleAnswersUpToItsEdge)
{
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::MatchGameEntry1);
    Guide::ShowThreeMatchGuide1();
    Run(1);
    auto button = Element("MainPageUI/3MatchBtn");
    // Presses 2 short of the right edge: on a button 100 wide that is 48 from its middle. A hole
    // narrower than the button would keep this press away.
    Input::PointerMoved(MiddleOf(*button) + Vec2(button->Rect()->Width() / 2 - 2, 0));
    Input::PointerChanged(0, true);
    Run(0.1);
    Input::PointerChanged(0, false);
    Run(0.1);
    EXPECT_FALSE(Guide::IsShowing());
}

// Otherwise the guide would keep all taps away, also those that end it.
TEST_F(BoosterGuideTest, ItsHoleMovesWithTheWindow)
{
    StartAtHome();
    ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::TaskItemClick);
    Tap("MainPageUI/TaskBtn");
    RunUntil([] { return IsOpen(UIFormType::NewUserGuideUI); });
    Run(0.5);
    // Wide and tall shapes in turn, each with 0.1 s for the hole to follow. The last one, 320 by
    // 568, is still set when the tap below ends the guide.
    for (IVec2 size : {IVec2(1280, 720), {768, 1024}, {375, 812}, {320, 568}}) {
        Screen::SetSize(size.x, size.y);
        Run(0.1);
        EXPECT_TRUE(std::ranges::any_of(ButtonsInReach(), [](auto& button) { return button.name == "Button"; }));
    }
    Tap("TaskDialog/CellContain/TaskCell/Button");
    EXPECT_FALSE(Guide::IsShowing());
}

} // namespace
} // namespace NerioGame

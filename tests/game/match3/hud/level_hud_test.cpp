/*
 * The interface around the board is tested on small levels: the dog, the menu, flying pieces,
 * booster buttons, lessons and the layout. Many checks bracket a moment, looking shortly before
 * and shortly after something should happen, so changed durations have to be followed here.
 * ScreensTest repeats the layout checks for phones of several shapes, with and without a notch or
 * a banner. It compares places in pixels, which makes the canvas and the board's camera
 * comparable.
 */
#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "game/framework/event_manager.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/hud/guides/match_guide_tips.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "game/shop/ads/business_manager.h"
#include "tests/game/match3/hud/hud_test.h"
#include "tests/harness/allocations.h"

namespace MatchGame::Tests {

using LevelHudTest = HudTest;
using UI::DogState;

TEST_F(LevelHudTest, WhatAWinStreakBringsFallsOntoTheDog)
{
    Play({"R Y"});
    auto& streak = ConsecutiveSuccessManager::Instance();
    // Three wins in a row, and the falling gift must wear the picture for exactly that count.
    streak.AddSuccessCount(3);
    auto effect = hud->Find("dogRewardFallEffect");
    auto gift = effect->Find("dogRewardSprite");
    hud->ShowConsecutiveSuccessRewardEffect();
    EXPECT_EQ(gift->Get<Image>()->GetSprite(), streak.GetCountSprite(3));
    // The gift starts above the dog, lies on it after 1 s, and the whole effect has gone by 1.6 s.
    EXPECT_GT(gift->Position().y, hud->Find("topBar/dog")->Position().y);
    Run(1);
    EXPECT_NEAR(gift->Position().y, hud->Find("topBar/dog")->Position().y, 0.001f);
    Run(0.6);
    EXPECT_FALSE(effect->IsActive());
}

TEST_F(LevelHudTest, TheDogIsHeardOnceAndCalmsDown)
{
    Play({"R Y"});
    auto figure = hud->GetBelow<UI::PetAvatar>()->Find("figure")->Get<SkeletonGraphic>();
    hud->PlayDog(DogState::gaoxing);
    EXPECT_EQ(Sounds(), std::vector<std::string>{"dog-glad"});
    Run(1);
    hud->PlayDog(DogState::gaoxing);
    // Sounds hands out what was heard since it was last asked, so the empty list means that the
    // second call in a row stayed silent.
    EXPECT_EQ(Sounds(), std::vector<std::string>{});
    // The glad movement is still playing 2.1 s after the first call and has given way to the idle
    // one at 2.3 s. The other mood has no such end and still plays after a minute.
    Run(1.1);
    EXPECT_EQ(figure->Playing(), "tantou");
    Run(0.2);
    EXPECT_EQ(figure->Playing(), "idle");
    hud->PlayDog(DogState::kelian);
    Run(60);
    EXPECT_EQ(figure->Playing(), "kelian");
}

TEST_F(LevelHudTest, ABonusLevelLooksAsUsual)
{
    auto level = LevelOf({"R R"});
    level->levelType = LevelType::Bonus;
    level->position = 2;
    Play(level);
    hud->UpdateTopbar();
    EXPECT_EQ(hud->Find("topBar/topBarGoalBg")->Get<Image>()->GetSprite(),
              Assets::Load<Sprite>("Board/Hud/goal-holder"));
}

TEST_F(LevelHudTest, ATapBesideTheOpenMenuOnlyClosesIt)
{
    Play({"R R"});
    hud->Menu().OnSettingBtnClick();
    // While the menu is open the tap is used up by closing it. The board's count of moves stays at
    // 0, and only the second tap on the same piece plays.
    Tap(0, 0);
    EXPECT_EQ(board->usePerform, 0);
    Tap(0, 0);
    EXPECT_EQ(board->usePerform, 1);
    // The menu is left open on purpose when the next level begins. The first tap there must count
    // as a move already.
    hud->Menu().OnSettingBtnClick();
    Play({"R R"});
    Tap(0, 0);
    EXPECT_EQ(board->usePerform, 1) << "it is closed when a level begins";
}

TEST_F(LevelHudTest, WhatGoesIntoANewSpecialIsntSeenTwice)
{
    Play({"R R R R G"}, {.goals = "Red 9"});
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    auto underWay = [this] {
        // Entries can be empty once a piece has arrived, so each is checked before it is asked
        // whether it is visible.
        return std::ranges::count_if(board->goalUiElements, [](auto& each) { return each && each->IsActive(); });
    };
    Tap(0, 0);
    // At 0.2 s the four reds are still drawn together on the board, and a second set on its way to
    // the goal would show them double. By 0.35 s the four have set out.
    Run(0.2);
    EXPECT_EQ(underWay(), 0);
    Run(0.15);
    EXPECT_EQ(underWay(), 4);
}

TEST_F(LevelHudTest, AddedMovesFlyToTheirCounter)
{
    Play({"R R"});
    bool isDone = false;
    // Without boosters only the 5 moves fly. The callback must come between 2.05 s and 2.15 s,
    // when they reach the counter.
    hud->ShowAnimation({}, 5, true, Bind(this, [&] { isDone = true; }));
    Run(2.05);
    EXPECT_FALSE(isDone);
    Run(0.1);
    EXPECT_TRUE(isDone);

    isDone = false;
    // The other overload is for boosters and has its own duration, with the callback between 1.75
    // s and 1.85 s.
    hud->ShowAnimation({BoosterType::Bomb}, Bind(this, [&] { isDone = true; }), 1.9f);
    Run(1.75);
    EXPECT_FALSE(isDone);
    Run(0.1);
    EXPECT_TRUE(isDone);
}

TEST_F(LevelHudTest, ButtonsShowWhatThePlayerOwns)
{
    using enum BoosterType;
    auto bomb = hud->BottomBtn(Bomb);
    hud->RefreshBoosterButtons();
    EXPECT_TRUE(IsShown(*bomb, "moreGroup"));
    BoosterInventory::AddBooster(Bomb, 12, "test", true, 0);
    // The button wasn't refreshed by hand after the bombs were added, so it has to follow the
    // inventory by itself.
    EXPECT_EQ(bomb->Find("amountGroup/amountText")->Get<Text>()->GetText(), "12");
    EXPECT_FALSE(IsShown(*bomb, "moreGroup"));

    // Time without limit isn't a number of boosters. The player owns no piece of this kind, so the
    // button still offers more.
    BoosterInventory::AddUnlimitedTime(Switch, 600);
    hud->RefreshBoosterButtons();
    EXPECT_TRUE(IsShown(*hud->BottomBtn(Switch), "moreGroup"));
}

TEST_F(LevelHudTest, NothingHappensWhileNothingChanges)
{
    ShowGoals("Red 3, Snow 2");
    // Animations and texts of the beginning may allocate, so they get 3 s to finish. After that 45
    // quiet frames must not allocate a single time.
    Run(3);
    int64_t before = Allocations();
    Step(45);
    EXPECT_EQ(Allocations() - before, 0);
}

TEST_F(LevelHudTest, ALessonFollowsTheWindow)
{
    Play({"R Y R Y R", "Y R Y R Y", "R Y R Y R"});
    auto tips = Assets::Load<Template>("Board/Hud/GuideTips")->Instantiate<UI::MatchGuideTips>(hud->Owner());
    // Cells are numbered row by row, so with 5 columns index 5 is the first cell of the second
    // row, At(0, 1). Naming it twice asks for a swap of a cell with itself, which leaves one
    // window to measure.
    tips->SetData({.swapTileIndexA = 5, .swapTileIndexB = 5});
    Run(0.6);
    Screen::SetSize(768, 1024);
    Step(3);
    Vec2 cell(board->mainCamera->ToScreen(At(0, 1)->Owner().Position()));
    // The window is given in parts of the screen, so its centre times the width of 768 gives
    // pixels to compare with the cell.
    EXPECT_NEAR(tips->GetBelow<MultiRect>()->Rects().at(0).Centre().x * 768, cell.x, 0.5f);
    EXPECT_EQ(tips->Find("contentObj/dialogTrans")->Position(), hud->Find("topBar")->Position());
}

TEST_F(LevelHudTest, TheLevelFitsTheWindowWhenThatChanges)
{
    auto layout = [this] {
        // The camera's view and the heights of both bars stand for the whole layout. They are
        // compared exactly, without a tolerance.
        return std::vector{board->mainCamera->viewSize, hud->Find("topBar")->Position().y,
                           hud->Find("bottomBarRect")->Position().y};
    };
    Rows rows(9, "R Y R Y R Y R Y R");
    // Begins with a shape that differs from both sizes below, so that each of them is a real
    // change.
    Screen::SetSize(768, 1024);
    Step(3);
    Play(rows);
    for (IVec2 size : {IVec2(375, 812), IVec2(1000, 700)}) {
        Screen::SetSize(size.x, size.y);
        Step(3);
        // Taken after the window changed under a running level. A level begun afresh in that
        // window must come out the same, or the layout would depend on what the window was before.
        auto changed = layout();
        Play(rows);
        Step(3);
        EXPECT_EQ(changed, layout()) << size.x;
    }
}

TEST_F(LevelHudTest, WhereTheBannerWasTheButtonsGo)
{
    BusinessManager::Instance().HasLoadBannerAdSuccess = true;
    PuzzleMatchManager::SetCurrentLevel(40);
    Play({"R Y R Y R", "Y R Y R Y", "R Y R Y R"}, {.goals = "Red 3"});
    hud->UpdateBottomBarPos();
    float above = hud->Find("bottomBarRect")->Position().y;
    // Buying the game free of adverts is announced as an event. The bar must sink into the freed
    // space by itself, without another call of UpdateBottomBarPos.
    EventManager::Instance().NotifyEvent(Constant::Event::RemoveAdsOfferPurchased);
    EXPECT_LT(hud->Find("bottomBarRect")->Position().y, above);
    EXPECT_FALSE(board->hasRoomForBanner);
}

// --- Screens of all shapes

struct Phone
{
    // In pixels. The notch is cut from the top of the safe area, and a phone that doesn't name
    // hasBanner has none.
    int width, height, notch;
    bool hasBanner;
};

class ScreensTest : public HudTest, public testing::WithParamInterface<Phone>
{
protected:
    ScreensTest()
    {
        auto [width, height, notch, hasBanner] = GetParam();
        BusinessManager::Instance().HasLoadBannerAdSuccess = hasBanner;
        PuzzleMatchManager::SetCurrentLevel(40);
        Screen::SetSize(width, height);
        Screen::SetSafeArea(Box(0, 0, width, height - notch));
        // The layout follows a new size in the frames after it, so a few must pass before anything
        // is measured.
        Step(3);
    }
    // Where an element lies, in pixels
    static Box Place(const Object& element)
    {
        auto corners = element.Rect()->WorldCorners();
        auto camera = element.GetAbove<Canvas>()->GetCamera();
        // The first and third corners lie opposite each other, lower left and upper right, so they
        // are enough for the box. Its y counts upwards from the bottom of the screen.
        Vec2 least(camera->ToScreen(corners[0])), most(camera->ToScreen(corners[2]));
        return {least.x, least.y, most.x - least.x, most.y - least.y};
    }
};

TEST_P(ScreensTest, NothingCoversTheBoard)
{
    auto [width, height, notch, hasBanner] = GetParam();
    constexpr float bannerHeight = 50;
    // Boards from low to tall, as rows are what brings the board close to the bars above and
    // below.
    for (int rows : {7, 9, 10, 12}) {
        Play(Rows(rows, "R Y R Y R Y R Y R"), {.goals = "Red 3, Snow 2, Ice 4, Vine 2"});
        Step(2);
        hud->UpdateBottomBarPos();
        Step(2);
        SCOPED_TRACE(rows);
        // Row 0 is the top one, and positions are centres of cells. Going 0.6 beyond the centres
        // of the first and last rows gives the edges that nothing may cross.
        float top = board->mainCamera->ToScreen(board->PositionOf(0, 0) + Vec3(0, 0.6f, 0)).y;
        float foot = board->mainCamera->ToScreen(board->PositionOf(0, rows - 1) - Vec3(0, 0.6f, 0)).y;
        // These must lie between the board's upper edge and the notch, so their lower side is held
        // against the one and their upper side against the other.
        for (const char* bar : {"topBar", "topBar/moves", "topBar/goalTitle", "topBar/topBaDogBg"}) {
            EXPECT_GE(Place(*hud->Find(bar)).y, top) << bar;
            EXPECT_LE(Place(*hud->Find(bar)).Top(), height - notch) << bar;
        }
        hud->ShowBallon();
        // The balloon moves, so it is looked at once a second along its way and must keep above
        // the board each time.
        for (int second = 0; second < 14; ++second) {
            Run(1);
            EXPECT_GE(Place(*hud->Find("BallonView/boxGift")).y, top) << second;
        }
        // Below the board it is the other way round: the upper side must stay under the last row,
        // and the lower side above the banner or the edge of the screen.
        for (const char* button : {"bottomBarRect", "topCanvas/settingBtnRect"}) {
            EXPECT_LE(Place(*hud->Find(button)).Top(), foot) << button;
            EXPECT_GE(Place(*hud->Find(button)).y, hasBanner ? bannerHeight : 0) << button;
        }
    }
}

// A guide darkens everything but the cells and goals that it is about.
TEST_P(ScreensTest, HolesLieOverWhatTheyShow)
{
    Play({"R Y R Y R", "Y R Y R Y", "R Y R Y R"}, {.goals = "Yellow 3, Red 2"});
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    hud->UpdateBottomBarPos();
    auto tips = Assets::Load<Template>("Board/Hud/GuideTips")->Instantiate<UI::MatchGuideTips>(hud->Owner());
    // Index 7 on a board 5 wide is row 1, column 2, the cell At(2, 1). The red goal is the second
    // in the text, so its element is Goal(1).
    tips->SetData({.highlightTiles = {7}, .candyColors = {CandyColor::Red}});
    Run(0.6);
    auto holes = tips->GetBelow<MultiRect>()->Rects();
    ASSERT_EQ(holes.size(), 2);
    auto inPixels = [](Box hole) {
        Vec2 screen = Screen::Size();
        return Box(hole.x * screen.x, hole.y * screen.y, hole.width * screen.x, hole.height * screen.y);
    };
    auto onScreen = [this](int x, int y) { return Vec2(board->mainCamera->ToScreen(At(x, y)->Owner().Position())); };
    // The cell's hole comes first and the goal's second, and the checks rely on that order.
    Box cell = inPixels(holes[0]), goal = inPixels(holes[1]), shown = Place(Goal(1)->Owner());
    // The middle between two neighbouring centres is the border between their cells. The hole must
    // end there on all four sides to within half a pixel, so it shows this cell whole and nothing
    // of the others.
    EXPECT_NEAR(cell.Left(), (onScreen(1, 1).x + onScreen(2, 1).x) / 2, 0.5f);
    EXPECT_NEAR(cell.Right(), (onScreen(2, 1).x + onScreen(3, 1).x) / 2, 0.5f);
    EXPECT_NEAR(cell.Top(), (onScreen(2, 0).y + onScreen(2, 1).y) / 2, 0.5f);
    EXPECT_NEAR(cell.Bottom(), (onScreen(2, 1).y + onScreen(2, 2).y) / 2, 0.5f);
    // Both opposite corners lie inside, so the whole goal element does. The hole may be larger
    // than the element but must be centred on it sideways.
    EXPECT_TRUE(goal.Contains(shown.Position()) && goal.Contains(shown.Position() + shown.Size()));
    EXPECT_NEAR(goal.Centre().x, shown.Centre().x, 0.5f);
}

INSTANTIATE_TEST_SUITE_P(All, ScreensTest,
                         testing::Values(Phone{375, 667, 0}, Phone{375, 667, 20}, Phone{375, 667, 20, true},
                                         Phone{375, 812, 44}, Phone{375, 812, 44, true}, Phone{414, 896, 44},
                                         Phone{360, 800, 30}, Phone{768, 1024, 20}, Phone{768, 1024, 20, true}));

} // namespace MatchGame::Tests

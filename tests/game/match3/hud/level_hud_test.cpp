#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "game/player/booster_inventory.h"
#include "tests/game/match3/hud/hud_test.h"
#include "tests/harness/allocations.h"

namespace MatchGame::Tests {

using LevelHudTest = HudTest;
using UI::DogState;

TEST_F(LevelHudTest, TheDogIsHeardOnceAndCalmsDown)
{
    Play({"R Y"});
    auto figure = hud->GetBelow<UI::PetAvatar>()->Find("figure")->Get<SkeletonGraphic>();
    hud->PlayDog(DogState::gaoxing);
    EXPECT_EQ(Sounds(), std::vector<std::string>{"bage_gaoxing"});
    Run(1);
    hud->PlayDog(DogState::gaoxing);
    EXPECT_EQ(Sounds(), std::vector<std::string>{});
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
    hud->UpdateTopbar(1);
    EXPECT_EQ(hud->Find("topBar/topBarGoalBg")->Get<Image>()->GetSprite(),
              Assets::Load<Sprite>("Board/Hud/goal-holder"));
}

TEST_F(LevelHudTest, AddedMovesFlyToTheirCounter)
{
    Play({"R R"});
    bool isDone = false;
    hud->ShowAnimation({}, 5, true, Bind(this, [&] { isDone = true; }), false);
    Run(2.05);
    EXPECT_FALSE(isDone);
    Run(0.1);
    EXPECT_TRUE(isDone);

    isDone = false;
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
    EXPECT_EQ(bomb->Find("amountGroup/amountText")->Get<Text>()->GetText(), "12");
    EXPECT_FALSE(IsShown(*bomb, "moreGroup"));

    BoosterInventory::AddUnlimitedTime(Switch, 600);
    hud->RefreshBoosterButtons();
    EXPECT_TRUE(IsShown(*hud->BottomBtn(Switch), "moreGroup"));
}

TEST_F(LevelHudTest, NothingHappensWhileNothingChanges)
{
    ShowGoals("Red 3, Snow 2");
    Run(3);
    int64_t before = Allocations();
    Step(45);
    EXPECT_EQ(Allocations() - before, 0);
}

// --- Every screen

struct Phone
{
    int width, height, notch;
};

class ScreensTest : public HudTest, public testing::WithParamInterface<Phone>
{
protected:
    // Of an element, in pixels
    static Box Place(const Object& element)
    {
        auto corners = element.Rect()->WorldCorners();
        auto camera = element.GetAbove<Canvas>()->GetCamera();
        Vec2 least(camera->ToScreen(corners[0])), most(camera->ToScreen(corners[2]));
        return {least.x, least.y, most.x - least.x, most.y - least.y};
    }
};

TEST_P(ScreensTest, NothingCoversTheBoard)
{
    auto [width, height, notch] = GetParam();
    Screen::SetSize(width, height);
    Screen::SetSafeArea(Box(0, 0, width, height - notch));
    Step(3);
    for (int rows : {7, 9, 10, 12}) {
        Play(Rows(rows, "R Y R Y R Y R Y R"), {.goals = "Red 3, Snow 2, Ice 4, Vine 2"});
        Step(2);
        hud->UpdateBottomBarPos();
        Step(2);
        SCOPED_TRACE(rows);
        float top = board->mainCamera->ToScreen(board->PositionOf(0, 0) + Vec3(0, 0.6f, 0)).y;
        float foot = board->mainCamera->ToScreen(board->PositionOf(0, rows - 1) - Vec3(0, 0.6f, 0)).y;
        for (const char* bar : {"topBar", "topBar/moves", "topBar/goalTitle", "topBar/topBaDogBg"}) {
            EXPECT_GE(Place(*hud->Find(bar)).y, top) << bar;
            EXPECT_LE(Place(*hud->Find(bar)).Top(), height - notch) << bar;
        }
        for (const char* button : {"bottomBarRect", "topCanvas/settingBtnRect"}) {
            EXPECT_LE(Place(*hud->Find(button)).Top(), foot) << button;
            EXPECT_GE(Place(*hud->Find(button)).y, 0) << button;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(All, ScreensTest,
                         testing::Values(Phone{375, 667, 0}, Phone{375, 667, 20}, Phone{375, 812, 44},
                                         Phone{414, 896, 44}, Phone{360, 800, 30}, Phone{768, 1024, 20}));

} // namespace MatchGame::Tests

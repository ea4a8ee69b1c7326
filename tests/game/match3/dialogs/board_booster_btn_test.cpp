/*
 * Checks the state of a booster button against the level, the stock and the time of free use. Show
 * sets the level, builds a new button from its template and refreshes it, so each call gives a
 * fresh view of the shared BoosterInventory.
 */
#include "engine/assets/template.h"
#include "game/match3/dialogs/goal/board_booster_btn.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/match3/dialogs/level_dialogs_test.h"

namespace NerioGame {
namespace {

using enum BoardBoosterBtnStatus;
using enum MatchGame::Common::BoosterType;

struct BoardBoosterBtnTest : LevelDialogsTest
{
    Ref<BoardBoosterBtn> Show(int level)
    {
        PlayLevel(level);
        auto button = engine::Assets::Load<engine::Template>("Forms/BoosterToggle")->Instantiate<BoardBoosterBtn>();
        button->RefreshUI(BoardRoundBomb);
        return button;
    }
};

TEST_F(BoardBoosterBtnTest, FollowsTheStoreAndKeepsTheChoice)
{
    auto locked = Show(5);
    EXPECT_EQ(locked->Status(), BoardBoosterBtnStatusLock);
    // Level 5 is one too low, and the label ends with the level that unlocks the booster.
    EXPECT_TRUE(TextOf(*locked, "lockedUntil").ends_with(" 6"));
    EXPECT_EQ(Show(6)->Status(), BoardBoosterBtnStatusNotEnough);
    BoosterInventory::AddBooster(BoardRoundBomb, 2, "test", true, 0);
    auto button = Show(6);
    EXPECT_EQ(button->Status(), BoardBoosterBtnStatusEnoughDeselect);
    button->ClickBtn();
    // A new button shows the choice made with the other one, since it is kept in BoosterInventory.
    // The next click takes it back.
    EXPECT_EQ(Show(6)->Status(), BoardBoosterBtnStatusEnoughSelected);
    button->ClickBtn();
    EXPECT_FALSE(BoosterInventory::IsBoardBoosterUsing(BoardRoundBomb));
}

TEST_F(BoardBoosterBtnTest, AFreeOneComesAlongUntilItsTimeIsOver)
{
    BoosterInventory::AddUnlimitedTime(BoardRoundBomb, 3725);
    auto button = Show(6);
    // 3725 seconds are 1 hour (3600), 2 minutes (120) and 5 seconds.
    EXPECT_EQ(TextOf(*button, "addTimeObj/leftTimeText"), "01:02:05");
    button->ClickBtn();
    EXPECT_EQ(button->Status(), BoardBoosterBtnStatusEnoughSelected);
    // One second more than the free time. Nothing is in stock, so the button can't stay selected.
    Run(3726);
    EXPECT_EQ(button->Status(), BoardBoosterBtnStatusNotEnough);
    EXPECT_FALSE(button->Find("addTimeObj")->IsActive());
}

} // namespace
} // namespace NerioGame

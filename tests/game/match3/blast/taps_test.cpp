/*
 * Taps candies on small boards and checks what a tap may do: which cells form a group, what a
 * group leaves behind, whether a move is spent, and who gets the tap when something lies over the
 * board. Checks made without `Settle` see the board as the tap itself leaves it. Two tests keep
 * the level playing and send the input themselves instead of calling `Tap`.
 */
#include "engine/core/input.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

class TapsTest : public BoardTest
{
protected:
    // `cell` brings its own trailing space: `Repeated("R ", 3) + "G"` is `R R R G`.
    static std::string Repeated(std::string_view cell, int count)
    {
        std::string row;
        for (int i = 0; i < count; ++i) row += cell;
        return row;
    }
};

TEST_F(TapsTest, TheSizeOfAGroupDecidesWhatItLeaves)
{
    struct Case
    {
        int size;
        std::string_view leaves; // what the group leaves behind: one of these
    };
    for (auto [size, leaves] : {Case{2, "."}, Case{3, "."}, Case{4, "F"}, Case{5, "HV"}, Case{6, "HV"}, Case{7, "W"},
                                Case{8, "W"}, Case{9, "C"}}) {
        SCOPED_TRACE(size);
        Play({Repeated("R ", size) + "G"});
        Tap(1, 0);
        Settle();
        // Character 2 is column 1, the tapped cell, where the special appears. `leaves` is a set
        // of letters, so for five reds H and V both pass.
        EXPECT_NE(leaves.find(Shown()[0][2]), leaves.npos) << Shown()[0];
        EXPECT_EQ(Collected(CandyColor::Red), size);
    }
    EXPECT_EQ(At<CandyColorBomb>(1, 0)->color, CandyColor::Red);
}

TEST_F(TapsTest, APairBurstsCellByCellAndSpendsAMove)
{
    Play({"R R G"}, {.limit = 7});
    Tap(1, 0);
    // The tapped cell comes first, and each cell is reported twice.
    EXPECT_EQ(exploded, (std::vector<Cell>{{1, 0}, {1, 0}, {0, 0}, {0, 0}}));
    EXPECT_EQ(Shown(), (Rows{". . G"}));
    EXPECT_EQ(Collected(CandyColor::Red), 2);
    EXPECT_EQ(board->usePerform, 1);
    EXPECT_EQ(board->currentLimit, 6);
}

TEST_F(TapsTest, ALoneCandyOnlyShakes)
{
    Play({"R G", "Y #", ". #"}, {.limit = 7});
    auto candy = At(0, 0);
    Tap(0, 0);
    EXPECT_EQ(board->currentLimit, 7);
    EXPECT_EQ(candy->animator->State(), "Falling");
    EXPECT_EQ(Sounds(), std::vector<std::string>{"group-blast-1"});
    EXPECT_EQ(board->operaType, OperationType::None);
    EXPECT_TRUE(exploded.empty());
    Settle();
    // Column 0 had an empty cell at the bottom from the start, and R and Y move down into it by
    // one row. G stays above its `#`.
    EXPECT_EQ(Shown(), (Rows{". G", "R #", "Y #"})) << "the board settles all the same";
}

TEST_F(TapsTest, WhatLiesOverOrBetweenCandiesDecidesWhetherTheyAreAGroup)
{
    struct Case
    {
        const char* row;
        bool isGroup;
    };
    for (auto [row, isGroup] :
         {Case{"R R", true}, Case{"R R+Vine", true}, Case{"R R+Vine2", true}, Case{"R R+Monster", true},
          Case{"R R+Lotion", false}, Case{"R R+Adobe", false}, Case{"R R+Curtain", false}, Case{"R H R", false},
          Case{"R # R", false}, Case{"R G", false}}) {
        Play({row});
        Tap(0, 0);
        // A spent move stands for a burst: the count is 1 for a group and 0 otherwise, and begins
        // anew with each `Play`.
        EXPECT_EQ(board->usePerform, isGroup) << row;
        Settle();
    }
    Play({"R G", "G R"});
    Tap(0, 0);
    EXPECT_EQ(board->usePerform, 0) << "corners don't touch";
}

TEST_F(TapsTest, WithoutMovesNothingHappens)
{
    Play({"R R"}, {.limit = 1});
    // Set by hand after the start, so that a pair that would burst meets a limit of 0.
    board->currentLimit = 0;
    Tap(0, 0);
    EXPECT_EQ(Shown(), (Rows{"R R"}));
    EXPECT_TRUE(Sounds().empty());
}

TEST_F(TapsTest, TheNextTapMayComeWhilePiecesFall)
{
    Play({"G G", "R R", "P P"});
    Tap(0, 2);
    EXPECT_TRUE(board->GetFlag(Flag::DropTile));
    Tap(0, 1); // the reds have hardly left
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", ". .", "G G"}));
}

TEST_F(TapsTest, NoTapIsLostInWhicheverFrameItComes)
{
    for (int frame = 0; frame < 60; ++frame) {
        Play({"G Y # P #", "Y G # P #", "G Y # P #", "R R # B B"}, {.refills = true});
        // `Tap` would pause the level between the two taps; here it plays on through the frames in
        // between. The `#` cells in column 2 keep the falling left side apart from the blues.
        board->SwitchProcedure(GameProcedure::Playing);
        TapAt(board->mainCamera->ToScreen(board->PositionOf(0, 3)));
        Step(frame);
        TapAt(board->mainCamera->ToScreen(board->PositionOf(4, 3)));
        EXPECT_EQ(board->usePerform, 2) << "frame " << frame;
        Settle();
    }
}

TEST_F(TapsTest, WhatFliesOverACellDoesntTakeItsTap)
{
    Play({"R R G"});
    // It lies over cell (0, 0) without being the board's piece there, so the red below must get
    // the tap.
    auto flying = board->tilePool->GetCandyPool(CandyColor::Blue)->Take<Tile>(board->PositionOf(0, 0));
    flying->mainSprite->SetOrder(2000);
    Tap(0, 0);
    EXPECT_EQ(Shown(), (Rows{". . G"}));
}

TEST_F(TapsTest, VinesKeepTheirCandiesAndTheSpecialComesWhereOneLeaves)
{
    Play({"R+Vine R R R G"});
    Tap(0, 0);
    // Four reds earn an F. The tapped one keeps its cell under the vine, so the F comes to (1, 0)
    // instead.
    EXPECT_EQ(Shown(), (Rows{"R F . . G"}));
    Settle();

    Play({"R+Vine R+Vine2 R+Vine R+Vine G"});
    board->UpdateCandySprite();
    EXPECT_EQ(At<Candy>(0, 0)->mainSprite->GetSprite(), At<Candy>(0, 0)->candySprites[0]) << "it promises none";
    Tap(0, 0);
    EXPECT_EQ(Shown(), (Rows{"R R R R G"}));
    // `IsAtRest` waits for this flag, so if it stayed up after a group without a special, `Settle`
    // would fail.
    EXPECT_FALSE(board->GetFlag(Flag::MatchTileCreatingBooster));
    Settle();
}

TEST_F(TapsTest, ButtonsKeepTheirTaps)
{
    Play({"R R G G"});
    auto& page = Object::Create("Page");
    page.Add<Canvas>()->SetCamera(board->mainCamera);
    Object& button = page.AddChild("button");
    button.Rect()->SetSize({10, 10});
    button.Rect()->SetPosition({0, 0});
    button.Add<Image>()->takesHits = true;
    button.Add<Button>();
    Step();
    // Press and release each get a frame of their own, and the level plays on afterwards.
    auto press = [this](Vec2 at) {
        board->SwitchProcedure(GameProcedure::Playing);
        Input::PointerMoved(at);
        Input::PointerChanged(0, true);
        Step();
        Input::PointerChanged(0, false);
        Step();
    };
    button.SetPosition(board->PositionOf(0, 0));
    Step();
    press(board->mainCamera->ToScreen(board->PositionOf(0, 0)));
    EXPECT_EQ(Shown(), (Rows{"R R G G"})) << "the button lies over it";
    press(board->mainCamera->ToScreen(board->PositionOf(3, 0)));
    EXPECT_EQ(Shown(), (Rows{"R R . ."})) << "the first tap beside it counts";
}

} // namespace
} // namespace MatchGame::Tests

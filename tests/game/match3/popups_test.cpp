/*
 * Opens popups on the canvas of a level and checks, as time runs on, what lies on that canvas and
 * whether the board still counts a popup as showing. Open keeps what the board hands back in
 * popup, and Shown counts the canvas children, so one dark background with its popup makes two.
 */
#include "game/match3/board/popup.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// The small popups of a level's own canvas
class PopupsTest : public BoardTest
{
protected:
    static constexpr std::string_view shuffle = "Popups/ResetLevelPopup"; // goes after a second

    void Open(std::string_view name = shuffle)
    {
        board->OpenPopup(std::string(name), Bind(this, [this](Ref<UI::Popup> opened) { popup = opened; }));
    }
    // How many dark backgrounds and popups there are
    int Shown() const { return board->MainCanvas()->Owner().ChildCount(); }

    Ref<UI::Popup> popup;
};

TEST_F(PopupsTest, DarkensWhatIsBehindAndGoes)
{
    Open();
    EXPECT_TRUE(board->HasPopShowing());
    EXPECT_EQ(Shown(), 2);
    Run(0.3);
    auto panel = board->MainCanvas()->Find("Panel")->Get<Image>();
    EXPECT_GT(panel->Tint().a, 0.7f);
    EXPECT_LT(panel->Tint().a, 0.86f);
    Run(0.75);
    EXPECT_FALSE(board->HasPopShowing());
    Run(0.5);
    EXPECT_EQ(Shown(), 0);
}

TEST_F(PopupsTest, OneThatIsMissingOpensNothing)
{
    Open("Popups/there is none");
    Run(9);
    // Only the dark background is there. It goes by itself between the 9th and the 11th second.
    EXPECT_EQ(Shown(), 1);
    Run(2);
    EXPECT_EQ(Shown(), 0);
    EXPECT_FALSE(board->HasPopShowing());
    EXPECT_FALSE(popup);
}

TEST_F(PopupsTest, AllCloseAtOnceWhateverHasBecomeOfThem)
{
    Open();
    Open();
    // One popup goes without the board being told, and closing them all has to cope with that.
    popup->Owner().Destroy();
    Open();
    board->CloseAllPopup(true);
    EXPECT_EQ(Shown(), 0);
    EXPECT_FALSE(board->HasPopShowing());
}

} // namespace MatchGame::Tests

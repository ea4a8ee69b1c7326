/*
 * Plays the race through its screens, from the cell on the home page to the board, the win screen
 * and the counter that the coins reach. Begin brings the player home with a race at a given stage;
 * the tests then tap or click elements by their paths and let time run in between. Callbacks and
 * coin events are appended to one string, so their order can be checked. The player's model has
 * the coins as soon as the win screen is open, well before the counter shows them, which is why
 * the two are compared separately.
 */
#include "engine/core/frame.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

// A player at home, at level 60, who knows the race already
struct CoinRushScreensTest : GameTest
{
    static constexpr auto board = UIFormType::CoinRushDialog, winScreen = UIFormType::CoinRushWinDialog;

    void Begin(int stage, std::string_view guide = "1")
    {
        // Both values are stored before StartAtHome so that the game starts with them. The stages
        // are added behind the page's back, which is why the cell has to be told to update. The
        // listener comes last and hears only the coin events of the test itself.
        Preferences::SetInt("next_level", 60);
        Preferences::SetText("shown_coin_rush_guide", guide);
        StartAtHome();
        Race().StartCoinRush();
        for (int i = 0; i < stage; ++i) Race().AddLevel();
        Element("MainPageUI/coinRushCell")->Get<CoinRushCell>()->UpdateUI(); // as when the player comes home
        EventManager::Instance().AddEventListener(Constant::Event::UserDataCoinChangeNotify,
                                                  Bind(this, [this] { heard += "coins "; }));
    }
    static CoinRushManager& Race() { return CoinRushManager::Instance(); }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    static std::string TextOf(std::string_view path) { return Element(path)->GetBelow<Text>()->GetText(); }
    Action<> Hear(std::string_view what)
    {
        return Bind(this, [this, word = std::string(what)] { heard += word + " "; });
    }

    std::string heard;
};

// At 15:00 the race is closed and home has no cell for it. One second after local midnight it is
// open, though the test itself never calls EnableCoinRushAct.
TEST_F(CoinRushScreensTest, TheFirstWinStreakOpensTheRaceForTheNextDay)
{
    Preferences::SetInt("next_level", 47);
    Preferences::SetInt("coin_rush_direct_enable", 0);
    wallClock.utc = DateTime::Of(2024, 5, 14, 13, 0); // 15:00
    StartAtHome();
    EXPECT_FALSE(Element("MainPageUI/coinRushCell"));
    EXPECT_FALSE(Race().Enable());
    wallClock.utc = DateTime::Of(2024, 5, 14, 22, 0, 1);
    EXPECT_TRUE(Race().Enable());
}

TEST_F(CoinRushScreensTest, TheSeventhWinLeadsToTheCoins)
{
    Begin(7);
    int coins = Coins();
    ASSERT_TRUE(Race().CheckShowDialog(true, Hear("closed")));
    RunUntil([] { return IsOpen(board); });
    Run(1);
    Element("CoinRushDialog/tips")->Get<Button>()->Click(); // to read the rules
    // Reading the rules doesn't hold up the board: the win screen follows between 2.4 and 2.55
    // seconds after the board has opened.
    Run(1.4);
    EXPECT_FALSE(IsOpen(winScreen));
    Run(0.15);
    EXPECT_TRUE(IsOpen(winScreen));
    // At most 22 players are left after seven stages, so the share is at least 10000 / 22 = 454.
    EXPECT_GE(Coins() - coins, 454);
    int paid = Coins();

    // The button ignores a click that comes about 1.2 seconds after the screen has opened and
    // accepts one 0.3 seconds later. Taking the coins also closes the board and the rules.
    Run(1.2);
    Element("CoinRushWinDialog/share/take")->Get<Button>()->Click();
    EXPECT_TRUE(IsOpen(winScreen));
    Run(0.3);
    Tap("CoinRushWinDialog/share/take");
    EXPECT_FALSE(IsOpen(winScreen));
    EXPECT_FALSE(IsOpen(board));
    EXPECT_FALSE(IsOpen(UIFormType::CoinRushTipDialog));
    EXPECT_EQ(heard, "closed ");
    // The counter starts from the old amount although the model already holds the new one. It has
    // caught up by the time the coin event is heard, and a second later it is gone.
    EXPECT_EQ(TextOf("TrailPlayUI/coins/number"), std::to_string(coins));
    RunUntil(Bind(this, [this] { return heard == "closed coins "; }), 3);
    EXPECT_EQ(TextOf("TrailPlayUI/coins/number"), std::to_string(paid));
    Run(1);
    EXPECT_FALSE(Element("TrailPlayUI/coins"));
    EXPECT_EQ(Coins(), paid);
}

// A player who doesn't watch the coins fly, or whose game ends meanwhile, gets them all the same.
TEST_F(CoinRushScreensTest, AWonRacePaysHoweverItsBoardIsLeft)
{
    // Closing the board after half a second cuts its show short and brings up the win screen at
    // once, already paid. Neither the rest of the animation nor another click on the board's own
    // button may then close the board or report it as closed, because the win screen now leads on.
    Begin(7);
    int coins = Coins();
    Race().CheckShowDialog(true, Hear("closed"));
    Run(0.5);
    Tap("CoinRushDialog/closeButton");
    Run(0.1);
    EXPECT_TRUE(IsOpen(winScreen));
    EXPECT_GT(Coins(), coins);
    Run(3); // the board's animation goes on under the dialog
    Element("CoinRushDialog/closeButton")->Get<Button>()->Click();
    EXPECT_TRUE(IsOpen(board));
    EXPECT_EQ(heard, "");
}

TEST_F(CoinRushScreensTest, HomeLeadsToTheCoinsThatWait)
{
    Begin(7);
    // A won race replaces the countdown pill in the cell with a green dot, and the payment brings
    // the pill back. Opened from here, the board gives way to the win screen within 1.2 seconds,
    // sooner than after a won level.
    EXPECT_TRUE(Element("MainPageUI/coinRushCell/greenDot"));
    EXPECT_FALSE(Element("MainPageUI/coinRushCell/pill"));
    Tap("MainPageUI/coinRushCell");
    Run(1.2);
    EXPECT_TRUE(IsOpen(winScreen));
    EXPECT_FALSE(Element("MainPageUI/coinRushCell/greenDot"));
    EXPECT_TRUE(Element("MainPageUI/coinRushCell/pill"));
}

// In the day's last second, the countdown is at nought. The new day's one starts with the next look at the clock,
// without jumping to catch up.
TEST_F(CoinRushScreensTest, ANewDayIsCountedEvenly)
{
    Begin(0);
    // Losing and regaining the focus makes the game look at the clock, so the jump in time is
    // noticed at a chosen moment.
    auto look = [this](DateTime now) {
        wallClock.utc = now;
        Frame::Focus(false);
        Frame::Focus(true);
    };
    look(DateTime::Of(2024, 5, 14, 21, 59, 59));
    Run(10);
    look(DateTime::Of(2024, 5, 14, 22, 0, 0));
    // At local midnight 86399 seconds are left, shown as 23:59:59, and three seconds later it must
    // say 23:59:56. The ten seconds spent at nought are not taken off the new day.
    Run(3.1);
    EXPECT_EQ(TextOf("MainPageUI/coinRushCell/pill"), "23:59:56");
}

TEST_F(CoinRushScreensTest, AWonLevelIsShownInNumbers)
{
    // The board begins with the stage before the win, 1/7, and its animation leads to 2/7. The
    // mask that lets a tap go on is still missing after 3.9 seconds, so the move can't be tapped
    // away before its end.
    Begin(2);
    Race().CheckShowDialog(true, Hear("closed"));
    Run(0.6);
    EXPECT_EQ(TextOf("CoinRushDialog/txtLevel"), "1/7");
    Run(3.3);
    EXPECT_FALSE(Element("CoinRushDialog/continueMask"));
    Run(0.5);
    EXPECT_EQ(TextOf("CoinRushDialog/txtLevel"), "2/7");
    EXPECT_FALSE(Element("CoinRushDialog/platforms/1")); // it has melted
    Tap("CoinRushDialog/continueMask");
    EXPECT_FALSE(IsOpen(board));
    EXPECT_EQ(heard, "closed ");
}

TEST_F(CoinRushScreensTest, ALostLevelGoesOnOnce)
{
    // At each stage from 0 to 6 the board for a lost level makes a single callback and leaves the
    // race running; otherwise AddLevel would do nothing and the next round would get no board. The
    // coins stay the same because no win screen is opened.
    Begin(0);
    int coins = Coins();
    for (int stage = 0; stage < 7; ++stage) {
        heard.clear();
        Race().CheckFailShowDialog(Hear("lost"));
        Run(2);
        Tap("CoinRushDialog/continueMask");
        Run(0.1);
        EXPECT_FALSE(IsOpen(board));
        EXPECT_EQ(heard, "lost ") << stage;
        Race().AddLevel();
    }
    EXPECT_EQ(Coins(), coins);
}

TEST_F(CoinRushScreensTest, ARaceStartsAtHome)
{
    // Begin has started a race, which ClearLevel drops again. It isn't counted among the day's
    // three, so the start dialog still says 3/3.
    Begin(0, "0");
    Race().ClearLevel();
    Element("MainPageUI/coinRushCell")->Get<CoinRushCell>()->UpdateUI();
    EXPECT_TRUE(Element("MainPageUI/coinRushCell/dot"));
    Tap("MainPageUI/coinRushCell");
    Run(0.5);
    EXPECT_EQ(TextOf("CoinRushStartDialog/TxtRemainCount"), "3/3");
    Tap("CoinRushStartDialog/StartButton");
    EXPECT_TRUE(Race().HasStart());
    Run(3);
    EXPECT_EQ(TextOf("CoinRushMatchDialog/head/number"), "100/100");
    Tap("CoinRushMatchDialog/CloseButton");
    Run(0.6);
    EXPECT_EQ(TextOf("CoinRushDialog/txtPlayer"), "100/100");

    // The first time, three bubbles say what it is.
    for (int bubble = 0; bubble < 3; ++bubble) {
        EXPECT_TRUE(Element("CoinRushDialog/bubbleTips"));
        // A click on the mask leads to the next bubble, and the third one removes the mask. The
        // guide is then remembered, so the board opens without bubbles the next time.
        Element("CoinRushDialog/mask")->Get<Button>()->Click();
    }
    EXPECT_FALSE(Element("CoinRushDialog/mask"));
    Tap("CoinRushDialog/closeButton");
    EXPECT_FALSE(IsOpen(board));
    Tap("MainPageUI/coinRushCell");
    Run(0.2);
    EXPECT_TRUE(IsOpen(board));
    EXPECT_FALSE(Element("CoinRushDialog/bubbleTips"));
}

} // namespace
} // namespace NerioGame

/*
 * Follows the offer for new players from its countdown to its purchase, withdrawal or return after
 * a restart. The manager keeps the time and opens the dialog, while the button on the main page
 * shows that an offer runs. Tests that restart the game use a store in a folder of their own and
 * flush it first, because the new game knows only what was saved. The others call the manager
 * directly and look at what is open.
 */
#include "device/desktop/desktop_store.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_shop.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using device::DesktopStore;
using device::PurchaseStatus;

struct NewPlayerGiftTest : GameTest
{
    static NewPlayerGiftManager& Gift() { return NewPlayerGiftManager::Instance(); }
    static bool HasButton() { return bool(Element("MainPageUI/newPlayerGiftEntrance")); }
};

TEST_F(NewPlayerGiftTest, TellsItsTimeOnceASecond)
{
    std::vector<int> told;
    Gift().OnCountDown.Add(Bind(this, [&told](float left) { told.push_back(static_cast<int>(left)); }));
    Gift().StartCountDown();
    Run(2.5);
    // Two days are 172,800 seconds. The cast cuts off fractions, so the listener's list holds
    // whole seconds, each one less than the last.
    EXPECT_EQ(told, std::vector({172'800, 172'799, 172'798, 172'797}));
}

TEST_F(NewPlayerGiftTest, IsOfferedOnceForTwoDaysAndGoesOnAfterAStart)
{
    TestFolder folder;
    Preferences::Open(folder / "player");
    StartAtHome();
    EXPECT_FALSE(HasButton());
    Gift().ShowPopupAndStartCountDown();
    // The offer counts as shown as soon as it begins, while the dialog itself comes later.
    EXPECT_TRUE(NewPlayerGiftManager::HasShownNewPlayerGiftEntrance());
    Run(0.4);
    EXPECT_FALSE(IsOpen(UIFormType::NewPlayerGiftDialog));
    Run(20);
    EXPECT_TRUE(IsOpen(UIFormType::NewPlayerGiftDialog));
    Tap("NewPlayerGiftDialog/closeButton");
    Run(1);
    Tap("MainPageUI/newPlayerGiftEntrance");
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::NewPlayerGiftDialog));

    Preferences::FlushAndWait();
    // An hour passes on the clock while the game is closed, and the offer must lose it too.
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(3600);
    Restart(folder / "player");
    StartAtHome();
    // Besides that hour, some twenty seconds were played before the restart. The leeway of 20
    // covers what the waits and the start really took.
    EXPECT_NEAR(Gift().CurrentCd(), 172'800 - 3620, 20);
    EXPECT_TRUE(HasButton());
}

TEST_F(NewPlayerGiftTest, WaitsForTheCurtainThatCoversTheWayHome)
{
    StartAtHome();
    SceneTransition::Instance().PerformTransition("", 0, {});
    Gift().ShowPopupAndStartCountDown();
    // The curtain is still under way at this point, so the dialog has to hold back until it is
    // gone and not merely wait a fixed time.
    Run(0.6);
    EXPECT_TRUE(SceneTransition::Instance().IsUnderWay());
    EXPECT_FALSE(IsOpen(UIFormType::NewPlayerGiftDialog));
    RunUntil([] { return !SceneTransition::Instance().IsUnderWay(); });
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::NewPlayerGiftDialog));
}

TEST_F(NewPlayerGiftTest, IsThereAfterAGameThatEndsBeforeItShows)
{
    TestFolder folder;
    Preferences::Open(folder / "player");
    StartAtHome();
    Gift().ShowPopupAndStartCountDown();
    // The game ends before the dialog could open. The countdown must have been stored when it
    // began, or the button would be missing after the start.
    Preferences::FlushAndWait();
    Restart(folder / "player");
    StartAtHome();
    EXPECT_TRUE(HasButton());
}

TEST_F(NewPlayerGiftTest, BoughtItIsGoneForGood)
{
    TestFolder folder;
    Preferences::Open(folder / "player");
    StartAtHome();
    Gift().StartCountDown();
    Gift().ShowPopup(1);
    Run(1);
    // The refusal comes first. The check at the top of the second pass shows that it left the
    // dialog open for another try.
    for (auto answer : {PurchaseStatus::Cancelled, PurchaseStatus::Bought}) {
        EXPECT_TRUE(IsOpen(UIFormType::NewPlayerGiftDialog));
        DesktopStore::Current().answers.Add(answer);
        Tap("NewPlayerGiftDialog/buy");
        Run(0.5);
    }
    EXPECT_FALSE(IsOpen(UIFormType::NewPlayerGiftDialog));
    EXPECT_FALSE(HasButton());
    EXPECT_EQ(ProxyManager::userProxy()->Model().DiamondCount, 3000);
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, 100 + 1100);

    Preferences::FlushAndWait();
    Restart(folder / "player");
    StartAtHome();
    // The purchase itself must be saved, or the old countdown would bring the offer back after the
    // restart.
    EXPECT_LE(Gift().CurrentCd(), 0);
}

TEST_F(NewPlayerGiftTest, AWithdrawnOfferStaysAway)
{
    Gift().StartCountDown();
    Gift().Kill();
    // A withdrawn offer reports -1 rather than the time that was left.
    EXPECT_EQ(Gift().CurrentCd(), -1);
    Run(1);
    // A new manager that reads its state again must also find the offer withdrawn, and must not
    // begin another two days.
    NewPlayerGiftManager::DestoryInstance();
    Gift().Init();
    EXPECT_EQ(Gift().CurrentCd(), -1);
}

TEST_F(NewPlayerGiftTest, ShowsWhatIsInThePack)
{
    StartAtHome();
    Gift().StartCountDown();
    // Each entry is a kind and an amount. Kind 3 fills the coins, 4 to 6 are shown as counts, and
    // 101 is given in seconds, so 1800 becomes 30min. No entry gives diamonds, so their part stays
    // hidden.
    ShopManager::Instance().GetNewPlayerGiftRow()->Reward = "3:1200,4:1,5:2,101:1800,6:3";
    Gift().ShowPopup(1);
    Run(1);
    auto textsIn = [](std::string_view holder) {
        std::string texts;
        for (Object* cell : Element(holder)->Children()) texts += cell->Find("Text")->Get<Text>()->GetText() + " ";
        return texts;
    };
    // A row takes two cells, so the third booster moves to the row below.
    EXPECT_EQ(textsIn("NewPlayerGiftDialog/BottomBoosterContent/Vertical/horizon1"), "x1 x2 ");
    EXPECT_EQ(textsIn("NewPlayerGiftDialog/BottomBoosterContent/Vertical/horizon2"), "x3 ");
    EXPECT_EQ(textsIn("NewPlayerGiftDialog/BoardBoosterAndLiveContent/Vertical/horizon1"), "30min ");
    EXPECT_EQ(Element("NewPlayerGiftDialog/coins/number")->Get<Text>()->GetText(), "1,200");
    EXPECT_FALSE(Element("NewPlayerGiftDialog/diamonds"));
}

TEST_F(NewPlayerGiftTest, ItsDialogGoesWithTheOfferAndDoesntComeAfterIt)
{
    StartAtHome();
    Gift().StartCountDown();
    // The first pass opens the dialog and withdraws the offer under it. The second asks for the
    // dialog when there is no offer left.
    for (bool isOffered : {true, false}) {
        Gift().ShowPopup(1);
        Run(1);
        EXPECT_EQ(IsOpen(UIFormType::NewPlayerGiftDialog), isOffered);
        Gift().Kill();
        // No time runs between the two lines, so Kill has to close the dialog at once.
        EXPECT_FALSE(IsOpen(UIFormType::NewPlayerGiftDialog));
    }
}

TEST_F(NewPlayerGiftTest, WithoutAPackThereIsNoDialog)
{
    StartAtHome();
    Gift().StartCountDown();
    // The countdown runs, but with this type the row no longer serves as the pack, and asking for
    // the dialog must open nothing.
    ShopManager::Instance().GetNewPlayerGiftRow()->Type = 99;
    Gift().ShowPopup(1);
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::NewPlayerGiftDialog));
}

} // namespace
} // namespace NerioGame

/*
 * Drives the whole game from the home page through levels and their dialogs, and checks what the
 * player owns afterwards. Tests begin with StartAtHome or StartInLevel, and RunOutOfMoves brings a
 * running level to the offer of more moves. The level and the dialogs can be used only once the
 * matching RunUntil has returned, so the waits can't be left out. The extra Run calls give dialogs
 * and counters time before a button is tapped or a number is read.
 */
#include "device/desktop/desktop_adverts.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/dialogs/lost/match_game_add_step_dialog.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;
using Status = LevelSuccessDialog::Status;

// The whole game with its first level
struct AroundLevelsTest : GameTest
{
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }

    void StartInLevel()
    {
        StartAtHome();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        // The instance is tested first because Level() dereferences it, and it may be null until
        // the scene is there.
        RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
    }
    // Loses the level without playing it: the limit is set to zero with the matches marked as
    // handled, and CheckEndGame then has to bring up the offer. The reference is good only as long
    // as that dialog exists.
    MatchGameAddStepDialog& RunOutOfMoves()
    {
        Level().hasHandleMatches = true;
        Level().currentLimit = 0;
        Level().CheckEndGame();
        RunUntil([] { return IsOpen(UIFormType::MatchGameAddStepDialog); });
        Run(1);
        return *UIExtension::Get<MatchGameAddStepDialog>(UIFormType::MatchGameAddStepDialog);
    }
    static std::string Boosters(MatchGameAddStepDialog& dialog)
    {
        std::string names;
        // Active children are read in their order and each name gets a space after it, so the
        // expected strings end with a space too.
        for (Object* booster : dialog.Find("panel/addStepContent/objRewardBooster")->Children()) {
            if (booster->IsActive()) names += std::string(booster->Get<Image>()->GetSprite()->name) + " ";
        }
        return names;
    }
};

// The game is killed once as soon as the dialog shows the win, and once when the diamonds have just been multiplied.
TEST_F(AroundLevelsTest, AWinInWhichTheGameIsKilledIsPaidAtTheNextStart)
{
    TestFolder folder;
    for (bool hasChosen : {false, true}) {
        // Each round has a store of its own, so the second starts as a new player and must again
        // arrive at level 2 with 300 coins.
        std::string store = folder / (hasChosen ? "second" : "first");
        Restart(store);
        StartInLevel();
        Level().GoalsCompleteDone();
        RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
        auto dialog = UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
        if (hasChosen) {
            RunUntil(Bind(this, [dialog] { return dialog->CurrentStatus() == Status::Spin; }));
            dialog->ClickDoubleBtn();
        }
        // One step is all the game gets before it starts again on the same store, so the rewards
        // can come only from what was saved by then.
        Step();
        Restart(store);
        StartAtHome();
        EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 2);
        EXPECT_EQ(Player().CoinCount, 300);
        // Coins and the new level are due in both rounds, but diamonds only if the wheel was used
        // before the end.
        EXPECT_EQ(Player().DiamondCount > 0, hasChosen);
        EXPECT_EQ(Player().LiveCount, 5);
    }
}

TEST_F(AroundLevelsTest, WhoHasWonIsNotAskedWhetherToLeave)
{
    StartInLevel();
    // The question is opened before the win. No time passes between the win and the check, so the
    // win itself has to close it.
    Level().OnBackButtonClick();
    RunUntil([] { return IsOpen(UIFormType::QuitGameDialog); });
    Level().GoalsCompleteDone();
    EXPECT_FALSE(IsOpen(UIFormType::QuitGameDialog));
}

// From home through a level and back
TEST_F(AroundLevelsTest, PlayLeadsIntoTheLevelAndAWinHomeAgain)
{
    StartAtHome();
    EXPECT_EQ(Element("MainPageUI/3MatchBtn/number")->Get<Text>()->GetText(), "1");
    Tap("MainPageUI/3MatchBtn");
    RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
    Run(0.5);
    Tap("LevelGoalDialog/Panel/Button");
    RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
    Run(2); // the cover lifts

    Level().GoalsCompleteDone();
    RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
    auto dialog = UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
    // The wait also ends if the exits show without a wheel, so it doesn't depend on a status that
    // may not come.
    RunUntil(Bind(this, [dialog] { return dialog->HasExits() || dialog->CurrentStatus() == Status::Spin; }));
    dialog->ClickDoubleBtn(); // free on the first level
    RunUntil(Bind(this, [dialog] { return dialog->HasExits(); }));
    Tap("LevelSuccessDialogExp/TapToReturnArea");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    Run(2);
    EXPECT_EQ(Player().CoinCount, 300);
    EXPECT_GT(Player().DiamondCount, 0);
    EXPECT_EQ(Player().LiveCount, 5);
    EXPECT_EQ(Element("MainPageUI/3MatchBtn/number")->Get<Text>()->GetText(), "2");
}

TEST_F(AroundLevelsTest, WithoutLivesThePlayerWaitsForOne)
{
    StartAtHome();
    // The player starts with five lives, so none is left and the button leads to the refill dialog
    // instead of the goals.
    ProxyManager::userProxy()->AddLive(-5);
    Tap("MainPageUI/3MatchBtn");
    RunUntil([] { return IsOpen(UIFormType::RefillLiveDialog); });
    Run(0.5);
    // The play button can't be found as long as there is no life. The one added below makes it
    // appear in the dialog that is already open.
    EXPECT_FALSE(Element("RefillLiveDialog/playButton"));
    ProxyManager::userProxy()->AddLive(1);
    Tap("RefillLiveDialog/playButton");
    RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
}

TEST_F(AroundLevelsTest, WhoLosesTheLastLifeWaitsOrGoesHome)
{
    StartInLevel();
    // Two rounds in the same level: in the first a life arrives and play goes on, in the second
    // the player closes the dialog and ends up at home. Both losses count, which gives the
    // FailTime of 2 at the end.
    for (bool waits : {true, false}) {
        Player().LiveCount = 1;
        RunOutOfMoves();
        Tap("MatchGameAddStepDialog/closeButton");
        RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
        Run(0.5);
        Tap("LevelGoalDialog/Panel/playAgain");
        RunUntil([] { return IsOpen(UIFormType::RefillLiveDialog); });
        Run(0.5);
        EXPECT_EQ(Player().LiveCount, 0);
        // The next play must not have begun while the refill dialog is still open.
        EXPECT_TRUE(Level().CheckProcedure(GameProcedure::NoStart));
        if (waits) ProxyManager::userProxy()->AddLive(1);
        Tap(waits ? "RefillLiveDialog/playButton" : "RefillLiveDialog/closeButton");
        if (waits) RunUntil([] { return Level().CheckProcedure(GameProcedure::Playing); });
    }
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 2);
}

TEST_F(AroundLevelsTest, EachPurchaseOfMovesInAPlayBringsTheNextOffer)
{
    struct Offer
    {
        int price;
        std::string_view boosters;
    };
    StartInLevel();
    Player().DiamondCount = 9000;
    int moves = 0;
    // The offers follow one another within one play, so their order matters. Three at 900 and two
    // at 3000 make 8700 diamonds, which the 9000 from above just cover.
    for (const Offer& offer : {Offer{900, ""},
                               {900, "Board/rocket-v Board/rocket-h "},
                               {900, "Board/rocket-v Board/bomb "},
                               {3000, "Board/bomb Board/colour-bomb "},
                               {3000, "Board/colour-bomb Board/colour-bomb "}}) {
        // Read again in each round, so that the difference below is the price of this purchase
        // alone.
        int diamonds = Player().DiamondCount;
        auto& dialog = RunOutOfMoves();
        EXPECT_EQ(Boosters(dialog), offer.boosters);
        Tap("MatchGameAddStepDialog/price");
        RunUntil([] { return Level().CheckProcedure(GameProcedure::Playing) && Level().currentLimit > 0; });
        Run(1); // they are counted up
        EXPECT_EQ(diamonds - Player().DiamondCount, offer.price);
        // The limit was zero before the purchase, so it now holds just the moves bought: five
        // purchases of 5 make 25.
        moves += Level().currentLimit;
    }
    EXPECT_EQ(moves, 25);
    EXPECT_EQ(Player().AddStepCount, 5);
    EXPECT_EQ(LevelPlayStats::Current().diamondsSpent, 8700);
}

// A player without enough diamonds may do so three times in a level.
TEST_F(AroundLevelsTest, AnAdvertThatWasWatchedToItsEndGivesFiveMoves)
{
    using device::AdvertEnd;
    StartInLevel();
    Player().DiamondCount = 0;
    // The first advert is skipped, so round 0 needs two taps: after the first the limit is still
    // 0, and the second, with a rewarded advert, brings the moves.
    device::DesktopAdverts::Current().ends.Add(AdvertEnd::Skipped, 1);
    for (int films = 0; films < 3; ++films) {
        RunOutOfMoves();
        RunUntil([] { return static_cast<bool>(Element("MatchGameAddStepDialog/adBubble")); });
        Run(1);
        if (films == 0) {
            Tap("MatchGameAddStepDialog/adBubble");
            Run(3);
            EXPECT_EQ(Level().currentLimit, 0);
        }
        device::DesktopAdverts::Current().ends.Add(AdvertEnd::Rewarded, 1);
        Tap("MatchGameAddStepDialog/adBubble");
        RunUntil([] { return Level().CheckProcedure(GameProcedure::Playing) && Level().currentLimit > 0; });
        Run(2);
        EXPECT_EQ(Level().currentLimit, 5);
    }
    // Three adverts were rewarded, so the fourth loss offers none. The skipped one didn't count,
    // or the third round would have had no bubble.
    RunOutOfMoves();
    Run(2);
    EXPECT_FALSE(Element("MatchGameAddStepDialog/adBubble"));
    EXPECT_EQ(Player().DiamondCount, 0);
}

TEST_F(AroundLevelsTest, WhoLacksMovesSeesWhatIsMissingAndWhatTheyCost)
{
    StartInLevel(); // the level has three goals
    // 99 red ones are more than enough, so that goal is left out of the list. Of the blue ones 13
    // are there and 7 missing, and the untouched third goal shows its full 20.
    Level().gameState.collectedCandies[MatchGame::Common::CandyColor::Red] = 99;
    Level().gameState.collectedCandies[MatchGame::Common::CandyColor::Blue] = 13;
    Level().gameUi->UpdateGoals(Level().gameState);
    // After two failures the offer is 7 moves instead of 5, which the text checked at the end
    // relies on.
    PuzzleMatchManager::SetCurrentLevelFailTime(2);
    auto& dialog = RunOutOfMoves();
    std::string missing;
    for (Text* number : dialog.Find("panel/missingGoals")->GetAllBelow<Text>()) missing += number->GetText() + " ";
    EXPECT_EQ(missing, "20 7 ");

    PuzzleMatchManager::SetCurrentLevel(ConsecutiveSuccessManager::firstLevel);
    // With wins in a row at stake, the tap on the close button doesn't close the dialog: its texts
    // are still read afterwards, and the missing goals have given way.
    ConsecutiveSuccessManager::Instance().AddSuccessCount(2);
    Tap("MatchGameAddStepDialog/closeButton");
    EXPECT_EQ(Element("MatchGameAddStepDialog/txtBought")->Get<Text>()->GetText(),
              "+7 moves"); // two are still on their way
    EXPECT_FALSE(Element("MatchGameAddStepDialog/missingGoals"));
}

TEST_F(AroundLevelsTest, ARaceGetsAllOfItsTimeAgain)
{
    StartInLevel();
    PuzzleMatchManager::SetCurrentLevelFailTime(2);
    // Both values are changed in the running level before it is lost. The offer is then the whole
    // limit of 60, and not the 7 that two failures bring in a level with moves.
    Level().level->limitType = MatchGame::Common::LimitType::Time;
    Level().level->limit = 60;
    RunOutOfMoves();
    EXPECT_EQ(Element("MatchGameAddStepDialog/txtAddStepCount")->Get<Text>()->GetText(), "+60");
}

TEST_F(AroundLevelsTest, TwoQuickTapsBuyOnce)
{
    StartInLevel();
    // This pays for exactly one purchase. The second tap on the price and the tap on the close
    // button must have no effect, or the balance, the moves or the running level would not come
    // out as checked below.
    Player().DiamondCount = 900;
    PuzzleMatchManager::SetCurrentLevelFailTime(2);
    RunOutOfMoves();
    Run(1);
    EXPECT_EQ(Element("MatchGameAddStepDialog/txtAddStepCount")->Get<Text>()->GetText(), "+7");
    for (auto* button : {"price", "price", "closeButton"}) Tap(Format("MatchGameAddStepDialog/{0}", button));
    RunUntil([] { return Level().CheckProcedure(GameProcedure::Playing) && Level().currentLimit > 0; });
    Run(2);
    EXPECT_EQ(Player().DiamondCount, 0);
    EXPECT_EQ(Level().currentLimit, 7);
    // The two failures set above are forgotten with the purchase.
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
}

TEST_F(AroundLevelsTest, WhoIsShortOfDiamondsPaysAfterTheShop)
{
    StartInLevel();
    Player().DiamondCount = 899;
    auto& dialog = RunOutOfMoves();
    // One diamond is missing for the price of 900. In the first round none is bought, so 899 stay
    // and the offer remains open. In the second, 899 + 1 - 900 leaves 0, and the dialog closes
    // without another tap on the price.
    for (int bought : {0, 1}) {
        dialog.ClickDiamondGet();
        dialog.ClickDiamondGet();
        RunUntil([] { return IsOpen(UIFormType::ShopDialog); });
        ProxyManager::userProxy()->AddDiamond(bought, true);
        UIExtension::CloseUIForm(UIFormType::ShopDialog);
        Run(3);
        EXPECT_EQ(IsOpen(UIFormType::MatchGameAddStepDialog), bought == 0);
        EXPECT_EQ(Player().DiamondCount, bought == 0 ? 899 : 0);
    }
    RunUntil([] { return Level().currentLimit == 5; });
}

} // namespace
} // namespace NerioGame

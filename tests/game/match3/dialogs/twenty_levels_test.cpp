/*
 * Plays the game through its own screens, with a simulated player who looks at what is open every
 * half second and reacts. Act picks one reaction per look and leaves the longer ones to helpers.
 * These read the amounts off a dialog into coins and diamonds before pressing the button that
 * takes them, and the last test compares the sums with the user model. The counters plays, offers
 * and adverts choose reactions by remainder, so a run varies without being random.
 */
#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_remote_config.h"
#include "engine/core/input.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using namespace engine;
using device::AdvertEnd;
using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;
using Status = LevelSuccessDialog::Status;
using enum UIFormType;

// A player who taps everything twice, whose adverts end in every possible way, and who loses now and then. The test
// adds up what the dialogs promise, and compares it with what the player gets.
struct TwentyLevelsTest : GameTest
{
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }

    // Form and element are looked up again before each tap, since the first tap may close the
    // dialog. A closed form, an unknown path or an inactive element is passed over, so callers can
    // try buttons that may not be there.
    void PressTwice(UIFormType form, std::string_view path)
    {
        for (int taps = 0; taps < 2; ++taps) {
            auto dialog = UIExtension::GetUIForm(form);
            auto element = dialog ? dialog->Find(path) : nullptr;
            if (element && element->IsActive()) TapAt(MiddleOf(*element));
        }
    }
    // Needs an open form and an existing path, as neither is checked. An inactive element counts
    // as 0, and "+50" reads as 50.
    int NumberOn(UIFormType form, std::string_view path)
    {
        auto element = UIExtension::GetUIForm(form)->Find(path);
        if (!element->IsActive()) return 0;
        std::string text = element->GetBelow<Text>()->GetText();
        return std::atoi(text.c_str() + (text.starts_with('+') ? 1 : 0));
    }

    // One look at the screen, and what this player does then
    void Act()
    {
        // The first match wins, so the order decides when several forms are open: a shop is closed
        // before an offer is answered.
        if (IsOpen(LoadingUI) || !Input::takesPresses()) return;
        if (IsOpen(FirstHardLevelTipDialog)) return PressTwice(FirstHardLevelTipDialog, "tapToContinue");
        if (IsOpen(LuckyChestBoxDialog)) return EmptyChest();
        if (IsOpen(RefillLiveDialog)) return WaitForALife();
        if (IsOpen(ShopDialog)) return PressTwice(ShopDialog, "panel/closeButton");
        if (IsOpen(CommonRewardsDialog)) return PressTwice(CommonRewardsDialog, "panel/button");
        if (IsOpen(LevelSuccessDialogExp)) return TakeWinnings();
        if (IsOpen(MatchGameAddStepDialog)) return AnswerOffer();
        if (IsOpen(LevelGoalDialog)) {
            PressTwice(LevelGoalDialog, "Panel/Button");
            return PressTwice(LevelGoalDialog, "Panel/PlayAndAdBtnContain/playAgain");
        }
        if (GameEntry::Procedure()->Is<ProcedureDressUpScene>())
            return PressTwice(MainPageUI, "BottomMainArea/3MatchBtn");
        if (MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing)) EndLevel();
    }
    void EmptyChest()
    {
        Run(1);
        PressTwice(LuckyChestBoxDialog, "tapToOpen");
        Run(2);
        coins += NumberOn(LuckyChestBoxDialog, "rewardPanel/freeHeap/txtFree");
        PressTwice(LuckyChestBoxDialog, "bottomBtns/claim");
        Run(3);
    }
    void WaitForALife()
    {
        ProxyManager::userProxy()->AddLive(1);
        PressTwice(RefillLiveDialog, "panel/playButton");
    }
    void EndLevel()
    {
        // Plays 1 and 2 are won with 1 and 2 moves left, play 3 runs out of moves, play 4 is won
        // with 0 left. A level that goes on after an offer comes here again and counts as another
        // play.
        Level().currentLimit = ++plays % 4;
        if (plays % 3 > 0) return Level().GoalsCompleteDone();
        Level().currentLimit = 0;
        Level().hasHandleMatches = true;
        Level().CheckEndGame();
    }
    void AnswerOffer()
    {
        int lives = Player().LiveCount;
        int price = NumberOn(MatchGameAddStepDialog, "panel/price");
        if (price == 0) return; // the dialog is still opening
        // Counted only once a price is shown. The turns go advert, close, pay; a paying turn
        // without enough diamonds closes the dialog instead.
        int way = ++offers % 3;
        if (way == 0 && Player().DiamondCount >= price) {
            PressTwice(MatchGameAddStepDialog, "panel/price");
            diamonds -= price;
            RunUntil([] { return !IsOpen(MatchGameAddStepDialog); });
        } else if (way == 1) {
            EndAdverts();
            PressTwice(MatchGameAddStepDialog, "adBubble");
            Run(4);
        } else {
            PressTwice(MatchGameAddStepDialog, "panel/closeButton");
            // No life is expected to be gone while the dialog is still there; the next look
            // answers it with the next turn.
            if (IsOpen(MatchGameAddStepDialog)) return;
            EXPECT_EQ(Player().LiveCount, lives - 1);
            ++losses;
        }
    }
    void TakeWinnings()
    {
        auto dialog = UIExtension::Get<LevelSuccessDialog>(LevelSuccessDialogExp);
        if (dialog->HasExits()) {
            coins += NumberOn(LevelSuccessDialogExp, "Panel/winnings/coincell");
            diamonds += NumberOn(LevelSuccessDialogExp, "Panel/winnings/diamondcell");
            PressTwice(LevelSuccessDialogExp, plays % 2 ? "ContinueArea/NextButton" : "TapToGetArea");
            PressTwice(LevelSuccessDialogExp, "ContinueArea/TapToReturnArea");
            PressTwice(LevelSuccessDialogExp, "TapToGetArea");
            // Waiting until the dialog is gone keeps the next look from adding the same winnings
            // again.
            RunUntil([] { return !IsOpen(LevelSuccessDialogExp); });
        } else if (dialog->CurrentStatus() == Status::Spin) {
            EndAdverts();
            PressTwice(LevelSuccessDialogExp, "SpinArea/ClickDoubleBtn");
            Run(adverts % 5);
            PressTwice(LevelSuccessDialogExp, "SpinArea/spinNormalBtn");
        } else if (dialog->CurrentStatus() == Status::CoinAd) {
            EndAdverts();
            PressTwice(LevelSuccessDialogExp, "CoinAdBtnArea/CoinAdBtn");
            Run(adverts % 5);
            PressTwice(LevelSuccessDialogExp, "CoinAdBtnArea/CoinNormalBtn");
        }
    }
    void EndAdverts()
    {
        constexpr AdvertEnd ends[] = {AdvertEnd::Rewarded, AdvertEnd::Skipped, AdvertEnd::RewardedAfterClose,
                                      AdvertEnd::ShowFailed};
        auto& publisher = device::DesktopAdverts::Current();
        // Ends that were not used are dropped, so the new one comes next. With remainders of 4 and
        // 3 the pairs repeat only after 12 adverts: the first is Skipped with 1, the third
        // ShowFailed with 0.
        publisher.ends = {};
        ++adverts;
        publisher.ends.Add(ends[adverts % 4], static_cast<float>(adverts % 3));
    }

    int plays = 0, offers = 0, adverts = 0, losses = 0; // counted so far; what the player does next depends on them
    int coins = 100, diamonds = 2000;
};

TEST_F(TwentyLevelsTest, AWrongValueFromTheServerKeepsNobodyInALevel)
{
    device::DesktopRemoteConfig::Current().served = {{"KRecordRegionFiltering", "[]"}};
    ExpectError("KRecordRegionFiltering");
    Preferences::SetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide, 1);
    StartAtHome();
    for (int looks = 0; PuzzleMatchManager::CurrentLevel() <= 3 && looks < 500; ++looks) {
        Act();
        Run(0.5);
    }
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 4);
}

TEST_F(TwentyLevelsTest, EveryCoinIsRight)
{
    Preferences::SetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide, 1);
    StartAtHome();
    Player().DiamondCount = diamonds;
    for (int looks = 0; PuzzleMatchManager::CurrentLevel() <= 20 && looks < 5000; ++looks) {
        Act();
        Run(0.5);
    }
    // The loop stops as soon as the level number passes 20, before anyone takes the winnings of
    // that last win. They are in neither tally, so the comparison holds only if the player has not
    // received them yet.
    RunUntil([] { return IsOpen(LevelSuccessDialogExp); });
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 21);
    EXPECT_GT(losses, 0);
    EXPECT_EQ(Player().CoinCount, coins);
    EXPECT_EQ(Player().DiamondCount, diamonds);
}

} // namespace
} // namespace NerioGame

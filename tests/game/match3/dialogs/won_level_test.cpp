/*
 * Checks that a won level pays the piggy bank, the season, the heart collection and the player
 * exactly once, wherever the game is cut off. Each round starts from an empty store, wins level
 * 42, stops at one of four moments and restarts on the same store. Possessions puts all balances
 * into one string, so a missing or doubled share shows up in a single comparison.
 */
#include "engine/core/clock.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;

// The whole game at level 42, while hearts are collected. Six of them bring the first gift, 50 coins.
struct WonLevelTest : GameTest
{
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }
    static Ref<LevelSuccessDialog> Winnings()
    {
        return UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
    }
    static std::string Possessions()
    {
        auto& savings = PiggyBankManager::Instance().Data();
        auto& hearts = TileCollectManager::Instance();
        return Format("{0}+{1} saved, {2} crowns, {3} hearts for gift {4}, {5} coins", savings.coins, savings.diamonds,
                      Season().CurrentCrown(), hearts.LevelNum(), hearts.GetCurrentStep(),
                      ProxyManager::userProxy()->Model().CoinCount);
    }

    void StartInLevel()
    {
        // Stored before the game starts, so that it finds an event that opened a minute ago with
        // four hearts already collected.
        TileCollectData data{.phase = 1, .collectNum = 4, .openTime = WallClock::UnixSeconds() - 60, .stepNum = 4};
        Preferences::SetText("TileCollectKEY", WriteJson(data));
        Preferences::SetInt("next_level", 42);
        StartAtHome();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
    }
    void PlayDialogToItsEnd()
    {
        // Needs the dialog to be open, as Winnings() is used unchecked. The condition also acts:
        // on each check it declines the spin and closes a rewards dialog, until the exits appear.
        RunUntil([] {
            if (Winnings()->CurrentStatus() == LevelSuccessDialog::Status::Spin) Winnings()->ClickNormalBtn();
            UIExtension::CloseUIForm(UIFormType::CommonRewardsDialog);
            return Winnings()->HasExits();
        });
    }
};

TEST_F(WonLevelTest, EventsHaveTheirShareOnceWheneverTheGameEnds)
{
    enum End
    {
        WithTheLastMove,
        InTheDialog,
        AtItsEnd,
        AfterNext
    };
    TestFolder folder;
    // The order of the enum matters: each later end also runs the steps of those before it.
    for (End end : {WithTheLastMove, InTheDialog, AtItsEnd, AfterNext}) {
        std::string store = folder / std::to_string(end);
        Restart(store);
        StartInLevel();
        EXPECT_EQ(Possessions(), "0+0 saved, 0 crowns, 4 hearts for gift 1, 100 coins");
        MatchFloatingIconManager::Instance()->CollectCount = 3;
        Level().GoalsCompleteDone();
        if (end >= InTheDialog) RunUntil([] { return bool(Winnings()); });
        if (end >= AtItsEnd) PlayDialogToItsEnd();
        if (end == AfterNext) {
            Winnings()->OnClickNextBtn();
            RunUntil([] { return !Winnings(); });
        }
        Preferences::FlushAndWait();
        Restart(store);
        StartAtHome();
        // 4 hearts and 3 new ones make 7: six bring the gift and one is left for gift 2. The coins
        // are 100 from the start, 50 from the gift and 200 for the win.
        EXPECT_EQ(Possessions(), "80+400 saved, 1 crowns, 1 hearts for gift 2, 350 coins") << end;
    }
}

} // namespace
} // namespace NerioGame

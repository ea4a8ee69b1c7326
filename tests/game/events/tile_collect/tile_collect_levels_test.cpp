/*
 * Wins level 42 in the running game with a chosen number of collected hearts and checks what
 * reaches the player's coins and diamonds. StartInLevel stores a collection and a level number,
 * starts at home and goes on into the level. Win ends that level and waits for the success dialog,
 * and GoOn clicks through it while it counts the reward dialogs. The test sets the collection's
 * step between StartInLevel and Win, and GoOn needs the dialog that Win has waited for.
 */
#include "engine/core/clock.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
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

// The whole game at level 42. The first gifts need 6, 7, 7, 8 and 9 hearts, and start with 50 coins, 50 diamonds and a
// booster.
struct TileCollectLevelsTest : GameTest
{
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }
    static TileCollectManager& Collection() { return TileCollectManager::Instance(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }

    void StartInLevel()
    {
        // The phase began a minute ago, well within its five days. This is stored before
        // StartAtHome because the game starts from it.
        TileCollectData data{.phase = 1, .openTime = WallClock::UnixSeconds() - 60};
        Preferences::SetText("TileCollectKEY", WriteJson(data));
        Preferences::SetInt("next_level", 42);
        StartAtHome();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        // Instance comes first in the condition because Level dereferences it, and there may be no
        // scene while the switch is under way.
        RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
    }
    void Win(int collected)
    {
        // No tiles are played: the count is set by hand, and it must be there before the goals are
        // reported as done.
        MatchFloatingIconManager::Instance()->CollectCount = collected;
        Level().GoalsCompleteDone();
        RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
    }
    // Takes gifts until the player can go on, and returns how many dialogs brought some.
    int GoOn()
    {
        int gifts = 0;
        auto dialog = UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
        // Runs again and again until the dialog has its exits, so a reward dialog is counted and
        // closed in the same pass, and the next one counts anew.
        RunUntil(Bind(this, [&gifts, dialog] {
            if (dialog->CurrentStatus() == LevelSuccessDialog::Status::Spin) dialog->ClickNormalBtn();
            if (IsOpen(UIFormType::CommonRewardsDialog)) {
                ++gifts;
                UIExtension::CloseUIForm(UIFormType::CommonRewardsDialog);
            }
            return dialog->HasExits();
        }));
        return gifts;
    }
};

TEST_F(TileCollectLevelsTest, WhatAWonLevelEarnsIsHandedOverOnce)
{
    struct Case
    {
        int step, before, collected, popUps, coins, diamonds, stepAfter;
    };
    TestFolder folder;
    int ofTheLevel = 0; // coins that the level pays without any gift
    // The case without a gift has to come first, since ofTheLevel is taken from it. With 14 hearts
    // from nothing, 6 and 7 go into two gifts and 1 is left at step 3.
    for (auto [step, before, collected, popUps, coins, diamonds, stepAfter] : {
             Case{1, 0, 3, 0, 0, 0, 1},
             {1, 3, 3, 1, 50, 0, 2},
             {1, 0, 14, 1, 50, 50, 3},      // two gifts in one dialog
             {24, 18, 99, 1, 250, 200, 26}, // the last two gifts
             {25, 19, 1, 1, 250, 200, 25},
         }) {
        Restart(folder / Format("{0}_{1}", step, collected));
        StartInLevel();
        Collection().GmSetInfo(step, before);
        Win(collected);
        // Read before GoOn, so that the differences hold what is paid while the player clicks
        // through the dialog.
        int coinsBefore = Player().CoinCount, diamondsBefore = Player().DiamondCount;
        EXPECT_EQ(GoOn(), popUps) << step;
        EXPECT_EQ(Collection().GetCurrentStep(), stepAfter);
        if (popUps == 0) ofTheLevel = Player().CoinCount - coinsBefore;
        EXPECT_EQ(Player().CoinCount - coinsBefore - ofTheLevel, coins);
        EXPECT_EQ(Player().DiamondCount - diamondsBefore, diamonds);
    }
}

} // namespace
} // namespace NerioGame

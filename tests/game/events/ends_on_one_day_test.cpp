/*
 * Plays the same return to the game five times, and each time stops it after a different number of
 * seconds at home. Begin fills a fresh store, LookAtHome starts the game on it and saves, and a
 * restart on that store is followed by a second, long look. The player must then own the same
 * coins and diamonds in all rounds, so a reward is neither lost nor paid twice at the cut.
 */
#include "engine/core/format.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/season/pass_state_data.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// While the game was closed, a season, a streak and a chest of drawers have ended. Each of them still holds gifts that
// nobody took. The player closes whatever opens at home.
struct EndsOnOneDayTest : GameTest
{
    static constexpr int coins = 500;

    void Begin(const std::string& store)
    {
        // A day has 86,400 seconds, so the season and the streak are over when the game starts.
        int64_t yesterday = WallClock::UnixSeconds() - 86'400;
        UserModel player = PlayerInChapter(6);
        player.CoinCount = coins;
        // The restart comes before the settings, so that they land in the store of this round and
        // not in that of the round before.
        Restart(store);
        Preferences::SetText("UserProxy", WriteJson(player));
        Preferences::SetInt("next_level", 60);
        Preferences::SetBool(Constant::Setting::EULA, true);
        Preferences::SetText("CorvellePassStateData",
                             WriteJson(PassStateData{.crown_num = 999, .end_time = yesterday, .has_buy_pass = true}));
        Preferences::SetText("StreakWinData",
                             WriteJson(StreakWinRecord{.CycleMaxCount = 17, .CycleEndTime = yesterday}));
        Preferences::SetText(
            "EndlessTreasureData",
            WriteJson(EndlessTreasureRecord{.packCount = 14, .startTicks = DateTime::Of(2024, 5, 1).ticks}));
    }
    void LookAtHome(double seconds)
    {
        Start();
        RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
        // Half a second passes between two sweeps, so a dialog that opens after another was closed
        // is caught by a later one.
        for (double end = Clock::Now() + seconds; Clock::Now() < end; Run(0.5)) {
            for (auto& form : GameEntry::UI()->Open()) {
                if (form->Group()->Name().starts_with("Dialog")) GameEntry::UI()->Close(form);
            }
        }
        Preferences::FlushAndWait();
    }
    static std::string Belongings()
    {
        auto& player = ProxyManager::userProxy()->Model();
        return Format("{0} coins, {1} diamonds", player.CoinCount, player.DiamondCount);
    }

    TestFolder folder;
};

TEST_F(EndsOnOneDayTest, AllIsPaidOnceWheneverTheGameIsKilled)
{
    std::string all;
    // The round of 15 seconds has to stay first, because its result is the measure for the shorter
    // ones.
    for (double until : {15.0, 1.0, 2.5, 4.0, 5.5}) {
        std::string store = folder / Format("{0}", until);
        Begin(store);
        LookAtHome(until);
        Restart(store);
        LookAtHome(15);
        if (all.empty()) all = Belongings();
        EXPECT_EQ(Belongings(), all) << until;
    }
    EXPECT_GT(ProxyManager::userProxy()->Model().CoinCount, coins + 3000); // the coin bank alone holds as much
}

} // namespace
} // namespace NerioGame

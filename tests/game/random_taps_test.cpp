#include <cstdlib>
#include <random>
#include <vector>

#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Scenes::MatchGameScene;

// A finger that taps whatever it finds, of a player who can pay for everything. No error may come, whatever follows
// what. TAPS=2000 makes it long.
class RandomTapsTest : public GameTest, public testing::WithParamInterface<int>
{
protected:
    int Below(int end) { return static_cast<int>(chance() % static_cast<unsigned>(end)); }

    // 0: a new player, from the first frame on, with all that is explained to him
    void StartInChapter(int chapter)
    {
        if (chapter == 0) return Start();
        UserModel player = PlayerInChapter(chapter);
        player.CoinCount = player.DiamondCount = player.MoneyCount = 20'000;
        player.SliverCoinCount = player.CrystalCount = 300;
        Preferences::SetText("UserProxy", WriteJson(player));
        Preferences::SetInt("next_level", 10 * chapter);
        StartAtHome();
        WardrobeManager::Instance().UnlockCharacters(2001);
        UITesting::Set(false);
    }

    // Nobody wins by tapping blindly.
    void EndLevelSometimes()
    {
        auto level = MatchGameScene::Instance();
        if (!level || !level->IsUnderWay() || Below(12) > 0) return;
        if (Below(2))
            level->GoalsCompleteDone();
        else
            level->ResetMove(1);
    }

private:
    std::mt19937 chance{static_cast<unsigned>(GetParam())};
};

TEST_P(RandomTapsTest, BringNoErrors)
{
    StartInChapter(GetParam());
    const char* taps = std::getenv("TAPS");
    for (int left = taps ? std::atoi(taps) : 150; left > 0; --left) {
        EndLevelSometimes();
        int x = Below(375);
        int y = Below(812);
        auto buttons = ButtonsInReach();
        bool anywhere = buttons.empty() || Below(8) == 0;
        TapAt(anywhere ? Vec2(x, y) : buttons[static_cast<size_t>(Below(static_cast<int>(buttons.size())))].middle);
        Run(Below(3) ? 0.6 : 0.05);
    }
}
INSTANTIATE_TEST_SUITE_P(Chapters, RandomTapsTest, testing::Values(0, 2, 5, 9));

} // namespace
} // namespace NerioGame

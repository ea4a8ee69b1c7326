#include <random>
#include <vector>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/buttons.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/setting.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Scenes::MatchGameScene;

// Taps at random, as a player who can pay for everything. Whatever follows, no error may come. TAPS=2000 makes the test
// long, SEED another one.
class RandomTapsTest : public GameTest, public testing::WithParamInterface<int>
{
protected:
    int Below(int end) { return static_cast<int>(chance() % static_cast<unsigned>(end)); }

    // Chapter 0 stands for a new player, who sees all guides from the first frame on.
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

    // All buttons in reach and all texts on the screen. Numbers are left out, since they change by themselves.
    static std::string View(const std::vector<ButtonOnScreen>& buttons)
    {
        std::string view;
        for (auto& button : buttons) view += Format("{0} {1} {2}\n", button.name, button.middle.x, button.middle.y);
        std::string words;
        for (Object* root : Scenes::Roots()) {
            for (Text* text : root->GetAllBelow<Text>()) words += text->GetText() + "\n";
        }
        std::erase_if(words, [](char c) { return c >= '0' && c <= '9'; });
        return view + words;
    }

    // Ends some levels, since random taps don't win them.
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
    std::mt19937 chance{static_cast<unsigned>(GetParam() + Setting("SEED", 0))};
};

TEST_P(RandomTapsTest, BringNoErrors)
{
    StartInChapter(GetParam());
    std::string seen;
    for (int left = Setting("TAPS", 150), inVain = 0; left > 0; --left) {
        EndLevelSometimes();
        int x = Below(375);
        int y = Below(812);
        auto buttons = ButtonsInReach();
        std::string before = std::exchange(seen, View(buttons));
        inVain = seen == before ? inVain + 1 : 0;
        ASSERT_LT(inVain, 100) << "nothing changes any more:\n" << seen;
        bool anywhere = buttons.empty() || Below(8) == 0;
        TapAt(anywhere ? Vec2(x, y) : buttons[static_cast<size_t>(Below(static_cast<int>(buttons.size())))].middle);
        Run(Below(3) ? 0.6 : 0.05);
    }
}
INSTANTIATE_TEST_SUITE_P(Chapters, RandomTapsTest, testing::Values(0, 2, 5, 9));

} // namespace
} // namespace NerioGame

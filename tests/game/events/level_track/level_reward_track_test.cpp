/*
 * Checks the bar that shows the way to the next level gift, and the gift itself. Win sets the
 * level and books the reward as owed, then Load shows the bar, moves its fill and calls back when
 * it is done. The fill and the marks are read from the bar's objects. The last test pays debts by
 * hand to show that a gift comes once, whether or not the bar was seen.
 */
#include "engine/assets/template.h"
#include "engine/ui/text.h"
#include "game/events/level_track/level_reward_process_bar.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::PuzzleMatchManager;
using BoosterType = BoosterInventory::BoosterType;

struct LevelRewardTrackTest : FormsFixture
{
    LevelRewardTrackTest() : FormsFixture({})
    {
        loadsTakeNoTime = true;
        ProxyManager::Instance().InitProxy();
        bar = Assets::Load<Template>("Forms/LevelRewardTrack")->Instantiate().Get<LevelRewardProcessBar>();
    }
    void Win(int level)
    {
        // The current level is the one to play next, so a win at level 7 means that level 8 is
        // current.
        PuzzleMatchManager::SetCurrentLevel(level + 1);
        LevelRewardProcessManager::Instance().OweReward();
    }
    // How much of the bar is filled between these two marks, from 0 to 1
    float FillBetween(float from, float to) const
    {
        return (bar->Find("fill")->Get<Image>()->FillAmount() - from) / (to - from);
    }
    std::string Marks() const
    {
        // A passed mark gets a plus sign. After level 9 the text is "Lv.8+ Lv.10 Lv.11 ".
        std::string marks;
        for (auto* name : {"1", "2", "3"}) {
            auto mark = bar->Find(name);
            if (!mark->IsActive()) continue;
            marks += mark->Find("textsLevel")->Get<Text>()->GetText();
            marks += mark->Find("transformFinish")->IsActive() ? "+ " : " ";
        }
        return marks;
    }

    Ref<LevelRewardProcessBar> bar;
};

TEST_F(LevelRewardTrackTest, EachWinBringsTheNextGiftCloser)
{
    // Where the marks stand on the bar, from 0 to 1
    constexpr float start = 0, first = 18 / 272.0f, second = 145 / 272.0f, third = 1;
    struct Case
    {
        int level;
        std::string_view marks;
        float from, to, before, after;
    };
    // The fill is the share of the way from the last gift to the next. Level 50 lies on the way
    // from 45 to 50, so it goes from 4/5 to 5/5, and level 51 starts anew towards 55.
    for (auto& [level, marks, from, to, before, after] :
         {Case{4, "Lv.7 Lv.8 ", start, second, 0, 0.25f}, {7, "Lv.7 Lv.8 ", start, second, 0.75f, 1},
          {9, "Lv.8+ Lv.10 Lv.11 ", first, second, 0, 0.5f}, {50, "Lv.45+ Lv.50 Lv.55 ", first, second, 0.8f, 1},
          {51, "Lv.45+ Lv.50+ Lv.55 ", second, third, 0, 0.2f}, {55, "Lv.45+ Lv.50+ Lv.55 ", second, third, 0.8f, 1}}) {
        Win(level);
        int ends = 0;
        bar->Load(Bind(this, [&] { ++ends; }));
        EXPECT_TRUE(bar->IsAniamting());
        EXPECT_EQ(Marks(), marks);
        EXPECT_NEAR(FillBetween(from, to), before, 0.001) << level;
        Run(1.6);
        EXPECT_NEAR(FillBetween(from, to), after, 0.001) << level;
        Run(1);
        EXPECT_EQ(ends, 1);
        EXPECT_FALSE(bar->IsAniamting());
    }
}

TEST_F(LevelRewardTrackTest, BeforeAndAfterThatWayThereIsNothingToWaitFor)
{
    // Levels 4 to 55 have a bar. Just outside them the callback must come within Load itself, or
    // whoever waits for it would wait for a bar that is not shown.
    for (int level : {3, 56}) {
        Win(level);
        int ends = 0;
        bar->Load(Bind(this, [&] { ++ends; }));
        EXPECT_EQ(ends, 1);
        EXPECT_FALSE(bar->Owner().IsActive());
    }
}

TEST_F(LevelRewardTrackTest, AGiftIsGivenOnceAlsoWhenTheGameEndsBeforeItIsSeen)
{
    auto wands = [] { return BoosterInventory::StoredCount(BoosterType::MagicWand); };
    int before = wands();
    Win(7);
    bar->Load({});
    Run(3);
    EXPECT_EQ(wands(), before + 3);
    // Showing the bar has settled the debt, so paying all debts now must add nothing to the three
    // wands.
    ProxyManager::owedProxy()->PayAll();
    EXPECT_EQ(wands(), before + 3);

    Win(20);
    ProxyManager::owedProxy()->PayAll(); // as the next start does
    EXPECT_EQ(wands(), before + 4);
}

} // namespace
} // namespace NerioGame

/*
 * Checks the rules of the tile collection on the manager alone, with a reward table written by the
 * fixture and a clock that the tests move. CanUpLevel turns collected tiles into steps up the
 * ladder, FirstOpen begins the first phase, and a new start after a finished phase brings the next
 * one. State outlives StartGameAnew, which drops the manager and initialises another, so the tests
 * can tell what is kept from what is begun anew.
 */
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_collect_reward.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

// The first gifts need 5, 10 and 15 tiles, the other 22 need 20 each: 470 in all. The player is at level 32.
struct TileCollectManagerTest : FormsFixture
{
    TileCollectManagerTest() : FormsFixture({})
    {
        loadsTakeNoTime = true;
        std::string rows;
        // Three types get the same ladder of 25 levels. Type 2 at level 3 becomes row 203 and
        // needs min(3 * 5, 20) = 15 tiles; from level 4 on the need stays at 20.
        for (int type : {1, 2, 4}) {
            for (int level = 1; level <= 25; ++level)
                rows +=
                    Format("|{0}|{1}|{2}|{3}|3:10|-1.0\n", 100 * type + level, type, level, std::min(level * 5, 20));
        }
        Files::Write(content / "CollectReward.txt", rows);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRCollectReward"), "", "Assets/CollectReward.txt");
        Settle();
        // Table and level are in place before Init, so the manager starts with both.
        SetLevel(32);
        Collection().Init();
    }
    static void SetLevel(int level) { MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(level); }
    static TileCollectManager& Collection() { return TileCollectManager::Instance(); }
    // Stands for closing and opening the game: what the new manager knows can't come from the old
    // object.
    static void StartGameAnew()
    {
        TileCollectManager::DestroyInstance();
        Collection().Init();
    }
    // A tick is 100 nanoseconds, so a second has 10,000,000 of them. Only the clock moves; no
    // frames run.
    void Pass(int64_t seconds) { wallClock.utc.ticks += seconds * 10'000'000; }
};

TEST_F(TileCollectManagerTest, WhatLevelsBringLeadsUpTheLadder)
{
    struct Case
    {
        int step, before, collected, earned, stepAfter, numAfter;
    };
    // From 3 tiles at step 1, 20 more make 23: 5 and 10 are spent on two gifts, and 8 remain at
    // step 3. Past the last gift nothing piles up: 40 and 99 tiles from step 24 both end at 26
    // with 20.
    for (auto [step, before, collected, earned, stepAfter, numAfter] : {
             Case{1, 0, 0, 0, 1, 0},
             {1, 0, 3, 0, 1, 3},
             {1, 0, 5, 1, 2, 0},
             {1, 3, 20, 2, 3, 8},
             {24, 19, 2, 1, 25, 1},
             {24, 0, 40, 2, 26, 20},
             {24, 0, 99, 2, 26, 20},
             {25, 19, 1, 0, 25, 20}, // the last gift is earned, and no other one follows
         }) {
        Collection().GmSetInfo(step, before);
        EXPECT_EQ(Collection().CanUpLevel(collected), earned) << step << "+" << collected;
        EXPECT_EQ(Collection().GetCurrentStep(), stepAfter);
        EXPECT_EQ(Collection().LevelNum(), numAfter);
    }
    EXPECT_TRUE(Collection().TileCollectOver());
    EXPECT_FALSE(Collection().IsCollectEnable());
}

TEST_F(TileCollectManagerTest, TheFirstPhaseBeginsWithTheTapAndFromNothing)
{
    SetLevel(31);
    EXPECT_FALSE(Collection().IsCollectEnable());
    SetLevel(32);
    EXPECT_TRUE(Collection().IsCollectEnable());
    // 12 tiles pay for the first gift, but this progress is from before the tap and is gone after
    // FirstOpen.
    EXPECT_EQ(Collection().CanUpLevel(12), 1);
    // Six days are longer than a phase, yet the collection stays open, because its time doesn't
    // run before FirstOpen.
    Pass(6 * 86'400);
    EXPECT_TRUE(Collection().IsCollectEnable());
    EXPECT_TRUE(Collection().FirstOpen());
    EXPECT_FALSE(Collection().FirstOpen());
    EXPECT_EQ(Collection().CanUpLevel(3), 0);
    EXPECT_EQ(Collection().GetCurrentStep(), 1);
    EXPECT_EQ(Collection().LevelNum(), 3);
}

TEST_F(TileCollectManagerTest, APhaseLastsFiveDaysAndTheNextStartBringsAnother)
{
    using Type = TileCollectType;
    int changes = 0;
    EventManager::Instance().AddEventListener(Constant::Event::RefreshTileCollect, Bind(this, [&] { ++changes; }));
    Collection().FirstOpen();
    // 16 tiles are 5 + 10 + 1, which leads to step 3. That step is what the end reports later.
    Collection().CanUpLevel(16);
    // One second short of five days, so the new start still finds the same phase and its progress.
    Pass(431'999);
    StartGameAnew();
    EXPECT_FALSE(Collection().NewPhase);
    EXPECT_EQ(Collection().GetCurrentStep(), 3);
    EXPECT_TRUE(Collection().IsCollectEnable());
    Pass(1);
    EXPECT_FALSE(Collection().IsCollectEnable());
    // The step of the end stays 3 in the later rounds, since phases without progress leave no end
    // of their own.
    for (auto type : {Type::StripedTile, Type::GreenTile, Type::ColorBomb, Type::RedTile}) {
        StartGameAnew();
        EXPECT_TRUE(Collection().NewPhase);
        EXPECT_TRUE(Collection().Collects(type));
        EXPECT_EQ(Collection().GetCurrentStep(), 1);
        EXPECT_EQ(Collection().TileCollectOver(), type == Type::StripedTile); // the others brought nothing
        EXPECT_EQ(Collection().TileCollectOverStep(), 3);
        Collection().TileOverState(1);
        Pass(432'000);
    }
    // The listener was added before FirstOpen, so this counts everything since then: one change
    // for each of the four new phases.
    EXPECT_EQ(changes, 4);
}

TEST_F(TileCollectManagerTest, AnEndThatWasToldIsntToldAgain)
{
    Collection().FirstOpen();
    // 500 is more than the 470 tiles of the whole ladder, so the last gift is reached. No time
    // passes in this test: a finished ladder is enough for the next start to bring a new phase.
    Collection().CanUpLevel(500);
    EXPECT_EQ(Collection().TileCollectOverStep(), 25);
    Collection().TileOverState(0);
    StartGameAnew();
    EXPECT_TRUE(Collection().NewPhase);
    EXPECT_FALSE(Collection().TileCollectOver());
}

TEST_F(TileCollectManagerTest, SaysHowLongItLasts)
{
    app::Framework::Add<app::Localization>();
    Collection().FirstOpen();
    // The times add up. After 1 + 345,598 seconds 86,401 are left, which still reads as a day; one
    // second later 86,400 are left, and the text changes to a clock.
    for (auto [passed, text] : {std::pair(1, "4d 23h"), {345'598, "1d 0h"}, {1, "24:00:00"}, {86'399, "00:00:01"}}) {
        Pass(passed);
        EXPECT_EQ(Collection().GetLeftTime(), text);
    }
}

} // namespace
} // namespace NerioGame

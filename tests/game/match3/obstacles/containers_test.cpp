/*
 * Obstacles over several cells are struck here, directly or by tapping groups beside them, and
 * then asked for their layers, pictures, counts and what falls into their place. Many strikes have
 * the type Fly, since those count one after another without a rest, while an ordinary hit closes
 * the obstacle until the board has rested. Counts often change at once and pictures later, so the
 * order of Strike, Run, Settle and the checks matters.
 */
#include <algorithm>

#include "game/match3/obstacles/perfume_closet.h"
#include "tests/game/match3/obstacles/container_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(ContainerTest, OneHitCountsUntilTheBoardHasRestedAndThoseOfFlyCandiesBeforeIt)
{
    // The last parameter is a null pointer that only tells the lambda which record to use.
    auto check = [this]<class Record>(const std::string& cell, int layers, Record*) {
        SCOPED_TRACE(cell);
        PlayWith<Record>({cell + " " + cell, cell + " " + cell});
        EXPECT_EQ(Whole().currentLayer(), layers);
        // A safe of 5 layers goes to 3 with these two and to 2 with the ordinary hit after them.
        // The next ordinary hit and the last one by a fly candy change nothing.
        for (int y : {0, 1}) Strike(0, y, ExplosionType::Fly);
        Strike(0, 1);
        Strike(1, 0);
        Strike(0, 0, ExplosionType::Fly);
        EXPECT_EQ(Whole().currentLayer(), layers - 3);
        Rest();
        // The rest has opened it for hits again, so the safe goes from 2 to 1.
        Strike(0, 0);
        EXPECT_EQ(Whole().currentLayer(), layers - 4);
    };
    check("SafeBox", 5, static_cast<SafeBoxData*>(nullptr));
    check("PearlBox", 4, static_cast<PearlBoxData*>(nullptr));
    ExpectError("酒柜颜色列表为空"); // an error, since this level names no colours for the cooler
    check("WineCooler", 8, static_cast<WineCoolerData*>(nullptr));
    check("PlushtoyBox", 5, static_cast<PlushtoyBoxData*>(nullptr));
}

TEST_F(ContainerTest, ASafeOpensWithTheFifthHit)
{
    PlayWith<SafeBoxData>({"SafeBox SafeBox R", "SafeBox SafeBox G"});
    // Each picture is checked before its hit, so nothing may count until all five have been shown.
    for (const char* shown : {"SafeBoxNew", "SafeBoxNew2", "SafeBoxNew3", "SafeBoxNew4", "SafeBoxNew5"}) {
        EXPECT_EQ(Picture(), Format("CandyGame/{0}", shown));
        EXPECT_EQ(Counts(), "");
        Strike(0, 0, ExplosionType::Fly);
    }
    EXPECT_EQ(Counts(), "SafeBox 1");
    // The candies beside the safe are still there: its opening harms no neighbours.
    EXPECT_EQ(Shown(), (Rows{". . R", ". . G"}));
    EXPECT_TRUE(HasLeft());
}

TEST_F(ContainerTest, MonstersComeOutOfABushInThreeWaves)
{
    Rows rows(9, ". . . . . . . . .");
    rows[4] = rows[5] = ". . . Bush Bush . . . .";
    PlayWith<BushData>(rows, {.goals = "Monster 1, Bush 1"});
    for (int i = 0; i < 3; ++i) Strike(3, 4, ExplosionType::Fly);
    // The cells are free at once, but the bush itself counts a moment later.
    EXPECT_EQ(Count("Bush"), 0);
    EXPECT_EQ(Counts(), "");
    Run(0.02);
    EXPECT_EQ(Counts(), "Bush 1");
    std::vector<std::ptrdiff_t> waves;
    // The checks come 0.97, 1.07, 1.17 and 1.27 s after the last hit. The totals 0, 4, 12 and 16
    // mean waves of 4, 8 and 4 monsters.
    for (double wait : {0.95, 0.1, 0.1, 0.1}) {
        EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile)); // keeps the level from ending before they have landed
        Run(wait);
        // The list may have empty entries, which don't count as monsters.
        waves.push_back(std::ranges::count_if(board->monsters, [](auto& each) { return static_cast<bool>(each); }));
    }
    EXPECT_EQ(waves, (std::vector<std::ptrdiff_t>{0, 4, 12, 16}));
    EXPECT_FALSE(board->GetFlag(Flag::StartFlyTile));
}

TEST_F(ContainerTest, AnOpenPearlBoxSendsItsPearls)
{
    PlayWith<PearlBoxData>({"PearlBox PearlBox R G", "PearlBox PearlBox B Y", "R G B Y"},
                           {.goals = "PearlBox 1, MovableSnow 1"});
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(Picture(), Format("CandyGame/PearlBox{0}", 4 - i));
        Strike(0, 0, ExplosionType::Fly);
    }
    EXPECT_EQ(Counts(), "PearlBox 1");
    EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile));
    Settle();
    // The box frees only four of the twelve cells, so at least one of the five pearls has taken
    // the place of a candy.
    EXPECT_EQ(Count("MovableSnow"), 5);
}

// --- Cupboards

TEST_F(ContainerTest, ACupboardLosesItsDoorThenAPlateForEachCellThatIsHit)
{
    // The holes keep the right column in place. Each pair in it falls beside the cupboard once the
    // pair below has gone.
    auto level = LevelOf({"# # B", "# # B", "# # Y", "# # Y", "Cupboard Cupboard R", "Cupboard Cupboard R"});
    Cover<CupboardData>(*level)->plateNum = 3;
    Play(level);
    EXPECT_TRUE(Shows("sprite/door"));
    // Both reds touch the cupboard, yet together they only open the door and break no plate.
    Tap(2, 5);
    EXPECT_EQ(Counts(), "");
    EXPECT_EQ(Whole().currentLayer(), 3);
    EXPECT_FALSE(Shows("sprite/door"));
    Settle();
    // The yellow pair touches two cells, so two plates break, with a single sound for both.
    Tap(2, 5);
    EXPECT_EQ(Counts(), "Plate 2");
    EXPECT_EQ(std::ranges::count(Sounds(), "plate-breaks"), 1);
    Settle();
    // The blue pair touches two cells as well, but only one plate is left, so the count stops at
    // 3.
    Tap(2, 5);
    EXPECT_EQ(Counts(), "Plate 3");
    EXPECT_EQ(Count("Cupboard"), 0);
    EXPECT_TRUE(HasLeft());
}

TEST_F(ContainerTest, WhatLiesOnACupboardFallsWhenItsLastPlateBreaks)
{
    auto level = LevelOf({"R G", "Cupboard Cupboard"});
    Cover<CupboardData>(*level)->plateNum = 1;
    Play(level);
    // This hit takes the door. Without the rest after it the second hit wouldn't count, and the
    // plate would stay.
    Strike(0, 1);
    Rest();
    Strike(0, 1);
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", "R G"}));
}

// --- Toys

TEST_F(ContainerTest, AToyFallsInItsBoxAndIsCollectedOnceAtTheBottom)
{
    PlayWith<PlushtoyBoxData>({"PlushtoyBox PlushtoyBox", "PlushtoyBox PlushtoyBox", "R R", ". ."},
                              {.goals = "PlushtoyBox 1"});
    // The reds hit the box once, from 5 layers to 4, and make room for it to fall two rows.
    Tap(0, 2);
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", ". .", "PlushtoyBox PlushtoyBox", "PlushtoyBox PlushtoyBox"}));
    // One object stands for all four cells, so its middle lies halfway between the two rows.
    EXPECT_NEAR(Whole().Owner().Position().y, (board->PositionOf(0, 2).y + board->PositionOf(0, 3).y) / 2, 1e-5);
    EXPECT_EQ(Whole().currentLayer(), 4); // the group beside it has hit it once
    for (int i = 0; i < 4; ++i) {
        // Three hits bring it from 4 layers to 1. From then on fly candies no longer aim at it,
        // and the fourth hit changes nothing.
        EXPECT_EQ(At(0, 2)->IsFlyTarget(), i < 3);
        Strike(0, 2, ExplosionType::Fly);
    }
    EXPECT_EQ(Whole().currentLayer(), 1);
    EXPECT_EQ(Counts(), "");
    // The open box is collected only when the board rests, even though it already lies at the
    // bottom.
    Rest();
    EXPECT_EQ(Counts(), "PlushtoyBox 1");
    EXPECT_EQ(Count("PlushtoyBox"), 0);
    EXPECT_TRUE(HasLeft());
}

TEST_F(ContainerTest, AToyIsOnlyAtTheBottomWhenNothingElseLiesBelowIt)
{
    struct Case
    {
        const char* below;
        bool isCollected;
    };
    // Unbreakable blocks, holes and a cell marked as Bottom count as the floor. One candy below
    // either column is enough to keep the toy, as in ". R".
    for (Case c : {Case{"Unbreakable Unbreakable", true}, Case{"# #", true}, Case{"R G", false},
                   Case{"Unbreakable .+Bottom", true}, Case{". R", false}}) {
        SCOPED_TRACE(c.below);
        PlayWith<PlushtoyBoxData>({"PlushtoyBox PlushtoyBox", "PlushtoyBox PlushtoyBox", c.below});
        // Four hits leave one layer of five, which is the open box.
        for (int i = 0; i < 4; ++i) Strike(0, 0, ExplosionType::Fly);
        Rest();
        EXPECT_EQ(Counts(), c.isCollected ? "PlushtoyBox 1" : "");
    }
}

// --- Coolers

class CoolerTest : public ContainerTest
{
protected:
    static std::shared_ptr<CandyLevel> Stocked(const Rows& rows)
    {
        auto level = LevelOf(rows);
        // The colours must be there before Play. The wine starts with red and changes to blue when
        // the board has settled.
        Cover<WineCoolerData>(*level)->colors = {CandyColor::Red, CandyColor::Blue};
        return level;
    }
    std::string Wine() const
    {
        // The name of the picture tells the colour: "Board/wine" is red and "Board/wine-blue" is
        // blue.
        return Whole().Find("sprite/glasses/glass/wine")->Get<SpriteRenderer>()->GetSprite()->name;
    }
    // Which glasses have gone, counted from 1
    std::vector<int> Emptied() const
    {
        std::vector<int> slots;
        auto glasses = Whole().Find("sprite/glasses")->Children();
        for (size_t i = 0; i < glasses.size(); ++i) {
            if (!glasses[i]->IsActiveItself()) slots.push_back(static_cast<int>(i) + 1);
        }
        return slots;
    }
};

TEST_F(CoolerTest, CandiesBesideItEmptyAGlassWhenItsWineHasTheirColour)
{
    Play(Stocked({"# # R", "# # R", "# # Y", "WineCooler WineCooler R", "WineCooler WineCooler R"}));
    EXPECT_EQ(Wine(), "Board/wine");
    // Both reds lie beside the cooler, but a group empties one glass only. It counts at once,
    // while the glass goes later.
    Tap(2, 4);
    EXPECT_EQ(Counts(), "Wine 1");
    EXPECT_EQ(Emptied(), std::vector<int>());
    Settle();
    Run(0.2);
    EXPECT_EQ(Emptied(), std::vector{4});
    EXPECT_EQ(Wine(), "Board/wine-blue");

    // These two are red while the wine is blue, so nothing counts. The wine still changes back to
    // red when the board settles.
    Tap(2, 3);
    EXPECT_EQ(Counts(), "Wine 1");
    Settle();
    EXPECT_EQ(Wine(), "Board/wine");

    // Hits by fly candies need no group of the right colour, and both count without a rest between
    // them.
    Strike(0, 3, ExplosionType::Fly);
    Strike(1, 4, ExplosionType::Fly);
    EXPECT_EQ(Counts(), "Wine 3");
    Run(0.25);
    EXPECT_EQ(Emptied(), (std::vector{3, 4, 8}));
}

TEST_F(CoolerTest, ItLeavesAfterItsLastGlassAndTakesNoMoreUntilThen)
{
    Play(Stocked({"R G", "WineCooler WineCooler"}));
    // The ninth hit finds all eight glasses taken and adds nothing. The cooler keeps its cells
    // until the last glass has gone.
    for (int i = 0; i < 9; ++i) Strike(0, 1, ExplosionType::Fly);
    EXPECT_EQ(Counts(), "Wine 8");
    EXPECT_EQ(Count("WineCooler"), 2);
    // Keeps the level from ending, since what falls now may still reach a goal.
    EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile));
    Run(0.25);
    EXPECT_TRUE(HasLeft());
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", "R G"}));
}

TEST_F(CoolerTest, AnotherPlayKnowsNothingOfAGlassThatWasStillToBeEmptied)
{
    Rows rows{"WineCooler WineCooler"};
    Play(Stocked(rows));
    Strike(0, 0);
    // The new level starts before the struck glass has gone, so what was left to do must not reach
    // the new cooler.
    Play(Stocked(rows));
    Run(0.25);
    EXPECT_EQ(Emptied(), std::vector<int>());
}

TEST_F(CoolerTest, UnderACurtainItsWineStaysAsItIs)
{
    auto level = Stocked({"WineCooler+Curtain WineCooler", "R R"});
    // The curtain lies over one of the two cells and wants blue, so the red pair doesn't open it.
    // Without it the wine would be blue after the board has settled.
    level->curtainDatas = {{.curtainColor = CandyColor::Blue, .curtainCollectCount = 1, .curtainIndex = {0}}};
    Play(level);
    Tap(0, 1);
    Settle();
    EXPECT_EQ(Wine(), "Board/wine");
}

// --- Perfume

class PerfumeTest : public ContainerTest
{
protected:
    // Turns the candies in these cells into bottles of their colours.
    void PlayWithCloset(const Rows& rows, const std::vector<int>& cells)
    {
        auto level = LevelOf(rows);
        for (int index : cells) {
            // The closet needs no record of its own: it comes from the bottles. The first cell is
            // marked as its top left corner, so the list has to begin with that one.
            auto bottle = std::make_shared<SpecialBlockTile>();
            bottle->type = SpecialBlockType::PerfumeCloset;
            // A cell that holds no candy throws here. The number of the candy's type is taken over
            // as the colour.
            bottle->candyColor = static_cast<CandyColor>(dynamic_cast<CandyTile&>(*level->tiles[index]).type);
            bool isFirst = index == cells.front();
            bottle->generatorPerfumeType = isFirst ? GeneratorPerfumeType::LeftTop : GeneratorPerfumeType::Normal;
            level->tiles[index] = bottle;
        }
        Play(level);
    }
    // Works only when a bottle lies in the top left cell of the board.
    Object& Closet() const { return At<PerfumeBaseBlock>(0, 0)->GetOwner()->Owner(); }
    std::string Bottles() const
    {
        std::string names;
        for (Object* bottle : Closet().Find("sprite/bottles")->Children()) {
            if (bottle->IsActiveItself()) names += bottle->Get<SpriteRenderer>()->GetSprite()->name + " ";
        }
        return names;
    }
};

TEST_F(PerfumeTest, ACandyBesideItBreaksABottleOfItsColour)
{
    PlayWithCloset({"R R B Y+Vine", "B G B Y", "# # Y Y"}, {0, 1, 4, 5});
    // The blue pair touches the red and the green bottle, but the blue one at the far side breaks:
    // colour decides, not place.
    Tap(2, 0);
    EXPECT_EQ(Counts(), "Perfume 1");
    EXPECT_EQ(Bottles(), "Board/perfume-heart Board/perfume-heart Board/perfume-clover ");
    Settle();
    // No bottle is yellow, so this group adds nothing.
    Tap(2, 2);
    EXPECT_EQ(Counts(), "Perfume 1");
}

TEST_F(PerfumeTest, WhileItShakesItTakesNoHitAndItLeavesWithItsLastBottle)
{
    PlayWithCloset({"R G", "R B", "B G"}, {2, 3, 4, 5});
    for (int i = 1; i <= 4; ++i) {
        Strike(0, 1, ExplosionType::Fly);
        // The closet still shakes from the hit just before, so this one is lost. After 0.45 s it
        // takes hits again, which makes four rounds for four bottles.
        Strike(1, 1, ExplosionType::Fly);
        EXPECT_EQ(Counts(), Format("Perfume {0}", i));
        Run(0.45);
    }
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", ". .", "R G"}));
}

TEST_F(PerfumeTest, WithFewerThanThreeCellsItStaysHiddenAndTakesNoHits)
{
    PlayWithCloset({"R B"}, {0, 1});
    Strike(0, 0);
    EXPECT_EQ(Counts(), "");
    EXPECT_FALSE(Closet().IsActive());
    auto block = At<PerfumeBaseBlock>(0, 0);
    board->TakeOff(block);
    // The test still holds the block that was taken off. Once the pool has handed out an object,
    // that block must no longer point to a closet.
    board->tilePool->perfumePool->GetObject();
    EXPECT_EQ(block->GetOwner(), nullptr);
}

} // namespace
} // namespace MatchGame::Tests

#pragma once

#include "game/match3/flow/match_game_scene.h"
#include "tests/game/match3/level_text.h"
#include "tests/harness/game/game_test.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;

// Plays small levels on the real board, without an interface and without drawing.
//
//     TEST_F(BoardTest, AGroupBurstsAndWhatIsAboveFalls)
//     {
//         Play({"G Y",
//               "R R"}, {.goals = "Red 5"});
//         Tap(0, 1);
//         Settle();
//         EXPECT_EQ(Shown(), (Rows{". .",
//                                  "G Y"}));
//         EXPECT_EQ(Collected(CandyColor::Red), 2);
//     }
//
// `level_text.h` says how cells are written. Whatever `LevelWishes` doesn't have is set on the level itself: `auto
// level = LevelOf(...); level->curtainDatas = ...; Play(level);`
class BoardTest : public GameTest
{
protected:
    BoardTest();

    void Play(const Rows& rows, const LevelWishes& wishes = {}) { Play(LevelOf(rows, wishes)); }
    void Play(std::shared_ptr<CandyLevel> level);
    void PlayJson(std::string_view json);

    // Between taps the level is paused, so no hints come, and a board without a move isn't shuffled.
    void Tap(int x, int y);           // a finger on the middle of the cell
    void Settle(double longest = 30); // s; until the board rests, fails when it never does
    bool IsAtRest() const;            // nothing falls, flies or explodes

    Rows Shown() const; // the pieces
    int Count(std::string_view piece) const;
    Ref<Tile> At(int x, int y) const { return board->GetTile(x, y); }
    template<class T> Ref<T> At(int x, int y) const { return As<T>(board->GetTile(x, y)); }
    CandyLevelTile& CellAt(int x, int y) const { return board->LevelTile(board->GetTileIndex(x, y)); }

    int Collected(CandyColor kind) const { return board->gameState.collectedCandies.Get(kind); }
    int Collected(CoverType kind) const { return board->gameState.collectedCovers.Get(kind); }
    int Collected(ElementType kind) const { return board->gameState.collectedElements.Get(kind); }
    int Collected(CollectItemType kind) const { return board->gameState.collectedObstacle.Get(kind); }
    int Collected(CollectableType kind) const { return board->gameState.collectedCollectables.Get(kind); }
    int Collected(SpecialBlockType kind) const { return board->gameState.collectedSpecialBlocks.Get(kind); }
    int Collected(MovableBlockType kind) const { return board->gameState.collectedMovableBlocks.Get(kind); }
    int Collected(DroppableBlockType kind) const { return board->gameState.collectedDroppableBlocks.Get(kind); }

    std::vector<std::string> Sounds() const; // names of those that are being played
    std::vector<Cell> exploded;              // cells that have burst, in order

    Ref<MatchGameScene> board;

private:
    void OnExploded(Cell cell) { exploded.push_back(cell); }
};

} // namespace MatchGame::Tests

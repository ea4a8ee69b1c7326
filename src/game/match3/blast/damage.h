#pragma once

#include "game/match3/board/board.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Scenes {

class Flights;

// What a blast does to the layers of a cell, to blocks, and to what lies beside it
class Damage : public Tracked
{
public:
    Damage(Board& board, Flights& flights) : board(board), flights(flights) {}

    void DestroyCovers(int x, int y);   // without one: the lotion around it
    void DestroyElements(int x, int y); // what lies under the piece
    void DestroySpecialBlocksInternal(const Ref<Tile>& tile, const Hit& hit);
    void DestroyMovableBlocksInternal(const Ref<Tile>& tile, const Hit& hit);
    void DestroyDroppableBlocksInternal(const Ref<Tile>& tile);
    void DestroyNeighbours(const Ref<Tile>& tile, ExplosionType type);
    void CheckClouds(); // the last one has gone

private:
    void DestroyLotionAround(int x, int y);
    void BreakCover(int index, CandyLevelTile& cell);
    void ThinVine(int index, CandyLevelTile& cell);
    void DestroyNeighbourVines(const Ref<Tile>& tile);
    Ref<Tile> PlaceLayer(const Ref<ObjectPool>& pool, int index);

    Board& board;
    Flights& flights;
};

} // namespace MatchGame::Scenes

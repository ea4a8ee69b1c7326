#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Puts pieces into cells: what a cell of the level file asks for, and whatever is made during play.
class LevelPieces : public Tracked
{
public:
    explicit LevelPieces(Board& board) : board(board) {}

    Ref<Tile> CreateTileFromLevel(const std::shared_ptr<CandyLevelTile>& record, int x, int y);
    void OnCreateTile(const Ref<Tile>& tile, int x, int y);
    void OnCreateCachedTile(const Ref<Tile>& tile, int x, int y); // waits for its cell to be emptied

private:
    Ref<Tile> MakePiece(const CandyLevelTile& record, int x, int y);
    void TakeCell(const Ref<Tile>& tile, int x, int y, Board::Layer& layer);

    Board& board;
};

} // namespace MatchGame::Scenes

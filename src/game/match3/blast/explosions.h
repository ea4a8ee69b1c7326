#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Every blast ends here: cells burst one by one, layer by layer.
class Explosions : public Tracked
{
public:
    explicit Explosions(Board& board) : board(board) {}

    void ExplodeTiles(const ExplosionData& data);
    void ExplodeSingleTile(const SingleExplosionData& data);
    bool CanExplodeTile(const Ref<Tile>& tile);

private:
    Board& board;
};

} // namespace MatchGame::Scenes

#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Pearls, shoes and notes fly to candies and take their place.
class Spawns : public Tracked
{
public:
    explicit Spawns(Board& board) : board(board) {}

    void SpawnMultiPearlAsync(Ref<Tile> from, Action<> done);
    void SpawnMultiShoesAsync(Ref<Tile> box);
    bool SpawnMusicalNotes(Ref<Phonograph> from, int count);

private:
    Board& board;
};

} // namespace MatchGame::Scenes

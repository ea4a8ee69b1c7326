#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Tells the collection event what is cleared and made while the level is played.
class Collecting : public Tracked
{
public:
    explicit Collecting(Board& board) : board(board) {}

    void CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared);
    void CheckCollectItemGenerateBooster(const Ref<Tile>& special);

private:
    bool Asks(int itemType) const;

    Board& board;
};

} // namespace MatchGame::Scenes

#pragma once

#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/match3/board/board.h"
#include "game/match3/hud/events/gather_item_hint.h"

namespace MatchGame::Scenes {

// Tells the collection event what is cleared and made while the level is played.
class Collecting : public Tracked
{
public:
    explicit Collecting(Board& board) : board(board) {}

    void CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared);
    void CheckCollectItemGenerateBooster(const Ref<Tile>& special);

private:
    bool Asks(GatherItemType itemType) const;
    Ref<GatherItemHint> Hint() const;

    Board& board;
};

} // namespace MatchGame::Scenes

/*
 * Turns hits into items for as long as the goal asks for them. A LeavingItemGiver also lists its
 * cell as waiting until its item comes out. The hit that fills the goal sends all waiting items at
 * once and clears every block of that type.
 */
#include "game/match3/obstacles/item_giver.h"

#include <algorithm>
#include <utility>

#include "game/match3/board/board.h"

namespace MatchGame::Common {

bool ItemGiver::FeelsBlasts() const
{
    return scene().AsksFor(Item());
}

void ItemGiver::TakeHit(const Hit&)
{
    if (!FeelsBlasts()) return;
    UpdateGameState(scene().gameState);
    GiveItem();
}

void LeavingItemGiver::GiveItem()
{
    constexpr float comesOutAfter = 0.2f;
    ShowHit();
    Waiting().push_back(pos());
    DelayAction(comesOutAfter, Bind(this, [this] { SendFrom(pos()); }));
    // The hit was counted before GiveItem, so this already includes its item.
    if (scene().AsksFor(Item())) return;
    SendAll();
    LeaveTogether();
}

void LeavingItemGiver::SendFrom(Cell cell)
{
    auto& waiting = Waiting();
    if (auto found = std::ranges::find(waiting, cell); found != waiting.end()) waiting.erase(found);
    SendItem(cell);
}

void LeavingItemGiver::SendAll()
{
    // Takes the shared list over whole, leaving it empty before the first item is sent.
    auto waiting = std::exchange(Waiting(), {});
    while (!waiting.empty()) {
        SendItem(waiting.back());
        waiting.pop_back();
    }
}

void LeavingItemGiver::LeaveTogether()
{
    Board& board = scene();
    for (auto& tile : Board::Layer(board.tiles)) {
        auto block = As<LeavingItemGiver>(tile);
        if (!block || block->type != type) continue;
        block->ShowExplosionFx(*board.fxPool);
        board.ShowFx(board.fxPool->LipstickPool, block->Owner().Position());
        board.TakeOff(tile);
    }
    board.UpdateGoals();
}

} // namespace MatchGame::Common

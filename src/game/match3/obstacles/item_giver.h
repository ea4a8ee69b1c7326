#pragma once

#include "game/levels/records/match_game_state.h"
#include "game/match3/obstacles/lasting_block.h"

namespace MatchGame::Common {

// Gives an item with each hit, as long as a goal asks for it. The item counts at once and flies to its goal later.
class ItemGiver : public LastingBlock
{
    FIELDS(ItemGiver, LastingBlock)
public:
    void UpdateGameState(MatchGameState& state) override { state.AddObstacle(Item()); }
    bool FeelsBlasts() const override;

protected:
    virtual CollectItemType Item() const = 0;
    virtual void GiveItem() = 0;
    void TakeHit(const Hit& hit) final;
};

// When the goal has all its items, all blocks of this kind leave the board together, after the items that are still to
// come out.
class LeavingItemGiver : public ItemGiver
{
    FIELDS(LeavingItemGiver, ItemGiver)
protected:
    virtual void ShowHit() = 0;
    virtual void SendItem(Cell from) = 0;
    virtual std::vector<Cell>& Waiting() = 0; // cells with an item still to come out
    void GiveItem() final;

private:
    void SendFrom(Cell cell);
    void SendAll();
    void LeaveTogether();
};

} // namespace MatchGame::Common

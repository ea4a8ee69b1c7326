#pragma once

#include "engine/core/timer.h"
#include "game/match3/obstacles/item_giver.h"

namespace MatchGame::Common {

// Each hit lets a dog out.
class ToteBagBlock : public LeavingItemGiver
{
    FIELDS(ToteBagBlock, LeavingItemGiver)
public:
    void Init() override;

protected:
    CollectItemType Item() const override { return CollectItemType::Dog; }
    void ShowHit() override;
    void SendItem(Cell from) override;
    std::vector<Cell>& Waiting() override;

private:
    void SelectIdelAnimation();

    TimerHandle m_GuideTimer; // of what it does between hits
};

} // namespace MatchGame::Common

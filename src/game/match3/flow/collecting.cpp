/*
 * Counts what the clearing of candies and the making of specials bring to the collection event,
 * and shows a hint on the board where it happened. Both checks first ask whether the running event
 * wants that kind of item at all, then report the count to the event manager, then take a hint
 * from the effect pool. The hint is optional: without one the count still stands.
 */
#include "game/match3/flow/collecting.h"

#include <algorithm>
#include <cstdlib>

#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

bool Collecting::Asks(GatherItemType itemType) const
{
    auto& event = GatherItemActivityMgrDelegate::Instance();
    if (board.TestMode || !event.IsActivityOngoing() || event.CurrentItemType() != itemType) return false;
    return !board.IsBonusLevel() && !board.GetFlag(Flag::AwardBooster);
}

// The cell with the others spread most evenly around it
static Cell Centre(const std::vector<Cell>& cells)
{
    // Adds up only the direction of each other cell, not its distance. For (0,0), (1,0) and (5,0)
    // the sums are 2, 0 and 2, so the middle cell wins. On a tie the first cell in the list is
    // taken. The list must not be empty, since the result is dereferenced.
    auto lopsidedness = [&](Cell cell) {
        Cell sum(0, 0);
        for (Cell other : cells) sum += glm::sign(other - cell);
        return std::abs(sum.x) + std::abs(sum.y);
    };
    return *std::ranges::min_element(cells, {}, lopsidedness);
}

void Collecting::CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared)
{
    if (!Asks(GatherItemType::Item)) return;
    auto& event = GatherItemActivityMgrDelegate::Instance();
    std::vector<Cell> counted;
    for (auto& candy : cleared) {
        if (candy.color == event.CurrentColor()) counted.push_back(candy.cell);
    }
    if (counted.empty()) return;
    int count = static_cast<int>(counted.size());
    event.AddCollectNumInGame(count);
    Cell centre = Centre(counted);
    if (auto hint = Hint()) hint->StartAnim(event.CurrentColor(), count, board.PositionOf(centre.x, centre.y));
}

void Collecting::CheckCollectItemGenerateBooster(const Ref<Tile>& special)
{
    if (!Asks(GatherItemType::Booster)) return;
    // Counted before the kind is looked at, so a special that is neither striped nor wrapped
    // counts too, just without a hint.
    GatherItemActivityMgrDelegate::Instance().AddCollectNumInGame(1);
    auto striped = As<StripedCandy>(special);
    if (!striped && !Is<WrappedCandy>(special)) return;
    bool isVertical = striped && striped->direction == StripeDirection::Vertical;
    auto kind = !striped     ? GatherHintBombType::Round
                : isVertical ? GatherHintBombType::Vertical
                             : GatherHintBombType::Horizontal;
    if (auto hint = Hint()) hint->StartAnim(kind, board.PositionOf(special->x, special->y));
}

Ref<GatherItemHint> Collecting::Hint() const
{
    auto pool = board.fxPool ? board.fxPool->collectItemHintPool : nullptr;
    return pool ? pool->Take<GatherItemHint>({}) : nullptr;
}

} // namespace MatchGame::Scenes

#include "game/match3/flow/collecting.h"

#include <algorithm>
#include <cstdlib>

#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/events/gather_item/gather_item_hint.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

enum ItemType
{
    OneColor,
    Specials
};

bool Collecting::Asks(int itemType) const
{
    auto& event = GatherItemActivityMgrDelegate::Instance();
    if (board.TestMode || !event.CurrentTaskInfoNotNull() || event.CurrentItemType() != itemType) return false;
    return !board.IsBonusLevel() && !board.GetFlag(Flag::AwardBooster);
}

// The cell with the others spread most evenly around it
static Cell Centre(const std::vector<Cell>& cells)
{
    auto lopsidedness = [&](Cell cell) {
        Cell sum(0, 0);
        for (Cell other : cells) sum += glm::sign(other - cell);
        return std::abs(sum.x) + std::abs(sum.y);
    };
    return *std::ranges::min_element(cells, {}, lopsidedness);
}

void Collecting::CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared)
{
    if (!Asks(OneColor)) return;
    auto& event = GatherItemActivityMgrDelegate::Instance();
    std::vector<Cell> counted;
    for (auto& candy : cleared) {
        if (static_cast<int>(candy.color) == event.CurrentColor()) counted.push_back(candy.cell);
    }
    if (counted.empty()) return;
    int count = static_cast<int>(counted.size());
    event.AddCollectNumInGame(count);
    Cell centre = Centre(counted);
    GatherItemHint::StartAnim(event.CurrentColor(), count, board.PositionOf(centre.x, centre.y));
}

void Collecting::CheckCollectItemGenerateBooster(const Ref<Tile>& special)
{
    if (!Asks(Specials)) return;
    GatherItemActivityMgrDelegate::Instance().AddCollectNumInGame(1);
    Vec3 at = board.PositionOf(special->x, special->y);
    if (Is<WrappedCandy>(special)) GatherItemHint::StartAnim(GatherItemHint::Kind::Round, at);
    auto striped = As<StripedCandy>(special);
    if (!striped) return;
    bool isVertical = striped->direction == StripeDirection::Vertical;
    GatherItemHint::StartAnim(isVertical ? GatherItemHint::Kind::Vertical : GatherItemHint::Kind::Horizontal, at);
}

} // namespace MatchGame::Scenes

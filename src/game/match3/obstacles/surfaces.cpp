/*
 * Lays floor and makes neighbouring pieces of floor and lotion join up in their looks. ExtendFloor
 * writes the cell record and the floor layer, plays the spreading animation and, when that ends,
 * redraws the pieces around it. LookAround gets a test for what belongs together, and each piece
 * takes its shape from the result. Goal progress is counted afresh from the level, not added up
 * here.
 */
#include "game/match3/obstacles/surfaces.h"

#include <algorithm>

#include "game/framework/event_center.h"
#include "game/match3/pieces/special_candies.h"
#include "game/match3/pieces/surface.h"

namespace MatchGame::Scenes {

// --- Floors

bool Surfaces::HasExtendedFloor(int x, int y) const
{
    // The index is tested before the lookup, so cells off the board count as having no floor.
    int index = board.GetTileIndex(x, y);
    auto piece = index >= 0 ? As<Floor>(board.floor.at(index)) : nullptr;
    return piece && piece->IsExtended();
}

bool Surfaces::IsCurrentLevelHasFloorGoal() const
{
    return std::ranges::any_of(board.level->goals, [](auto& goal) {
        auto* elements = dynamic_cast<const CollectElementGoal*>(goal.get());
        return elements && elements->elementType == ElementType::Floor;
    });
}

// What lies there already, ice or cotton, stays: floor comes with a later blast.
void Surfaces::ExtendFloor(int index)
{
    // Indices outside the layer are ignored, so callers may pass the -1 of a tile that has no
    // cell.
    if (index < 0 || index >= static_cast<int>(board.floor.size())) return;
    CandyLevelTile& ground = board.LevelTile(index);
    if (ground.elementType != ElementType::None) return;
    Cell cell = board.CellAt(index);
    auto piece = board.tilePool->GetElementPool(ElementType::Floor)->Take<Floor>(board.PositionOf(index));
    piece->SetCell(cell.x, cell.y);
    ground.elementType = ElementType::Floor;
    board.floor[index] = piece;

    // Floor to the left or right makes it spread sideways, even if there is some above or below
    // too. With neither, it spreads vertically.
    bool isHorizontal = board.HasFloor(cell.x - 1, cell.y) || board.HasFloor(cell.x + 1, cell.y);
    // The cell is captured by value, since this call has returned when the animation ends.
    piece->PlayExtendAnim(!isHorizontal, Bind(this, [this, cell] { UpdateAroundBoardFloors(cell.x, cell.y); }));
    UpdateFloorGameState();
    board.UpdateGoals();
}

void Surfaces::ExtendFloorWhenSwappingTile(const Ref<Tile>& tileA, const Ref<Tile>& tileB)
{
    bool a = board.HasFloor(tileA), b = board.HasFloor(tileB);
    if (!a && !b) return;
    auto takesFloor = [](const Ref<Tile>& tile) { return Is<Candy>(tile) || Is<CandyColorBomb>(tile); };
    // One of the two has floor by now, so at most one of these lines lays any.
    if (!a && takesFloor(tileA)) ExtendFloor(tileA->GetIndex(board.Width()));
    if (!b && takesFloor(tileB)) ExtendFloor(tileB->GetIndex(board.Width()));
}

// Every cell with floor counts for the goal.
void Surfaces::UpdateFloorGameState()
{
    // Set, not added to, so repeated calls can't count a cell twice.
    board.gameState.collectedElements[ElementType::Floor] = board.level->GetElementNum(ElementType::Floor);
}

void Surfaces::UpdateAllBoardFloors(bool immediatelyUpdateUI)
{
    auto belongs = [this](int x, int y) { return board.HasFloor(x, y); };
    for (int i = 0; i < static_cast<int>(board.floor.size()); ++i) {
        auto piece = As<Floor>(board.floor[i]);
        if (!piece) continue;
        // Without this, pieces keep the status they have, and those still spreading finish by
        // themselves.
        if (immediatelyUpdateUI) piece->SetStatus(Floor::Status::Extended);
        Cell cell = board.CellAt(i);
        piece->SetAroundFloorState({LookAround(cell.x, cell.y, belongs)});
    }
}

// Floor that is still spreading isn't taken into account. Once it has spread, it redraws its surroundings itself.
void Surfaces::UpdateAroundBoardFloors(int centerX, int centerY)
{
    // Stricter than the test for the whole board, which accepts floor of any status.
    auto belongs = [this](int x, int y) { return HasExtendedFloor(x, y); };
    // Covers the centre and its eight neighbours, because a new piece alters the shape of those
    // diagonal to it as well.
    for (int y = centerY - 1; y <= centerY + 1; ++y) {
        for (int x = centerX - 1; x <= centerX + 1; ++x) {
            int index = board.GetTileIndex(x, y);
            if (auto piece = index >= 0 ? As<Floor>(board.floor[index]) : nullptr)
                piece->SetAroundFloorState({LookAround(x, y, belongs)});
        }
    }
}

// --- Lotion and adobe

void Surfaces::UpdateAllBoardLotion()
{
    auto belongs = [this](int x, int y) {
        int index = board.GetTileIndex(x, y);
        return index >= 0 && static_cast<bool>(board.lotions.at(index));
    };
    for (int i = 0; i < static_cast<int>(board.lotions.size()); ++i) {
        auto piece = As<Lotion>(board.lotions[i]);
        if (!piece) continue;
        // Movable snow listens for this and shows its effect only where neither a curtain nor a
        // cover lies. It goes out once for each piece of lotion.
        EventCenter::Instance().Dispatch(EventNames::CurtainShowEvent);
        Cell cell = board.CellAt(i);
        // Row 0 is the top one, and the piece is told so along with its neighbours.
        piece->SetAroundFloorState({LookAround(cell.x, cell.y, belongs), cell.y == 0});
    }
}

void Surfaces::UpdateAdobe()
{
    for (auto& piece : board.adobes) {
        if (auto adobe = As<Cover>(piece)) adobe->JudgeAdobe();
    }
}

} // namespace MatchGame::Scenes

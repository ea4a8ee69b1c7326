/*
 * Fills the cells with what is not a piece, taking each object from a pool in board.tilePool and
 * placing it at the cell's position. CreateLayers deals with one index: background, blank, then
 * the element, cover and markers that the level's record asks for. The other methods go over the
 * whole board or a whole list of the level. The objects are stored in the board's layers by cell
 * index, so those layers and the positions must have their full size beforehand. CreateBigObjects
 * gathers its parts from board.tiles, so the pieces must be in place before it runs.
 */
#include "engine/core/format.h"
#include "game/framework/event_center.h"
#include "game/match3/flow/level_builder.h"
#include "game/match3/flow/multi_tile_factory.h"
#include "game/match3/obstacles/curtain.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/outline_tile.h"
#include "game/match3/pieces/surface.h"
#include "game/match3/pieces/teleport.h"

// What lies under, over and around the pieces
namespace MatchGame::Scenes {

// Next to a border or a hole, a cell's background is higher, so that it meets the frame.
void LevelBuilder::CreateBackground(int x, int y)
{
    // With tileH 100 and tileBgHOnBorder 120, `more` is 20. A cell open only at the top becomes
    // 120 high and moves up by 10, so its lower edge stays where it was. Open on both sides, it is
    // 140 high and the shifts cancel out.
    float more = board.tileBgHOnBorder - board.tileH;
    float above = board.IsEmpty(x, y - 1) ? more : 0, below = board.IsEmpty(x, y + 1) ? more : 0;
    Vec3 at = board.PositionOf(x, y) + Vec3(0, (above - below) / 2, 0);
    auto background = board.tilePool->bgTilePool->Take<SpriteRenderer>(at);
    background->SetSize({board.tileW, board.tileH + above + below});
}

void LevelBuilder::CreateLayers(int index)
{
    Cell cell = board.CellAt(index);
    // A hole gets no background, but it still gets a blank below, so board.blanks has an entry for
    // each index passed in.
    if (!board.IsEmpty(cell.x, cell.y)) CreateBackground(cell.x, cell.y);
    auto blank = board.tilePool->blankPool->Take<Tile>(board.PositionOf(index));
    blank->SetCell(cell.x, cell.y);
    board.blanks[index] = blank;

    auto& record = board.level->tiles[index];
    // Written before the return for a missing record, so that such a cell is set to false instead
    // of keeping its former value.
    board.tileCurtainTag[index] = record && record->IsUnderCurtain();
    if (!record) return;
    CreateElement(record->elementType, index);
    CreateCover(record->coverType, index);
    CreateMarkers(*record, index);
}

void LevelBuilder::CreateElement(ElementType type, int index)
{
    // Indexed by the numeric value of ElementType, so the order must follow the enum, and a new
    // value needs an entry here. The null pointer in slot 0 is not used, because None returns
    // first.
    static constexpr Board::Layer Board::*layers[] = {nullptr,      &Board::ices,  &Board::ices2,  &Board::ices3,
                                                      &Board::lawn, &Board::lawn2, &Board::cotton, &Board::floor};
    if (type == ElementType::None) return;
    auto element = board.tilePool->GetElementPool(type)->Take<Tile>(board.PositionOf(index));
    (board.*layers[static_cast<size_t>(type)])[index] = element;
    // The floor is the one element that is told its cell here. Its object is named after it, such
    // as floor_3_4 for column 3 and row 4.
    if (type != ElementType::Floor) return;
    Cell cell = board.CellAt(index);
    element->SetCell(cell.x, cell.y);
    element->Owner().SetName(Format("floor_{0}_{1}", cell.x, cell.y));
}

void LevelBuilder::CreateCover(CoverType type, int index)
{
    // Again indexed by the enum's value. Slots 1 and 2 both lead to the vines, so two cover types
    // share one layer.
    static constexpr Board::Layer Board::*layers[] = {nullptr,          &Board::vines,   &Board::vines,
                                                      &Board::monsters, &Board::lotions, &Board::adobes};
    if (type == CoverType::None) return;
    auto cover = board.tilePool->GetCoverPool(type)->Take<Tile>(board.PositionOf(index));
    (board.*layers[static_cast<size_t>(type)])[index] = cover;
    if (type != CoverType::Adobe) return;
    Cell cell = board.CellAt(index);
    cover->SetCell(cell.x, cell.y);
    cover->UpdateLayerOrder();
}

void LevelBuilder::CreateMarkers(const CandyLevelTile& record, int index)
{
    const MatchTilePool& pools = *board.tilePool;
    Vec3 at = board.PositionOf(index);
    // Puts one teleport object on the cell. A cell that is both start and end of a teleport gets
    // two at the same place, the first drawn with isFirst true and the second with false.
    auto mark = [&](bool isFirst) {
        auto sprite = TeleportColorProvider::Instance().GetTeleportSprite(record, index, isFirst);
        pools.GetTeleportPool(record.teleportType)->Take<Teleport>(at)->SetImage(sprite);
    };
    if (record.teleportType != TeleportType::None) mark(true);
    if (record.teleportType == TeleportType::TeleportFromAndTo) mark(false);

    const std::pair<bool, Ref<ObjectPool>> others[] = {{record.isCollector, pools.collectorPool},
                                                       {record.topBorder, pools.topBorderPool},
                                                       {record.bottomBorder, pools.bottomBorderPool},
                                                       {record.leftBorder, pools.leftBorderPool},
                                                       {record.rightBorder, pools.rightBorderPool}};
    // These objects are not entered in a layer of the board, so they can't be looked up by cell
    // index later.
    for (auto& [isThere, pool] : others) {
        if (isThere) pool->GetObject(at);
    }
}

void LevelBuilder::CreateCurtains()
{
    for (CurtainData& data : board.level->curtainDatas) {
        // The list must not be empty, and its first and last index must be the top left and bottom
        // right corners. From cell (1, 2) to cell (3, 3) the difference is (2, 1), which gives a
        // curtain 3 wide and 2 high.
        int first = data.curtainIndex.front(), last = data.curtainIndex.back();
        Cell size = board.CellAt(last) - board.CellAt(first) + Cell(1);
        // `data` is a reference, so the size is written back into the level's own record, and it
        // has to be there before SetData gets the record.
        data.width = size.x;
        data.height = size.y;
        Vec3 middle = (board.PositionOf(first) + board.PositionOf(last)) / 2.0f;
        auto curtain = board.tilePool->curtainPool->Take<Curtain>(middle);
        curtain->SetData(data);
        board.curtains.push_back(curtain);
    }
    // Sent once, after all curtains are in board.curtains, and also when the level has none.
    EventCenter::Instance().Dispatch(EventNames::CurtainShowEvent);
}

void LevelBuilder::CreateOutline()
{
    // Half the extra height: with tileHBorder 110 and tileH 100 an outline open only at the top
    // moves up by 5, one open only at the bottom moves down by 5. If both are open, it stays
    // centred.
    float extra = (board.tileHBorder - board.tileH) / 2;
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) {
            if (board.IsEmpty(x, y)) continue;
            Neighbours empty = LookAround(x, y, [this](int x, int y) { return board.IsEmpty(x, y); });
            if (!empty.left && !empty.top && !empty.right && !empty.bottom) continue; // nothing to draw
            float up = (empty.top ? extra : 0) - (empty.bottom ? extra : 0);
            auto outline = board.tilePool->bgOutlinePool->Take<OutlineTile>(board.PositionOf(x, y) + Vec3(0, up, 0));
            auto record = board.GetCandyLevelTile(x, y);
            outline->Show(empty, board.IsCollector(x, y), record && record->isGenerator, board.extraHBorderTile);
        }
    }
}

void LevelBuilder::CreateBigObjects()
{
    for (auto& record : board.level->bigObjects) {
        std::vector<Ref<Tile>> parts;
        // Scans the whole board for each record, so the parts come in index order and cells
        // without a piece are left out. A null record skips the scan but still adds an entry to
        // multiTiles.
        for (int index = 0; record && index < static_cast<int>(board.tiles.size()); ++index) {
            if (board.tiles[index] && record->Contains(index)) parts.push_back(board.tiles[index]);
        }
        board.multiTiles.push_back(MultiTileFactory::Create(*board.tilePool, record, parts));
    }
}

} // namespace MatchGame::Scenes

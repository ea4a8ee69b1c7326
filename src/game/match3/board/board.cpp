/*
 * Answers what lies in each cell and what the level says about it, and takes pieces off the board.
 * Pieces and covers lie in layers that share one index, while holes, teleports, collectors and
 * floor are read from the level's own tiles. Timers and flags belong to the current `LevelPlay`,
 * so replacing it ends what the old play had under way. Releasing a hold can set off the next
 * step: gravity, or the check for the end of the level.
 */
#include "game/match3/board/board.h"

#include <algorithm>

#include "engine/core/timer.h"
#include "engine/tween/tweens.h"
#include "engine/ui/screen_points.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/board/tile_path.h"

namespace MatchGame::Scenes {

Board::Board() : play(std::make_unique<LevelPlay>()) {}
Board::~Board() = default;

void Board::BeginPlay()
{
    // The old play ends first, so that its timers don't run into the fresh state. The travellers
    // are destroyed before the reset.
    play = std::make_unique<LevelPlay>();
    for (auto& traveller : goalUiElements) {
        if (traveller) traveller->Destroy();
    }
    // Assigns only the `BoardState` part; the scene's fields, such as the pools and the camera,
    // stay as they are.
    static_cast<BoardState&>(*this) = {};
    gameState.Reset();
}

// A new `LevelPlay` ends the timers and animations of the old one at once, so that none of them runs in this frame
// either.
void Board::Destroyed()
{
    play = std::make_unique<LevelPlay>();
}

// --- Cells

int Board::GetTileIndex(int x, int y) const
{
    if (!IsInside(x, y)) return -1;
    // On a board 9 wide, (3, 2) is 3 + 2 × 9 = 21. The size is checked too, because `tiles` may be
    // shorter than the level's area.
    int index = x + y * Width();
    return index < static_cast<int>(tiles.size()) ? index : -1;
}

static Ref<Tile> At(const Board::Layer& layer, int index)
{
    return index >= 0 && index < static_cast<int>(layer.size()) ? layer[index] : nullptr;
}

Area Board::AreaAround(Cell first, Cell last) const
{
    // Cut off at the edges: on a 9 × 9 board, (0, 4) to (1, 5) gives x from 0 to 2 and y from 3 to
    // 6, with the centre at (0.5, 4.5).
    return {std::max(first.x - 1, 0),           std::max(first.y - 1, 0), std::min(last.x + 1, Width() - 1),
            std::min(last.y + 1, Height() - 1), first.x + 0.5f,           first.y + 0.5f};
}

Ref<Tile> Board::GetTile(int x, int y) const
{
    return At(tiles, GetTileIndex(x, y));
}

Ref<Tile> Board::GetTile(int index) const
{
    return At(tiles, index);
}

Ref<Tile> Board::GetCachedTile(int x, int y) const
{
    // Doesn't use `GetTileIndex`, which is bound to the size of `tiles`; here the cached layer's
    // own size counts.
    return IsInside(x, y) ? At(cachedTiles, x + y * Width()) : nullptr;
}

void Board::SetTile(const Ref<Tile>& tile, int x, int y)
{
    int index = GetTileIndex(x, y);
    if (index < 0) return;
    // The cell that held the piece before isn't cleared; that is up to the caller. A null `tile`
    // empties this one.
    tiles[index] = tile;
    if (tile) {
        tile->x = x;
        tile->y = y;
    }
}

int Board::IndexOf(const Ref<Tile>& tile) const
{
    if (!tile) return -1;
    // Searches for the entry itself and doesn't trust the piece's `x` and `y`, which can differ
    // from it.
    auto found = std::ranges::find(tiles, tile);
    return found == tiles.end() ? -1 : static_cast<int>(found - tiles.begin());
}

std::shared_ptr<CandyLevelTile> Board::GetCandyLevelTile(int x, int y) const
{
    return IsInside(x, y) ? level->tiles.at(x + y * Width()) : nullptr;
}

CandyLevelTile& Board::LevelTile(int index)
{
    auto& tile = level->tiles.at(index);
    // The new tile is stored in the level, so that changes made through the reference last.
    if (!tile) tile = std::make_shared<EmptyTile>();
    return *tile;
}

// --- What a cell is

bool Board::IsEmpty(int x, int y) const
{
    if (!IsInside(x, y)) return true;
    auto tile = GetCandyLevelTile(x, y);
    // A cell inside the board for which the level has no tile doesn't count as empty.
    return tile && tile->IsHole();
}

bool Board::IsCollector(int x, int y) const
{
    auto tile = GetCandyLevelTile(x, y);
    return tile && tile->isCollector;
}

bool Board::IsTeleportFrom(int x, int y) const
{
    auto tile = GetCandyLevelTile(x, y);
    return tile && tile->IsEntrance();
}

bool Board::IsTeleportTo(int x, int y) const
{
    auto tile = GetCandyLevelTile(x, y);
    return tile && tile->IsExit();
}

bool Board::IsTileCover(int x, int y) const
{
    int index = GetTileIndex(x, y);
    // Outside of the board the index is -1, for which `At` finds nothing in any layer.
    return At(vines, index) || At(monsters, index) || At(lotions, index) || At(adobes, index);
}

bool Board::IsTileCoverCurtain(int index) const
{
    return index >= 0 && index < static_cast<int>(tileCurtainTag.size()) && tileCurtainTag[index] == 1;
}

bool Board::IsCoverCurtain(const MultiTileObject& object) const
{
    return std::ranges::any_of(object.tiles, [this](int index) { return IsTileCoverCurtain(index); });
}

bool Board::IsCoveredTile(int index) const
{
    if (index < 0 || !level || index >= static_cast<int>(level->tiles.size())) return false;
    auto& tile = level->tiles[index];
    // A monster rules the cell out even if it has a top cover as well.
    if (!tile || tile->coverType == CoverType::Monster) return false;
    return tile->coverType != CoverType::None || tile->topCoverType != TopCoverType::None;
}

bool Board::HasFloor(int index) const
{
    if (index < 0 || !level || index >= static_cast<int>(level->tiles.size())) return false;
    auto& tile = level->tiles[index];
    return tile && tile->elementType == ElementType::Floor;
}

// --- Pieces leave

void Board::ReturnObject(const Ref<Tile>& tile)
{
    if (!tile) return;
    tile->OnDeSpawn();
    GiveBack(*tile);
    StopFall(tile);
}

void Board::StopFall(const Ref<Tile>& tile)
{
    // The entry can exist and yet hold no path, so both are checked.
    if (auto* path = tilePathDic.Find(tile.Get()); path && *path) (*path)->Stop();
}

void Board::RemoveFromTiles(const Ref<Tile>& tile)
{
    if (int index = IndexOf(tile); index >= 0) tiles[index] = nullptr;
}

void Board::ResetTilePos()
{
    for (auto& tile : tiles) {
        if (!tile) continue;
        tile->Owner().SetActive(true);
        // Goes by the piece's own `x` and `y`, not by its place in `tiles`.
        tile->Owner().SetPosition(PositionOf(tile->GetIndex(Width())));
    }
}

// --- Places

Cell Board::GetNearZeroPoint() const
{
    // Compared with squared distances, so pieces about 31.6 units or more from the origin are
    // passed over. If none is nearer, the result is (0, 0).
    float nearest = 1000;
    Cell cell(0, 0);
    for (auto& tile : tiles) {
        if (!tile) continue;
        Vec3 at = tile->Owner().Position();
        float distance = at.x * at.x + at.y * at.y;
        if (distance >= nearest) continue;
        nearest = distance;
        cell = tile->pos();
    }
    return cell;
}

void Board::InitUiTileSize()
{
    // The mark is set only once two positions are known, so a call that comes too early can be
    // repeated.
    if (initUiTileSize || tilePositions.size() < 2) return;
    initUiTileSize = true;
    auto onCanvas = [this](int index) {
        return ScreenToRectangle(mainCamera->ToScreen(PositionOf(index)), *canvas->Rect(), canvas->GetCamera());
    };
    Vec2 step = onCanvas(1) - onCanvas(0);
    // Cells 0 and 1 are neighbours in a row when the board is wider than 1; the larger part of the
    // step between them is taken as the size.
    uiTileSize = std::max(std::abs(step.x), std::abs(step.y));
}

// --- What is going on

void Board::DelayAction(float seconds, Action<> action)
{
    // Tied to the play, so `BeginPlay` and `Destroyed` drop the action with it.
    StartTimer(play.get(), seconds, std::move(action));
}

Busy Board::Unsettled(Flag flag)
{
    return Hold(flag, Bind(this, [this] { ApplyGravity(); }));
}

Busy Board::HoldEnd()
{
    return Hold(Flag::StartFlyTile, Bind(this, [this] {
                    bool isLeaving = !Owner().IsActive();
                    // Several holds can overlap. With two of them, the first release finds the
                    // flag still up and does nothing; the second one checks the level.
                    if (!isLeaving && !GetFlag(Flag::StartFlyTile)) CheckEndGame();
                }));
}

void Board::CountLater(float seconds, Action<> action)
{
    // The hold is taken now, not when the timer fires, so the level can't be judged during the
    // wait. It ends after the action, whose changes to the goals then count.
    DelayAction(seconds, Bind(this, [action, counting = HoldEnd()] {
                    action();
                    counting.End();
                }));
}

bool Board::AsksFor(CollectItemType item) const
{
    return std::ranges::any_of(level->goals, [&](auto& goal) {
        // Goals of other kinds give null here and never match.
        auto* items = dynamic_cast<const CollectObstacleGoal*>(goal.get());
        return items && items->obstacleType == item && !items->IsComplete(gameState);
    });
}

void Board::PlaySound(std::string_view name)
{
    SoundManager::Instance().PlaySound(name);
}

void Board::TellExploded(Cell cell)
{
    if (!TestMode) EventManager::Instance().NotifyEvent(Constant::Event::ExplosionSingleTile, cell);
}

} // namespace MatchGame::Scenes

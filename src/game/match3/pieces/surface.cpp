/*
 * Joins floor and lotion cells into continuous surfaces. The caller works out which neighbours
 * belong to the surface and passes them to SetAroundFloorState, which has SurfacePieces switch on
 * the fitting pieces. Lotion shows them at once, a floor only after it has been extended. When a
 * cell joins or leaves, its neighbours need their new state too.
 */
#include "game/match3/pieces/surface.h"

#include "engine/core/timer.h"
#include "game/match3/board/board.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

REGISTER_TYPE(SurfacePieces);
REGISTER_TYPE(Floor);
REGISTER_TYPE(Lotion);

void SurfacePieces::Hide()
{
    for (auto& piece : {leftTopObj, rightTopObj, leftBottomObj, rightBottomObj, topObj, bottomObj, leftObj, rightObj,
                        roundLeftTopObj, roundRightTopObj, roundLeftBottomObj, roundRightBottomObj, middleObj})
        piece->Owner().SetActive(false);
}

// Each cell draws its left half and the seam to its right neighbour.
void SurfacePieces::Show(const AroundFloorState& s)
{
    Hide();
    // Several rules may hold at once. A lone cell gets the four outer corners; a cell inside the
    // surface gets only `middleObj`. With a left neighbour and nothing above, the left half needs
    // no upper piece here, as that neighbour's `topObj` reaches over.
    const std::pair<bool, Ref<SpriteRenderer>> rules[] = {
        {!s.left && !s.top, leftTopObj},
        {!s.left && s.bottom && s.leftBottom, roundRightBottomObj},
        {!s.left && s.bottom && !s.leftBottom, leftObj},
        {!s.left && !s.bottom, leftBottomObj},
        {s.left && s.bottom && !s.leftBottom, roundLeftTopObj},
        {s.right && !s.top && !s.rightTop, topObj},
        {s.right && s.bottom && s.rightBottom, middleObj},
        {s.right && s.bottom && !s.rightBottom, roundRightTopObj},
        {s.right && !s.bottom && !s.rightBottom, bottomObj},
        {!s.right && !s.top, rightTopObj},
        {!s.right && s.bottom && s.rightBottom, roundLeftBottomObj},
        {!s.right && s.bottom && !s.rightBottom, rightObj},
        {!s.right && !s.bottom, rightBottomObj},
    };
    for (auto& [holds, piece] : rules) {
        if (holds) piece->Owner().SetActive(true);
    }
}

// --- Floors

bool CouldExtendFloor(const Board& board, const Ref<Tile>& tile)
{
    // Must come first: the tests below read the tile's position.
    if (!tile) return true;
    if (Is<SpecialBlock>(tile) || Is<MovableBlock>(tile) || Is<Collectable>(tile)) return false;
    return !board.IsCoveredTile(tile->x, tile->y);
}

void Floor::Init()
{
    Tile::Init();
    status = Status::Init;
    pieces->Hide();
}

void Floor::OnDeSpawn()
{
    // Stops an extension under way; its `done` is then not called.
    timer.Cancel();
}

void Floor::PlayExtendAnim(bool, Action<> done)
{
    // A second call is dropped together with its `done`, so nothing may wait for that one.
    if (status != Status::Init) return;
    status = Status::Extending;
    timer = StartTimer(this, 0.3f, Bind(this, [this, done] {
                           // Set before `done` runs, so that `done` can already call
                           // SetAroundFloorState and have the pieces shown. The end of the timer
                           // draws nothing by itself.
                           status = Status::Extended;
                           done();
                       }));
}

void Floor::SetAroundFloorState(const AroundFloorState& state)
{
    // Before the floor is extended this only stores the state; another call is needed afterwards
    // to show it.
    around = state;
    if (IsExtended()) pieces->Show(around);
}

// --- Lotion

void Lotion::Init()
{
    Cover::Init();
    pieces->Hide();
}

static void Place(SpriteRenderer& piece, Vec2 size, Vec2 at)
{
    piece.SetSize(size);
    piece.Owner().SetLocalPosition(Vec3(at, 0));
}

// In the top row it reaches higher.
void Lotion::SetAroundFloorState(const AroundFloorState& state)
{
    // With the default `topScale` of 0.32 both cases give 0.64; 0.5 would give 1.0 in the top row.
    float height = state.IsTop ? 2 * topScale : 0.64f;
    // Placed at half the height, the piece keeps its lower side on the middle of the cell and
    // grows only upwards.
    Place(*pieces->leftTopObj, {0.64f, height}, {-0.32f, height / 2});
    Place(*pieces->rightTopObj, {0.64f, height}, {0.32f, height / 2});
    // Spans from this cell's middle to that of its right neighbour, 0 to 1.28.
    Place(*pieces->topObj, {1.28f, height}, {0.64f, height / 2});
    pieces->Show(state);
}

} // namespace MatchGame::Common

/*
 * Builds a closet over several cells and breaks one bottle with each hit it takes. While the board
 * is set up, each cell adds itself and its bottle to a shared closet, which is shown once the
 * board is built. A hit then picks at random among the bottles that BottlesFor allows. The last
 * bottle broken gives the closet back and starts gravity.
 */
#include "game/match3/obstacles/perfume_closet.h"

#include "engine/core/random.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Common {

REGISTER_TYPE(PerfumeCloset);
REGISTER_TYPE(PerfumeBaseBlock);

// --- Its cells

static Ref<PerfumeCloset> NewCloset()
{
    auto closet = Tile::scene().tilePool->perfumeClosetPool->GetObject().Get<PerfumeCloset>();
    // Hidden until ShowCloset, because the cells join one at a time.
    closet->Owner().SetActive(false);
    closet->Init();
    return closet;
}

void PerfumeBaseBlock::SetUp(const SpecialBlockTile& cell)
{
    Board& board = scene();
    int corner = board.level->PerfumeCornerOf(GetIndex(board.Width()));
    if (corner < 0) return;
    Cell place = pos() - board.CellAt(corner);
    // The corner has to be set up before the other cells, because they take the closet from its
    // `whole`.
    auto closet = place == Cell(0) ? NewCloset() : As<PerfumeBaseBlock>(board.GetTile(corner))->whole;
    // The offset from the corner gives the position: (0, 0) is 1, LeftTop, and (1, 1) is 1 + 1 + 2
    // = 4, RightBottom.
    closet->Add(this, static_cast<PerfumePosition>(1 + place.x + 2 * place.y), cell.candyColor);
}

void PerfumeBaseBlock::OnBoardBuilt()
{
    // Only the closet's first tile does this, so a closet is laid out once and not by each of its
    // cells.
    if (whole && whole->Tiles.front() == this) whole->ShowCloset();
}

// A hit in the cell itself passes. One from beside needs a candy that can match in a row or column
// and is not covered; anything else in `hit.from` is refused.
bool PerfumeBaseBlock::ExtraDestroyLimit(const Hit& hit)
{
    if (!hit.isNeighbour) return true;
    auto candy = As<Candy>(hit.from);
    return candy && candy->CanHorizontalOrVerticalMatch() && !scene().IsCoveredTile(candy->x, candy->y);
}

// --- The closet

void PerfumeCloset::Init()
{
    Container::Init();
    // Colours and bottles of an earlier use must not show up in the next closet.
    ColorDict.Clear();
    for (auto& bottle : bottles) bottle->Owner().SetActive(false);
}

static size_t PlaceOf(PerfumePosition position)
{
    // Positions start at 1 and `bottles` at 0, so RightBottom, 4, is the bottle at index 3.
    return static_cast<size_t>(position) - 1;
}

void PerfumeCloset::Add(const Ref<Tile>& block, PerfumePosition position, CandyColor color)
{
    AddTile(block);
    ColorDict[position] = color;
    auto& bottle = bottles.at(PlaceOf(position));
    bottle->SetSprite(perfumes.at(static_cast<size_t>(color)));
    bottle->Owner().SetActive(true);
}

void PerfumeCloset::ShowCloset()
{
    if (Tiles.size() < 3) return;
    CalculateTransform();
    Owner().SetActive(true);
    Layers = static_cast<int>(Tiles.size());
    PostProcess();
    UpdateLayerOrder();
}

// --- Hits

std::vector<PerfumePosition> PerfumeCloset::BottlesFor(const Hit& hit) const
{
    auto beside = hit.isNeighbour ? As<Candy>(hit.from) : nullptr;
    std::vector<PerfumePosition> found;
    for (auto& [position, color] : ColorDict) {
        // Without a candy beside it, each standing bottle is a candidate. A red candy leaves only
        // the red ones, and if there are none, the hit does nothing.
        if (!beside || beside->color == color) found.push_back(position);
    }
    return found;
}

void PerfumeCloset::TakeHit(const Hit& hit)
{
    if (IsBreaking || !Owner().IsActive()) return;
    auto candidates = BottlesFor(hit);
    if (!candidates.empty()) BreakPerfume(Random::Pick(candidates));
}

void PerfumeCloset::BreakPerfume(PerfumePosition position)
{
    Board& board = scene();
    const MatchEffectPool& fx = *board.fxPool;
    Object& bottle = bottles.at(PlaceOf(position))->Owner();
    bottle.SetActive(false);
    board.ShowFx(PickPool({fx.PerfumeBlueExplosionPool, fx.PerfumeGreenExplosionPool, fx.PerfumeOrangeExplosionPool,
                           fx.PerfumePurpleExplosionPool, fx.PerfumeRedExplosionPool, fx.PerfumeYellowExplosionPool},
                          ColorDict[position]),
                 bottle.Position());
    // Removed only now, because the effect above still needs the bottle's colour, and the check
    // for the last bottle below needs it gone.
    ColorDict.Remove(position);
    board.gameState.AddObstacle(CollectItemType::Perfume);
    board.PlaySound("Perfume");
    board.UpdateGoals();
    ColorDict.IsEmpty() ? PlayClosetBreakAnim() : StayShut();
}

void PerfumeCloset::StayShut()
{
    constexpr float seconds = 0.4f; // of its shaking
    IsBreaking = true;
    Shake();
    scene().DelayAction(seconds, Bind(this, [this] { IsBreaking = false; }));
}

void PerfumeCloset::PlayClosetBreakAnim()
{
    Board& board = scene();
    board.ShowFx(board.fxPool->PerfumeClosetExplosionPool, Owner().Position());
    ReturnObj();
    board.ApplyGravity();
}

} // namespace MatchGame::Common

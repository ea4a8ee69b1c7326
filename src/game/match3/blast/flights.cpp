/*
 * Takes pieces, covers and elements off the board and sends them to whatever collects them. A
 * curtain that wants the candy's colour comes first, then the goal's icon; without either, the
 * tile goes straight back to its pool. On the way to a curtain the candy itself moves, while for a
 * goal Send moves a copy. Both ways update the goals on landing, and since much can change in
 * flight, the callbacks test what they hold.
 */
#include "game/match3/blast/flights.h"

#include <algorithm>

#include "engine/core/lease.h"
#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/hud/goals/goal_traveller.h"
#include "game/match3/obstacles/curtain.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Scenes {

// --- Where something goes

void Flights::TargetAction(const Ref<Tile>& tile, bool onlyDestroySelf)
{
    if (!tile) return;
    if (onlyDestroySelf) return board.ReturnObject(tile);
    if (auto curtain = GetTargetCurtain(tile)) {
        // Each Expect is followed by one ReduceCount: here on landing, in
        // TargetCurtainActionWithoutAnim at once.
        curtain->Expect();
        return DoCurtainTargetAction(tile, curtain);
    }
    GoTo(board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(tile) : nullptr, tile);
}

void Flights::GoTo(const Icon& icon, const Ref<Tile>& tile)
{
    if (!icon || icon->isCompleted)
        board.ReturnObject(tile);
    else
        DoTargetAction(tile, icon);
}

// Reads the kind of cover from the level, so it has to run before the cell is changed: with None
// there, nothing flies.
void Flights::TargetCoverAction(int index)
{
    auto& cell = board.level->tiles.at(index);
    if (!cell || cell->coverType == CoverType::None) return;
    // Whatever is not vine, adobe or lotion by its base type is looked up among the monsters.
    CoverType type = CoverTypeUtils::BaseType(cell->coverType);
    const Board::Layer& layer = type == CoverType::Vine     ? board.vines
                                : type == CoverType::Adobe  ? board.adobes
                                : type == CoverType::Lotion ? board.lotions
                                                            : board.monsters;
    if (Ref<Tile> cover = layer.at(index))
        GoTo(board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(type) : nullptr, cover);
}

void Flights::TargetElementAction(int index)
{
    auto& cell = board.level->tiles.at(index);
    if (!cell) return;
    // An element with no layer in this list, such as the floor, ends in null and sends nothing.
    const Board::Layer* layer = cell->elementType == ElementType::Ice     ? &board.ices
                                : cell->elementType == ElementType::Ice2  ? &board.ices2
                                : cell->elementType == ElementType::Ice3  ? &board.ices3
                                : cell->elementType == ElementType::Lawn  ? &board.lawn
                                : cell->elementType == ElementType::Lawn2 ? &board.lawn2
                                                                          : nullptr;
    if (!layer || !layer->at(index)) return;
    GoTo(board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(cell->elementType) : nullptr, layer->at(index));
}

void Flights::TargetActionWithoutAnim(const Ref<Tile>& tile)
{
    if (!tile || TargetCurtainActionWithoutAnim(tile)) return;
    tile->UpdateGameState(board.gameState);
    board.UpdateGoals();
}

// Candies that are drawn into a new special leave out of it.
static Vec3 WayToSpecial(const Board& board, const Tile& tile)
{
    // The place in cachedTiles is the cell of the special. A candy one column to the left of it
    // gets a vector of one column to the right.
    auto special = std::ranges::find_if(board.cachedTiles, [](auto& made) { return static_cast<bool>(made); });
    if (tile.leavesLater <= 0 || special == board.cachedTiles.end()) return Vec3(0);
    return board.PositionOf(static_cast<int>(special - board.cachedTiles.begin())) - board.PositionOf(tile.x, tile.y);
}

// --- Curtains

bool Flights::TargetCurtainActionWithoutAnim(const Ref<Tile>& tile)
{
    auto curtain = GetTargetCurtain(tile);
    if (!curtain) return false;
    curtain->Expect();
    curtain->ReduceCount();
    return true;
}

Ref<Curtain> Flights::GetTargetCurtain(const Ref<Tile>& tile) const
{
    auto candy = As<Candy>(tile);
    if (!candy || candy->CanClickExplode()) return nullptr;
    Ref<Curtain> best;
    for (auto& curtain : board.curtains) {
        if (!curtain->Wants(candy->color)) continue;
        // Of the curtains that want the colour the highest level wins, and on a tie the first:
        // levels 1, 3, 3 give the second.
        if (!best || curtain->GetCurtainLevel() > best->GetCurtainLevel()) best = curtain;
    }
    return best;
}

static float TravelTime(float distance, float speed)
{
    // Scattered so that candies sent together need not land together: 10 units at speed 20 take
    // between 0.35 and 0.65 s.
    return distance / speed + Random::Between(-0.15f, 0.15f);
}

// The candy itself travels, in front of the curtain.
void Flights::DoCurtainTargetAction(const Ref<Tile>& tile, const Ref<Curtain>& curtain)
{
    // A fall still running would pull against the flight.
    board.StopFall(tile);
    Object& piece = tile->Owner();
    int order = tile->mainSprite->Order();
    tile->mainSprite->SetOrder(curtain->target->Order());
    float wait = tile->leavesLater;
    // A candy drawn into a special starts from the special's place, at size zero until the wait is
    // over.
    if (wait > 0) {
        piece.SetPosition(piece.Position() + WayToSpecial(board, *tile));
        piece.SetLocalScale(0);
    }
    Vec3 aim = curtain->target->Owner().Position();
    float time = TravelTime(glm::distance(piece.Position(), aim), 10);

    // The lease is empty if the tile went back to its pool during the flight; the curtain and the
    // goals still get their due.
    auto arrive = [this, tile = Lease<Tile>(tile), curtain, order] {
        if (curtain) curtain->ReduceCount();
        if (tile) {
            // Put back before the return, after which the piece may be in other hands.
            tile->mainSprite->SetOrder(order);
            board.ReturnObject(tile);
        }
        board.UpdateGoals(); // the candy counts for a goal, too
        board.PlaySound("CurtainCollect");
    };
    Sequence(board.Play())
        .Insert(wait, MoveTo(piece, aim, time).Ease(Ease::InQuad))
        .Insert(wait, ScaleTo(piece, 1.1f, 0.2f * time))
        .Insert(wait + 0.18f * time, ScaleTo(piece, 0.8f, 0.8f * time))
        .Call(wait + time, Bind(board.Play(), arrive));
}

// --- Goals. A copy of the goal's icon travels; the piece goes back to its pool at once.

struct Flights::Journey
{
    float wait = 0;  // s, out of sight
    Vec3 from{0};    // where the copy is first seen, from its own place
    float fall = 0;  // s; the copy first drops two units
    float speed = 1; // units a second
    float scale = 1;
    bool pops = false;
    bool playsParticle = false;
    EaseCurve curve; // without one it flies ever faster
};

void Flights::DoTargetAction(const Ref<Tile>& tile, const Icon& icon)
{
    if (!tile->FliesToGoal()) return CollectAtOnce(tile, icon);
    bool isCollectable = Is<Collectable>(tile);
    // A part of a larger obstacle flies for the whole, from its place and with its picture.
    auto part = dynamic_cast<MultiTilePart*>(tile.Get());
    Ref<MultiTile> whole = part ? part->GetOwner() : nullptr;
    Icon traveller = UI::MakeTraveller(icon, whole ? whole->Owner().Position() : tile->Owner().Position());
    traveller->ReadyForReachGoal(*board.fxPool, tile);

    Journey journey{.wait = tile->leavesLater,
                    .from = WayToSpecial(board, *tile),
                    .speed = isCollectable ? 15.0f : 20.0f,
                    .pops = isCollectable,
                    .playsParticle = !isCollectable};
    if (!isCollectable) {
        journey.fall = 0.2f;
        journey.curve = board.FlyToTargetCurve;
    }
    if (whole && whole->sprite) {
        journey.scale = 2; // as large as the obstacle, which covered two by two cells
        journey.pops = true;
        traveller->image->SetSprite(whole->sprite->GetSprite());
    }
    SendLater(traveller, icon, journey);
    // The journey already holds what it needs from the tile, which may be in use again before the
    // copy leaves.
    board.ReturnObject(tile);
}

void Flights::CollectAtOnce(const Ref<Tile>& tile, const Icon& icon)
{
    icon->PlayParticle();
    icon->Bounce();
    board.ReturnObject(tile);
    board.DelayAction(0.2f, Bind(board.Play(), [this] { board.UpdateGoals(); }));
}

void Flights::SendLater(const Icon& traveller, const Icon& icon, const Journey& journey)
{
    if (journey.wait <= 0) return Send(traveller, icon, journey);
    traveller->Owner().SetActive(false);
    board.DelayAction(journey.wait, Bind(board.Play(), [this, traveller, icon, journey] {
                          if (!traveller || !icon) return;
                          traveller->Owner().SetActive(true);
                          Send(traveller, icon, journey);
                      }));
}

void Flights::Send(const Icon& traveller, const Icon& icon, const Journey& journey)
{
    Object& copy = traveller->Owner();
    Vec3 aim = icon->Owner().Position();
    // Measured from the tile's place, before the shift by journey.from: neither that nor the fall
    // changes the flying time.
    float time = TravelTime(glm::distance(copy.Position(), aim), journey.speed);
    // With a parent scale of 0.5, a uiTileSize of 80 and a row step of 2, a world unit is 20 on
    // the canvas.
    float unit = copy.Parent()->WorldScale().y * board.uiTileSize / board.RowStep(); // a world unit on the canvas
    copy.SetLocalScale(journey.scale);

    Vec3 place = copy.Position();
    copy.SetPosition(place + journey.from * unit);
    Sequence way(board.Play());
    if (journey.fall > 0) way.Append(MoveTo(copy, place - Vec3(0, 2 * unit, 0), journey.fall));
    Tween flight = MoveTo(copy, aim, time);
    journey.curve.IsEmpty() ? flight.Ease(Ease::InQuad) : flight.Ease(journey.curve);
    way.Append(flight);
    if (journey.pops) way.Join(ScaleTo(copy, 1.1f * journey.scale, 0.2f * time));
    // With a fall of 0.2 s and a flight of 1 s, a copy that pops swells from 0.2 to 0.4 s and
    // shrinks from 0.38 to 1.18 s. One that does not pop starts to shrink at 0.18 s, still
    // falling.
    float popsAt = journey.pops ? journey.fall : 0;
    way.Insert(popsAt + 0.18f * time, ScaleTo(copy, 0.8f, 0.8f * time));
    way.Call(journey.fall + time, Bind(board.Play(), [this, traveller, icon, playsParticle = journey.playsParticle] {
                 Arrive(traveller, icon, playsParticle);
             }));
}

void Flights::Arrive(const Icon& traveller, const Icon& icon, bool playsParticle)
{
    if (traveller) {
        traveller->ReachGoal(traveller->Owner().Position());
        traveller->Owner().Destroy();
    }
    // Comes before the test for the icon, because the goals change even if it is gone.
    board.UpdateGoals();
    if (!icon) return;
    if (playsParticle) icon->PlayParticle();
    icon->Bounce();
}

} // namespace MatchGame::Scenes

/*
 * Decides whether a hit counts and then breaks the block. DestroyBlock asks Accepts, notes the hit
 * and calls DestroyBlockInternal, where special and movable blocks add to the tally, show their
 * blast, run the goal action and leave their cell. The noted ids let one explosion that reaches a
 * block several times count once, and Init clears them for the next use.
 */
#include "game/match3/pieces/block.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "game/framework/event_center.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(SpecialBlock);
REGISTER_TYPE(Unbreakable);
REGISTER_TYPE(MovableBlock);
REGISTER_TYPE(DroppableBlock);
REGISTER_TYPE(Coin);

// --- Hits

void Block::Init()
{
    Tile::Init();
    isBreaking = false;
    // A reused piece would otherwise refuse explosions that had struck it in its former life.
    explosionIdList.clear();
    SetCurrentLayer(Layers);
}

bool Block::Accepts(const Hit& hit)
{
    if (!destructable) return false;
    if (!hit.id.empty()) {
        // In test mode one noted explosion is enough to refuse each later one that has an id.
        bool anyCounts = scene().TestMode && !explosionIdList.empty();
        // Hits without an id skip this check and can't be recognised as repeats here.
        if (anyCounts || std::ranges::find(explosionIdList, hit.id) != explosionIdList.end()) return false;
    }
    if (hit.isNeighbour) {
        // A cover shields the block from blasts beside it, but not from those in its own cell.
        if (scene().IsCoveredTile(x, y) || neighbourEffectType == NeighbourEffectType::None) return false;
        // Match2 blocks give way only to matches and colour blasts next to them, so another type
        // of explosion there is refused.
        bool isGentle = hit.type != ExplosionType::Match && hit.type != ExplosionType::Color;
        if (neighbourEffectType == NeighbourEffectType::Match2 && isGentle) return false;
    }
    return ExtraDestroyLimit(hit);
}

void Block::DestroyBlock(const Hit& hit)
{
    if (!Accepts(hit)) return;
    if (hit.id.empty())
        isBreaking = true;
    else
        explosionIdList.push_back(hit.id);
    DestroyBlockInternal(hit);
}

// --- Special blocks

void SpecialBlock::Init()
{
    Block::Init();
    Breaking = false;
}

void SpecialBlock::OnGravityEnd()
{
    Block::OnGravityEnd();
    // Once the board has come to rest, the block is no longer breaking.
    Breaking = false;
}

void SpecialBlock::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    ShowEffect(fxPool.GetSpecialBlockExplosion(type), at);
}

void SpecialBlock::UpdateGameState(MatchGameState& state)
{
    state.AddSpecialBlock(type);
}

void SpecialBlock::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    // Negative if the block is no longer on the board. It still counts and shows its blast then,
    // but no cell is cleared.
    int index = board.IndexOf(this);
    UpdateGameState(board.gameState);
    ShowExplosionFx(*board.fxPool);
    board.TargetAction(this);
    if (index >= 0) board.tiles[index] = nullptr;
}

// --- Movable blocks

void MovableBlock::Created()
{
    Block::Created();
    effect = Find("effect");
}

void MovableBlock::Activated()
{
    Block::Activated();
    // Deactivated tests the type again to remove the listener, so the type must not change in
    // between.
    if (type == MovableBlockType::MovableSnow)
        EventCenter::Instance().AddListener(EventNames::CurtainShowEvent, Bind(this, &MovableBlock::OnCurtainShow));
}

void MovableBlock::Deactivated()
{
    if (type == MovableBlockType::MovableSnow)
        EventCenter::Instance().RemoveListener(EventNames::CurtainShowEvent, Bind(this, &MovableBlock::OnCurtainShow));
    Block::Deactivated();
}

void MovableBlock::OnCurtainShow()
{
    // Blocks whose template has no child named "effect" skip this.
    if (effect) effect->SetActive(!scene().IsTileCoverCurtain(x, y) && !scene().IsCoveredTile(x, y));
}

void MovableBlock::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    ShowEffect(fxPool.GetMovableBlockExplosion(type), at);
}

void MovableBlock::UpdateGameState(MatchGameState& state)
{
    state.AddMovableBlock(type);
}

void MovableBlock::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    int index = board.IndexOf(this);
    UpdateGameState(board.gameState);
    // The blast needs the place of the cell, so there is none for a block off the board.
    if (index >= 0) ShowExplosionFx(*board.fxPool, board.PositionOf(index));
    board.TargetAction(this);
    // The sound is found by the name of the enum value, so renaming that value changes the sound
    // asked for.
    board.PlaySound(NameOf(type));
    if (index >= 0) board.tiles[index] = nullptr;
}

// --- Droppable blocks

void DroppableBlock::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    ShowEffect(fxPool.GetDroppableBlockExplosion(type), at);
}

void DroppableBlock::UpdateGameState(MatchGameState& state)
{
    state.AddDroppableBlock(type);
}

} // namespace MatchGame::Common

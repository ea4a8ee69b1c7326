#pragma once

#include <string>

#include "game/levels/records/candy_level_tile.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// What strikes a block
struct Hit
{
    ExplosionType type = ExplosionType::Match;
    bool isNeighbour = false; // the blast was beside it
    Ref<Tile> from;           // the piece that burst
    std::string id;           // the blast, if it may strike each block only once; usually empty
};

// An obstacle that takes hits. `DestroyBlock` decides whether a hit counts, and `DestroyBlockInternal` what it does.
class Block : public Tile
{
    FIELDS(Block, Tile, neighbourEffectType, Layers)
public:
    enum class NeighbourEffectType : int32_t
    {
        Match1, // every blast beside it counts
        Match2, // only blasts of groups and colour bombs beside it count
        None
    };

    void DestroyBlock(const Hit& hit);
    virtual bool ExtraDestroyLimit(const Hit&) { return true; } // false: the kind refuses it
    virtual void DestroyBlockInternal(const Hit& hit) = 0;
    virtual ElementType GeneralElementType() const { return ElementType::None; } // the goal that it counts for
    virtual CoverType GeneralCoverType() const { return CoverType::None; }

    void Init() override;
    void OnGravityEnd() override { isBreaking = false; }
    int currentLayer() const { return layersLeft; }
    void SetCurrentLayer(int layer) override { layersLeft = layer; }
    int HitsLeft() const override { return layersLeft; }

    bool isBreaking = false; // has taken a hit since the board last rested
    std::vector<std::string> explosionIdList;
    NeighbourEffectType neighbourEffectType = NeighbourEffectType::Match2;
    int Layers = 1; // hits

private:
    bool Accepts(const Hit& hit);

    int layersLeft = 1;
};
ENUM_NAMES(Block::NeighbourEffectType, Match1, Match2, None)

// Stands in its cell.
class SpecialBlock : public Block
{
    FIELDS(SpecialBlock, Block, type)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
    void UpdateGameState(MatchGameState& state) override;
    void DestroyBlockInternal(const Hit& hit) override; // counts it, shows the burst and takes it off the board
    void Init() override;
    void OnGravityEnd() override;
    virtual void SetUp(const SpecialBlockTile&) {} // reads its settings from the level's cell
    virtual void OnBoardBuilt() {}
    bool IsFixed() const override { return true; }
    bool IsFlyTarget() const override { return !SpecialBlockTypeUtils::NoSelectableByFly(type); }

    SpecialBlockType type = SpecialBlockType::Snow;
    bool Breaking = false; // its breaking is being played
};

class Unbreakable : public SpecialBlock
{
    FIELDS(Unbreakable, SpecialBlock)
};

// Falls like a candy.
class MovableBlock : public Block
{
    FIELDS(MovableBlock, Block, type)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
    void UpdateGameState(MatchGameState& state) override;
    void DestroyBlockInternal(const Hit& hit) override;
    virtual MovableBlockType GoalType() const { return type; } // the kind as which it counts now

    MovableBlockType type = MovableBlockType::MovableSnow;
    Ref<Object> effect; // "effect" over movable snow, while nothing covers it

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;

private:
    void OnCurtainShow();
};

// Leaves with the first blast in or beside its cell.
class DroppableBlock : public Tile
{
    FIELDS(DroppableBlock, Tile, type)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
    void UpdateGameState(MatchGameState& state) override;

    DroppableBlockType type = DroppableBlockType::Coin;
};

class Coin : public DroppableBlock
{
    FIELDS(Coin, DroppableBlock)
};

} // namespace MatchGame::Common

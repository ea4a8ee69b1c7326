#pragma once

#include <vector>

#include "engine/animation/animator.h"
#include "engine/core/timer.h"
#include "engine/render/sprite_renderer.h"
#include "engine/tween/tweens.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::Scenes {
class Board;
}

namespace MatchGame::Common {

class MatchEffectPool;
class MatchGameState;
class MultiTile;
class Tile;

using Cell = IVec2; // column and row, from the upper left

// The kind of a blast, for blocks that take only some
enum class ExplosionType : int32_t
{
    Match, // a tapped group
    Bomb,
    Color,
    Replace, // makes room for something else: no effect, and nothing counts
    Fly
};
ENUM_NAMES(ExplosionType, Match, Bomb, Color, Replace, Fly)

// How the player began the move
enum class OperationType : int32_t
{
    None,
    Switch,
    Click,
    Booster
};
ENUM_NAMES(OperationType, None, Switch, Click, Booster)

// Whatever lies in one cell of the board: pieces, and the layers under and over them. They come from pools and go back
// there; the board alone says where they are.
class Tile : public Component
{
    FIELDS(Tile, Component, newoffset, destructable)
public:
    static constexpr float tweenDuration = 0.6f; // s; fades

    // --- What each kind answers
    virtual void ShowExplosionFx(MatchEffectPool& fxPool) { ShowExplosionFx(fxPool, Owner().Position()); }
    virtual void ShowExplosionFx(MatchEffectPool& /*fxPool*/, Vec3 /*at*/) {}
    virtual void UpdateGameState(MatchGameState& /*state*/) {} // adds it to what the player has collected
    virtual void InitSubSprite();
    virtual void InitMainSprite(); // finds its pictures
    virtual void Init();           // for a new life on the board
    virtual void UpdateLayerOrder();
    virtual void OnGravityEnd() {}                      // all pieces have landed
    virtual void OnTerminusGravityEnd(OperationType) {} // the move is over
    virtual void OnDeSpawn() {}                         // on its way back to the pool
    virtual bool IsFixed() const { return false; }      // gravity leaves it where it is
    virtual Ref<MultiTile> FallsWith() const;           // the obstacle whose parts fall together, or nothing
    virtual bool FliesToGoal() const { return true; }   // false: counts without a flight, as many leave at once
    virtual bool IsFlyTarget() const { return true; }   // whether fly candies may land on it
    virtual bool FeelsBlasts() const { return true; }   // false: a blast in its cell would change nothing
    virtual int HitsLeft() const { return 1; }          // how many hits it takes
    virtual int HitPriority() const { return 100; }     // which of several under a finger is meant
    virtual std::vector<Cell> ExplosionIndexList() { return {}; }
    virtual void SetCurrentLayer(int) {} // of blocks: the hits left

    Cell pos() const { return {x, y}; }
    int GetIndex(int boardWidth) const { return x + boardWidth * y; }
    void SetCell(int newX, int newY); // also names the object after it, "3_5"
    static Board& scene();
    void StopMoves(); // stops its tweens where they are, without their callbacks

    TimerHandle DelayAction(float seconds, Action<> action); // dropped if the piece leaves the board before

    // --- Passages cut the picture to the cell. Falls are shown by its `TilePath`.
    using Done = Action<>;
    void EnableMask();
    void DisableMask();
    void TeleportFrom(float duration, Done done); // sinks out of its cell
    void TeleportTo(float duration, Done done);   // comes down into it
    void FadeIn(Done done = {});
    void FadeOut(Done done);

    // Parts of its template; a kind may lack any.
    Ref<Object> mainTrans; // "picture": what moves when it goes through a passage
    Ref<Object> fxTrans;   // "fx": effects that show while it rests
    Ref<SpriteRenderer> mainSprite, subSprite;
    Ref<Animator> animator;
    Ref<SpriteMask> spriteMask;
    Ref<Object> bombfxTrans; // "glow", under the picture
    Vec3 newoffset{0};       // of the picture in its cell
    bool destructable = true;

    int x = 0, y = 0;

    // --- Marks of the running move; they are reset when the piece comes from its pool.
    bool lockExplosion = false;
    bool lockGravity = false;
    bool newCandyProtected = false; // made by this move: nothing blasts it yet
    bool isReplace = false;
    bool showfx = true;    // false: skips its burst once
    float leavesLater = 0; // s, by which its flight to the goal is delayed
    bool IsSpawningShoes = false;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void KeepGlowBelow(); // what glows stays under the picture

private:
    void ResetMarks();
    void FadeAll(float from, float to, Done done);

    Tween alphaTweener;
};

// The piece as one of a narrower kind, or nothing
template<class T> Ref<T> As(const Ref<Tile>& tile)
{
    return dynamic_cast<T*>(tile.Get());
}
template<class T> bool Is(const Ref<Tile>& tile)
{
    return dynamic_cast<T*>(tile.Get()) != nullptr;
}

} // namespace MatchGame::Common

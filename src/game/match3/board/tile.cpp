/*
 * Carries a piece through its repeated lives from a pool. Created looks up the parts of the
 * template once, Activated puts marks, mask and picture back for each new life, and Deactivated
 * ends what is still running. Passages slide the picture by one row while a mask cuts it to the
 * cell, and fades animate one value of the sprite's material. Parts may be missing, so many steps
 * test for them first.
 */
#include "game/match3/board/tile.h"

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/core/timer.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

static constexpr std::string_view allAlpha = "_AllAlpha";

Board& Tile::scene()
{
    return *Board::Instance();
}

Ref<MultiTile> Tile::FallsWith() const
{
    return nullptr;
}

void Tile::SetCell(int newX, int newY)
{
    // Changes what the piece knows of itself; its position in the scene stays as it is.
    x = newX;
    y = newY;
    Owner().SetName(Format("{0}_{1}", x, y));
}

// --- A life on the board

void Tile::Created()
{
    mainTrans = Find("picture");
    fxTrans = Find("fx");
    bombfxTrans = Find("glow");
    spriteMask = Get<SpriteMask>();
    if (spriteMask) spriteMask->SetEnabled(false);
    InitMainSprite();
}

void Tile::InitMainSprite()
{
    // Without a "picture" the search starts at the piece's own object.
    const Object& visual = mainTrans ? *mainTrans : Owner();
    mainSprite = visual.GetBelow<SpriteRenderer>(true);
    animator = visual.GetBelow<Animator>(true);
    if (mainSprite && mainSprite->Owner().ChildCount() > 0)
        subSprite = mainSprite->Owner().Child(0)->Get<SpriteRenderer>();
}

void Tile::InitSubSprite()
{
    if (subSprite) subSprite->SetAlpha(0);
}

void Tile::Activated()
{
    ResetMarks();
    // Undoes what EnableMask may have left behind: hidden effects, a stopped animator, masked
    // sprites.
    DisableMask();
    Init();
    Owner().SetLocalScale(1);
    Owner().SetLocalRotation(Quat(1, 0, 0, 0));
}

// Done when a piece comes to the board, not when it leaves: the move may still set some of them after that.
void Tile::ResetMarks()
{
    newCandyProtected = false;
    isReplace = false;
    IsSpawningShoes = false;
    showfx = true;
    leavesLater = 0;
}

void Tile::Init()
{
    if (mainSprite) {
        Object& picture = mainSprite->Owner();
        mainSprite->SetAlpha(1);
        mainSprite->SetMaskMode(MaskMode::None);
        picture.SetLocalScale(1);
        picture.SetLocalRotation(Quat(1, 0, 0, 0));
        picture.SetLocalPosition(newoffset);
        UpdateLayerOrder();
    }
    InitSubSprite();
    // The locks are cleared here and not in ResetMarks, so an override of Init that leaves this
    // one out keeps the old locks.
    lockExplosion = lockGravity = false;
}

// Each row is drawn over those below it.
void Tile::UpdateLayerOrder()
{
    // Row 0 gets order 12, row 8 gets 4.
    if (mainSprite) mainSprite->SetOrder(12 - y);
}

TimerHandle Tile::DelayAction(float seconds, Action<> action)
{
    // A pooled object outlives its stay on the board, so that it still exists proves nothing. The
    // lease, taken now and tested when the timer fires, keeps the action from a later life of the
    // same object.
    return StartTimer(this, seconds, Bind(this, [lease = Lease<Tile>(this), action] {
                          if (lease) action();
                      }));
}

void Tile::KeepGlowBelow()
{
    if (!bombfxTrans) return;
    int order = mainSprite->Order();
    for (Renderer* glow : bombfxTrans->GetAllBelow<Renderer>(true)) {
        // With the picture at order 9, a glow at 9 or more goes to 7, and one at 8 stays.
        if (glow->Order() >= order) glow->SetOrder(order - 2);
    }
}

void Tile::StopMoves()
{
    KillTweens(Owner());
    if (!mainTrans) return;
    KillTweens(*mainTrans);
    // The passages lift the mask in their callbacks, which do not run when their tweens are
    // killed.
    DisableMask();
}

void Tile::Deactivated()
{
    // A piece may be switched off while it is still out, as `TilePath::BeginAsNew` does; its
    // tweens are then left alone.
    if (auto pooled = Get<PooledObject>(); pooled && !pooled->IsOut()) StopMoves();
    if (!alphaTweener.IsRunning()) return;
    alphaTweener.Kill();
    // The fade would have put this back at its end, which it no longer reaches. The sprite exists
    // here, since FadeAll starts no tween without one.
    mainSprite->OwnMaterial().SetFloat(allAlpha, 1);
}

// --- Passages

// Sets it for all sprites of the piece.
static void SetMaskMode(const Tile& tile, MaskMode mode)
{
    if (!tile.mainTrans) return;
    for (SpriteRenderer* part : tile.mainTrans->GetAllBelow<SpriteRenderer>(true)) part->SetMaskMode(mode);
}

void Tile::EnableMask()
{
    // SetMaskMode changes sprite renderers alone, so the effects are hidden instead of cut.
    if (fxTrans) fxTrans->SetActive(false);
    if (animator) animator->SetEnabled(false);
    if (spriteMask) spriteMask->SetEnabled(true);
    SetMaskMode(*this, MaskMode::Inside);
}

void Tile::DisableMask()
{
    if (fxTrans) fxTrans->SetActive(true);
    if (animator) animator->SetEnabled(true);
    if (spriteMask) spriteMask->SetEnabled(false);
    SetMaskMode(*this, MaskMode::None);
}

void Tile::TeleportFrom(float duration, Done done)
{
    // With no picture to move, `done` still runs, so whoever waits for it can go on.
    if (!mainTrans) return done();
    // The picture stays one row lower afterwards; the caller has to put it back, as
    // `TilePath::LeaveCopy` does.
    float below = mainTrans->LocalPosition().y - scene().RowStep();
    LocalMoveYTo(*mainTrans, below, duration)
        .Ease(Ease::Linear)
        .OnStart(Bind(this, &Tile::EnableMask))
        .OnComplete(Bind(this, [this, done] {
            DisableMask();
            done();
        }));
}

void Tile::TeleportTo(float duration, Done done)
{
    if (!mainTrans) return done();
    EnableMask();
    Vec3 place = mainTrans->LocalPosition();
    CompleteTweens(*mainTrans);
    // Starts one row above its place: with a place of 0 and a row step of 1 it slides from 1 to 0.
    mainTrans->SetLocalPosition(place + Vec3(0, scene().RowStep(), 0));
    LocalMoveYTo(*mainTrans, place.y, duration).OnComplete(Bind(this, [this, place, done] {
        mainTrans->SetLocalPosition(place);
        DisableMask();
        done();
    }));
}

// --- Fades

void Tile::FadeAll(float from, float to, Done done)
{
    if (!mainSprite) return;
    // Two fades at once would write the same value.
    alphaTweener.Kill();
    Ref<Material> material = mainSprite->OwnMaterial();
    material->SetFloat(allAlpha, from);
    alphaTweener = FloatTo(*material, allAlpha, to, tweenDuration).OnComplete(Bind(this, [material, done] {
        // `done` comes before the reset: after a fade-out the piece would show again for a moment
        // if the value returned to 1 while it was still there.
        done();
        if (material) material->SetFloat(allAlpha, 1);
    }));
}

void Tile::FadeIn(Done done)
{
    FadeAll(0, 1, std::move(done));
}

void Tile::FadeOut(Done done)
{
    FadeAll(1, 0, std::move(done));
}

} // namespace MatchGame::Common

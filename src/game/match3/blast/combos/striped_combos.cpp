#include "game/match3/blast/combos/striped_combos.h"

#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/match3/blast/blasts.h"
#include "game/match3/blast/effects.h"

namespace MatchGame::Common {

void StripedCandyCombo::Resolve()
{
    auto first = As<StripedCandy>(tileA), second = As<StripedCandy>(tileB);
    if (first && second) {
        second->exploded = true; // it must not fire by itself when the sweeps hit it
        second->Owner().SetPosition(HomeOf(second));
        BlastOptions options{.explodeMultiTimes = true, .forceFloorEffect = board.HasFloor(first)};
        Cell cell = first->pos();
        blasts.sweeps.ExplodeColumn(cell.x, cell.y, options);
        blasts.sweeps.ExplodeRow(cell.x, cell.y, options);
    } else {
        blasts.specials.FireAlone(first ? first : second);
    }
    Shake();
}

void WrappedCandyCombo::Resolve()
{
    auto& centre = tileA ? tileA : tileB;
    BlastOptions options{.forceFloorEffect = board.HasFloor(centre)};
    if (Is<WrappedCandy>(tileA) && Is<WrappedCandy>(tileB)) {
        tileA->Owner().SetPosition(HomeOf(tileA));
        blasts.wrappedBlast.ExplodeTwo(centre->x, centre->y, tileB, options);
    } else {
        blasts.wrappedBlast.Explode(centre->x, centre->y, options);
        Shake();
    }
}

void WrappedWithStripedCandyCombo::Resolve()
{
    auto striped = Find<StripedCandy>();
    auto wrapped = Find<WrappedCandy>();
    Cell centre = tileB->pos();
    bool floorEffect = StandsOnFloor();
    striped->exploded = striped->isBlastPending = true;
    ShowMelting();
    board.TakeOff(wrapped);
    striped->mainSprite->SetAlpha(0); // only hidden, because the sweeps need it in its cell

    auto burst = [self = Shared(this), centre, floorEffect, striped = Lease<StripedCandy>(striped),
                  melting = board.Unsettled(Flag::StripedBombExplode)] {
        if (striped) striped->isBlastPending = false;
        self->Explode(centre, floorEffect);
        melting.End();
    };
    board.DelayAction(0.8f, Bind(board.Play(), burst));
}

// They begin in the cell in which they have met, and end where the blast begins.
void WrappedWithStripedCandyCombo::ShowMelting()
{
    bool isSideBySide = tileA->y == tileB->y;
    bool isFirstA = isSideBySide ? tileA->x < tileB->x : tileA->y < tileB->y;
    auto& pool = isSideBySide ? board.fxPool->animPool : board.fxPool->animUpdownPool;
    auto effect = ShowEffect(pool, tileB->Owner().Position());
    auto melting = effect ? effect->Get<CombinationAni>() : nullptr;
    if (!melting) return;
    MoveTo(*effect, HomeOf(tileB), 0.6f);
    melting->left->SetSprite((isFirstA ? tileA : tileB)->mainSprite->GetSprite());
    melting->right->SetSprite((isFirstA ? tileB : tileA)->mainSprite->GetSprite());
}

void WrappedWithStripedCandyCombo::Explode(Cell centre, bool floorEffect)
{
    BlastOptions options{.explodeMultiTimes = true, .forceFloorEffect = floorEffect};
    for (int side = -1; side <= 1; ++side) blasts.sweeps.ExplodeRow(centre.x, centre.y + side, options);
    for (int side = -1; side <= 1; ++side) blasts.sweeps.ExplodeColumn(centre.x + side, centre.y, options);
    Shake();
}

} // namespace MatchGame::Common

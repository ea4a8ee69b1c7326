/*
 * Breaks one layer with each hit that PacedContainer lets through, and picks effect, sound and
 * sprite by Stage(). The last layer returns the box, counts it and updates the goals.
 */
#include "game/match3/obstacles/safe_box.h"

#include "engine/core/format.h"

namespace MatchGame::Common {

REGISTER_TYPE(SafeBox);
REGISTER_TYPE(SafeBoxTile);

void SafeBox::Init()
{
    PacedContainer::Init();
    Show("CandyGame/SafeBoxNew");
}

void SafeBox::CalculateTransform()
{
    Owner().SetPosition(MiddleOfTiles() - Vec3(0, 0.1f, 0));
}

Ref<ObjectPool> SafeBox::GetFxPrefab() const
{
    const MatchEffectPool& fx = *scene().fxPool;
    return PickPool({nullptr, fx.safeBox1Explosion, fx.safeBox2Explosion, fx.safeBox3Explosion, fx.safeBox4Explosion,
                     fx.safeBox5Explosion},
                    Stage());
}

void SafeBox::BreakOneLayer()
{
    Board& board = scene();
    // Effect and sound use the stage before the layer drops, the sprite the one after: the first
    // of five hits plays SafeBox1 and shows SafeBoxNew2.
    board.ShowFx(GetFxPrefab(), Owner().Position());
    board.PlaySound(Format("SafeBox{0}", Stage()));
    SetCurrentLayer(currentLayer() - 1);
    if (currentLayer() > 0) {
        Show(Format("CandyGame/SafeBoxNew{0}", Stage()));
        return Shake();
    }
    ReturnObj();
    board.gameState.AddSpecialBlock(SpecialBlockType::SafeBox);
    board.UpdateGoals();
}

} // namespace MatchGame::Common

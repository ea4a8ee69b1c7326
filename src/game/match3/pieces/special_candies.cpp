/*
 * Keeps the firing state of special candies and the look of colour bombs. Init clears the state
 * for a new piece, while OnGravityEnd renews it each time the board rests. Colour bombs are no
 * candies, so they repeat the pool and drawing order handling of Candy for themselves.
 */
#include "game/match3/pieces/special_candies.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(StripedCandy);
REGISTER_TYPE(WrappedCandy);
REGISTER_TYPE(FlyCandy);
REGISTER_TYPE(CandyColorBomb);

static constexpr std::string_view burst = "CandyWrap";

void SpecialCandy::Init()
{
    Candy::Init();
    exploded = isBlastPending = false;
}

// A special that has survived its own blast under a cover may fire again. It is made visible, as a combination may have
// hidden it.
void SpecialCandy::OnGravityEnd()
{
    newCandyProtected = false;
    // A blast still pending keeps the piece marked as fired, and its transparency untouched, until
    // a later rest.
    exploded = isBlastPending;
    if (!exploded) mainSprite->SetAlpha(1);
}

void WrappedCandy::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    SpecialCandy::ShowExplosionFx(fxPool, at);
    // Sounds even when `showfx` has held back the picture.
    scene().PlaySound(burst);
}

void FlyCandy::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    SpecialCandy::ShowExplosionFx(fxPool, at);
    scene().PlaySound(burst);
}

void CandyColorBomb::Created()
{
    Tile::Created();
    if (auto animations = Find("animations")) m_Animation = animations->Children();
}

void CandyColorBomb::Activated()
{
    // Forces UpdateLayerOrder to set the order again, even if the piece returns to the same row.
    _y = -1;
    isExploded = false;
    Tile::Activated();
}

void CandyColorBomb::Init()
{
    Tile::Init();
    if (bombfxTrans) bombfxTrans->SetActive(false);
}

void CandyColorBomb::UpdateLayerOrder()
{
    if (y == _y || !mainSprite) return;
    _y = y;
    mainSprite->SetOrder(15 - y);
    KeepGlowBelow();
}

void CandyColorBomb::SetColor(CandyColor newColor)
{
    color = newColor;
    // The colour's value is the index, so `candySprite` must follow the order of CandyColor; `at`
    // throws beyond its end.
    mainSprite->SetSprite(candySprite.at(static_cast<size_t>(color)));
}

bool IsSpecialCandy(const Ref<Tile>& tile)
{
    return Is<SpecialCandy>(tile) || Is<CandyColorBomb>(tile);
}

bool IsNormalCandy(const Ref<Tile>& tile)
{
    // Colour bombs fail the first test already.
    return Is<Candy>(tile) && !Is<SpecialCandy>(tile);
}

} // namespace MatchGame::Common

/*
 * Sets up a coloured piece, picks its picture and draws its effects. Created looks up the gift
 * badge, Activated makes the drawing order stale, Init restores the plain look, and OnDeSpawn
 * clears what a pooled piece would carry into its next use. Matching and goal counting both go
 * through CanHorizontalOrVerticalMatch.
 */
#include "game/match3/pieces/candy.h"

#include "engine/render/particle_system.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Candy);
REGISTER_TYPE(ChangeableCandy);

bool Candy::CanHorizontalOrVerticalMatch() const
{
    auto board = Board::Instance();
    return board && !board->IsTileCoverCurtain(x, y);
}

void Candy::ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at)
{
    // A false `showfx` silences one burst only: the exchange sets it back to true.
    if (std::exchange(showfx, true)) ShowEffect(fxPool.GetCandyExplosionPool(color), at);
}

void Candy::UpdateGameState(MatchGameState& state)
{
    // Being virtual, the test also keeps specials out of the colour goals.
    if (!CanHorizontalOrVerticalMatch()) return;
    state.AddCandy(color);
}

void Candy::Created()
{
    Tile::Created();
    if (auto badge = Find("gift")) holidyRender = badge->Get<SpriteRenderer>();
}

void Candy::Activated()
{
    _y = -1; // a copy from the pool has the drawing order of its last row
    Tile::Activated();
}

void Candy::Init()
{
    Tile::Init();
    if (!candySprites.empty()) mainSprite->SetSprite(candySprites.front());
    if (bombfxTrans) bombfxTrans->SetActive(false);
}

void Candy::UpdateLayerOrder()
{
    if (y == _y || !mainSprite) return;
    _y = y;
    mainSprite->SetOrder(defaultLayer - y);
    KeepGlowBelow();
}

void Candy::UpdateSpriteByMatch(int groupSize)
{
    if (candySprites.empty()) return;
    // The indices follow the order of `candySprites`, where the look for 4 comes last: a group of
    // 6 gives 1, 8 gives 2, 4 gives 4. A list that isn't empty needs all five, or `at` throws.
    size_t look = groupSize >= 9 ? 3 : groupSize >= 7 ? 2 : groupSize >= 5 ? 1 : groupSize == 4 ? 4 : 0;
    mainSprite->SetSprite(candySprites.at(look));
}

void Candy::ShowSpawnParticles(MatchEffectPool& fxPool)
{
    auto effect = ShowEffect(fxPool.SpecialCandySpawnPool, Owner().Position());
    if (!effect) return;
    for (ParticleSystem* particles : effect->GetAllBelow<ParticleSystem>()) particles->Play(false);
}

// --- Holiday gifts

void Candy::InitHolidayGift(HolidayGiftType newGift)
{
    gift = newGift;
    if (gift != HolidayGiftType::None && holidyRender) holidyRender->Owner().SetActive(true);
}

void Candy::OnDeSpawn()
{
    UpdateSpriteByMatch(0);
    gift = HolidayGiftType::None;
    if (holidyRender) holidyRender->Owner().SetActive(false);
}

} // namespace MatchGame::Common

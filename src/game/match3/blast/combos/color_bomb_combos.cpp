#include "game/match3/blast/combos/color_bomb_combos.h"

#include <algorithm>

#include "engine/animation/skeleton.h"
#include "engine/core/lease.h"
#include "engine/core/random.h"
#include "game/match3/blast/blasts.h"
#include "game/match3/blast/effects.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/ui/widgets/effects/flash.h"

namespace MatchGame::Common {

// --- Every colour bomb's beginning

void ColorBombCombo::Resolve()
{
    working = board.Unsettled(Flag::ExplodeColorBombWithBomb);
    board.PlaySound("ColorBomb");
    bomb = Find<CandyColorBomb>();
    bomb->isExploded = bomb->lockExplosion = bomb->lockGravity = true;
    floorEffect = StandsOnFloor();
    colorBombPos = bomb->Owner().Position();
    glow = ShowEffect(board.fxPool->colorBombExplosion, colorBombPos).Get();
    Shake();
    UpdateColor();
    Spin(true);

    auto self = Shared(this);
    board.DelayAction(0.3f, Bind(board.Play(), [self] { self->DelayLighting(); }));
    board.DelayAction(FinishDelay(), Bind(board.Play(), [self] { self->Finish(); }));
}

void ColorBombCombo::UpdateColor()
{
    color = bomb->color;
}

void ColorBombCombo::Spin(bool spins)
{
    if (spins) Raise(bomb);
    if (bomb->animator) bomb->animator->SetTrigger(spins ? "Spin" : "Reset");
    if (bomb->m_Animation.empty()) {
        auto effect = glow ? glow->Get<ColorBombExplosion>() : nullptr;
        if (effect) spins ? effect->Show() : effect->Hide();
        return;
    }
    Object& animation = *bomb->m_Animation.at(static_cast<size_t>(color));
    animation.SetActive(spins);
    auto figure = animation.Get<SkeletonRenderer>();
    if (spins && figure) figure->Play("xuanzhaun", true);
}

std::vector<Ref<Candy>> ColorBombCombo::Candidates() const
{
    std::vector<Ref<Candy>> found;
    for (auto& tile : board.tiles) {
        auto candy = As<Candy>(tile);
        if (candy && candy->color == color && candy->CanHorizontalOrVerticalMatch()) found.push_back(candy);
    }
    return found;
}

void ColorBombCombo::DelayLighting()
{
    for (auto& candy : Candidates()) ThrowBolt(candy);
}

// Long bolts have more corners and stray further.
void ColorBombCombo::ThrowBolt(const Ref<Candy>& candy)
{
    float delay = Random::Between(0.0f, 1.0f) * 0.4f;
    float stray = Random::Between(0.0f, 1.0f);
    Vec3 end = candy->Owner().Position();
    float distance = glm::distance(end, colorBombPos);
    auto bolt = ShowEffect(board.fxPool->colorBombLightingExplosion, colorBombPos);
    if (auto flash = bolt ? bolt->Get<Flash>() : nullptr) {
        flash->tileOutline = candy->Get<ChangeOutline>();
        flash->startPos = {0, 0, -1};
        flash->endPos = end - colorBombPos + Vec3(0, 0, -1);
        flash->delay = delay;
        flash->offset = distance <= 5.12f ? 0.1f + 0.1f * stray
                        : distance <= 8   ? 0.3f + 0.2f * stray
                                          : 0.45f + 0.3f * stray;
        flash->pointNumber = std::min(static_cast<int>(2 * distance), 10);
        flash->Show();
    }
    auto self = Shared(this);
    board.DelayAction(delay, Bind(board.Play(), [self, end] {
                          self->board.ShowFx(self->board.fxPool->colorBombLightingAperture, end);
                      }));
}

void ColorBombCombo::Finish()
{
    board.PlaySound("rainbowzhuan");
    DelayExplode();
    bomb->isExploded = false;
    if (!IsSpecialCandy(OtherThan(bomb))) board.PlaySound("rainbowzha");
    board.RemoveFromTiles(bomb);
    constexpr float lightningEnds = 1.25f;
    if (FinishDelay() >= lightningEnds) return GoOut();
    board.DelayAction(lightningEnds - FinishDelay(), Bind(board.Play(), [self = Shared(this)] { self->GoOut(); }));
}

void ColorBombCombo::GoOut()
{
    Spin(false);
    if (glow) GiveBack(*glow->Get<PooledObject>());
    board.ReturnObject(bomb);
}

// --- With a candy, or alone

void ColorBombWithCandyCombo::UpdateColor()
{
    auto candy = As<Candy>(tileA);
    color = candy ? candy->color : Find<CandyColorBomb>()->color;
}

void ColorBombWithCandyCombo::DelayExplode()
{
    ExplosionData data{.explosionType = ExplosionType::Color, .floorAffect = floorEffect};
    for (auto& candy : Candidates()) {
        MatchFloatingIconManager::CheckShowCandy(candy);
        data.tiles.push_back(candy);
    }
    board.ExplodeTiles(data);
    working.End();
}

// --- With another special

void ConvertingCombo::DelayExplode()
{
    Partner()->Owner().SetPosition(HomeOf(Partner()));
    board.StartRoutine(ResolveAsync());
}

// Puts a special in the candy's place. The candy counts as if it had burst.
void ConvertingCombo::Convert(const Ref<Candy>& candy, std::vector<Cell>& toFire)
{
    Cell cell = candy->pos();
    MatchFloatingIconManager::CheckShowCandy(candy);
    board.TargetActionWithoutAnim(candy);
    board.CheckCollectItemActivity({{cell, candy->color}});
    blasts.explosions.ExplodeTileNonRecursive({.explosionType = ExplosionType::Replace,
                                               .tiles = {candy},
                                               .explosionSelf = FlyOff(),
                                               .floorAffect = floorEffect});
    blasts.specials.TellMade(MakeSpecial(cell));
    toFire.push_back(cell);
}

Routine ConvertingCombo::ResolveAsync()
{
    Busy untilTheLast = std::exchange(working, {});
    floorEffect = StandsOnFloor();
    std::vector<Cell> toFire = {Partner()->pos()};
    std::vector<Lease<Candy>> toConvert;
    for (auto& candy : Candidates()) {
        if (board.IsCoveredTile(candy->x, candy->y))
            toFire.push_back(candy->pos());
        else
            toConvert.push_back(candy);
    }
    for (auto& candy : toConvert) {
        if (!candy) continue;
        Convert(candy, toFire);
        if (SecondsPerCandy() > 0) co_await Seconds(SecondsPerCandy());
    }
    co_await Seconds(0.4);

    for (Cell cell : toFire) Lock(cell, true);
    for (Cell cell : toFire) {
        Lock(cell, false);
        bool waits = WaitsAt(cell);
        Explode({cell}, FlyOff() ? ExplosionType::Replace : ExplosionType::Bomb, floorEffect, FlyOff());
        if (waits) co_await Seconds(0.05);
    }
}

Ref<Tile> ColorBombWithWrappedCandyCombo::MakeSpecial(Cell cell)
{
    return blasts.specials.CreateWrappedTile(cell.x, cell.y);
}

void ColorBombWithWrappedCandyCombo::Lock(Cell cell, bool isLocked)
{
    auto candy = As<WrappedCandy>(board.GetTile(cell.x, cell.y));
    if (candy && !board.TestMode) candy->lockExplosion = isLocked;
}

Ref<Tile> ColorBombWithStripedCandyCombo::MakeSpecial(Cell cell)
{
    auto direction = Random::Range(0, 2) == 1 ? StripeDirection::Vertical : StripeDirection::Horizontal;
    return blasts.specials.CreateStripedTile(cell.x, cell.y, direction);
}

bool ColorBombWithStripedCandyCombo::WaitsAt(Cell cell) const
{
    return !board.TestMode && board.GetTile(cell.x, cell.y);
}

Ref<Tile> ColorBombWithFlyCandyCombo::MakeSpecial(Cell cell)
{
    return blasts.specials.CreateFlyTile(cell.x, cell.y);
}

} // namespace MatchGame::Common

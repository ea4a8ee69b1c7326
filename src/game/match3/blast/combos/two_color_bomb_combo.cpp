#include "game/match3/blast/combos/two_color_bomb_combo.h"

#include "engine/tween/tweens.h"
#include "game/match3/hud/game_ui.h"

namespace MatchGame::Common {

static constexpr double ringInterval = 0.15; // s
static constexpr int rings = 7;

void TwoColorBombCombo::Resolve()
{
    charging = board.Hold(Flag::ExplodeColorBombWithBomb);
    clearing = board.Unsettled(Flag::TwoColorBombExplode);
    bombs[0] = As<CandyColorBomb>(tileA);
    bombs[1] = As<CandyColorBomb>(tileB);
    for (auto& bomb : bombs) {
        bomb->isExploded = bomb->lockExplosion = bomb->lockGravity = true;
        Raise(bomb);
    }
    floorEffect = StandsOnFloor();
    Shake();

    Vec3 middle = (tileA->Owner().Position() + tileB->Owner().Position()) / 2.0f;
    auto self = Shared(this);
    auto charge = Bind(board.Play(), [self] { self->Charge(); });
    Glide({middle.x, middle.y, 0}, Bind(board.Play(), [self, charge] { self->Glide(Vec3(0), charge); }));
    board.DelayAction(2.2f, Bind(board.Play(), [self] { self->Leave(); }));
}

// Brings both bombs side by side, where they charge afterwards.
void TwoColorBombCombo::Glide(Vec3 to, Action<> done)
{
    constexpr float seconds = 0.4f, apart = 1;
    bool isFirstRight = bombs[0]->x > bombs[1]->x;
    for (int i = 0; i < 2; ++i) {
        float side = (i == 0) == isFirstRight ? apart / 2 : -apart / 2;
        MoveTo(bombs[i]->Owner(), to + Vec3(side, 0, 0), seconds);
    }
    board.DelayAction(seconds, std::move(done));
}

void TwoColorBombCombo::Charge()
{
    if (board.gameUi) board.gameUi->ShowEffectMask();
    board.ShowFx(board.fxPool->twocolorBombAnimExplosionNew, Vec3(0));
    board.PlaySound("shuangqiuxuli");
    for (auto& bomb : bombs) bomb->Owner().SetLocalScale(0); // with its glow
    auto self = Shared(this);
    board.DelayAction(1.1f, Bind(board.Play(), [self] { self->Burst(); }));
}

void TwoColorBombCombo::Burst()
{
    board.PlaySound("shuangcaihongqiu");
    board.ShowFx(board.fxPool->twocolorBombLightingExplosionNew, Vec3(0));
    if (board.gameUi) board.gameUi->EffectMaskPlay();
    charging.End();
    board.StartRoutine(ExplodeBoom());
}

// Blasts squares around the middle cell, each larger than the one before.
Routine TwoColorBombCombo::ExplodeBoom()
{
    Busy untilTheLast = std::exchange(clearing, {});
    Cell centre = board.zeroPoint;
    for (int ring = 0; ring <= rings; ++ring) {
        std::vector<Cell> cells;
        for (int dx = -ring; dx < ring; ++dx) {
            for (int dy = -ring; dy < ring; ++dy) {
                bool isEdge = dx == -ring || dx == ring - 1 || dy == -ring || dy == ring - 1;
                if (isEdge) cells.push_back(centre + Cell(dx, dy));
            }
        }
        Explode(std::move(cells), ExplosionType::Color, floorEffect);
        co_await Seconds(ringInterval);
    }
}

void TwoColorBombCombo::Leave()
{
    board.PlaySound("ColorBomb");
    Shake();
    for (auto& bomb : bombs) {
        bomb->isExploded = false;
        board.TakeOff(bomb);
    }
}

} // namespace MatchGame::Common

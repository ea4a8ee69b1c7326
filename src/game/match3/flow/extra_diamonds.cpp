/*
 * Reckons and pays extra diamonds for specials, and draws what the moves left over turn into. A
 * special that bursts sends a trail to the diamond icon, and its worth is added to the game state
 * when the trail arrives. `AddRest` pays for the whole board and the skipped moves in one sum
 * instead. Everything visible depends on the game UI; without it the diamonds are still added.
 */
#include "game/match3/flow/extra_diamonds.h"

#include <algorithm>

#include "engine/core/random.h"
#include "engine/ui/screen_points.h"
#include "game/framework/game_entry.h"
#include "game/match3/pieces/special_candies.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/ui/trails/trail_play_ui.h"

namespace MatchGame::Scenes {

namespace {

// What specials are worth, by the booster that makes them
constexpr int forRocket = 5, forRoundBomb = 6, forColorBomb = 8;

int GetExtraCoinCountForBooster(const Ref<Tile>& tile)
{
    if (Is<WrappedCandy>(tile)) return forRoundBomb;
    if (Is<CandyColorBomb>(tile)) return forColorBomb;
    return Is<StripedCandy>(tile) ? forRocket : 0;
}

// Of a hundred moves left, so many become round bombs: fewer, when there are many.
int ShareOfRoundBombs(int movesLeft)
{
    // So 11 moves give 20, 6 to 10 give 40, and 5 or fewer give 50.
    if (movesLeft > 10) return 20;
    return movesLeft > 5 ? 40 : 50;
}

int Percent()
{
    return Random::Between(0, 100);
}

// Where a place of the level lies on the canvas that is drawn over all screens.
Vec3 OverScreens(Vec3 at, const Ref<Camera>& seenBy)
{
    // The board and the UI are drawn by different cameras, so a point goes through screen
    // coordinates: first through the camera that sees it, then back into the world of the main
    // canvas, at that canvas's depth.
    auto canvas = GameEntry::UI()->MainCanvas();
    return ScreenToWorld(WorldToScreen(at, seenBy), canvas->Owner().Position().z, canvas->GetCamera());
}

} // namespace

int ExtraDiamonds::BaseDiamond()
{
    return AbExperimentManager::Instance().GetExtraDiamondVariant() > 0 ? 15 : 60;
}

Ref<UI::GoalUiElement> ExtraDiamonds::Icon() const
{
    return board.gameUi ? board.gameUi->goalUi->GetExtraDiamondElement() : nullptr;
}

void ExtraDiamonds::AddExtraDiamond(int count)
{
    board.gameState.AddExtraDiamondCount(count);
    board.UpdateGoals();
}

// --- What bursts

void ExtraDiamonds::PayExtraDiamonds(const Ref<Tile>& tile)
{
    // The worth is read now and kept in the callback, so the tile isn't needed any more when the
    // trail arrives.
    auto pay = [this, count = GetExtraCoinCountForBooster(tile)] {
        AddExtraDiamond(count);
        if (auto icon = Icon()) icon->Bounce();
    };
    ShowExtraDiamondAnimation(tile->Owner().Position(), Bind(board.Play(), pay));
}

void ExtraDiamonds::ShowExtraDiamondAnimation(Vec3 from, Action<> arrived)
{
    auto icon = Icon();
    // With no icon to fly to, the diamonds are paid at once.
    if (!icon) return arrived();
    auto& trails = TrailPlayUI::Instance();
    auto mark = [&](std::string name, Vec3 at) {
        Object& marker = trails.Owner().AddChild(std::move(name));
        marker.SetPosition(at);
        return Ref<Object>(marker);
    };
    Ref<Object> begin = mark("TempFromObject", OverScreens(from, board.mainCamera));
    auto camera = board.gameUi->GetAbove<Canvas>()->GetCamera();
    Ref<Object> end = mark("TempToObject", OverScreens(icon->Owner().Position(), camera));
    // The two markers exist only to give the trail its ends, and this callback removes them.
    auto clear = [begin, end] {
        begin->Destroy();
        end->Destroy();
    };
    // Called with an index; only index 0 pays, so that the diamonds are added once and not for
    // each index.
    auto reach = [arrived](int index) {
        if (index == 0) arrived();
    };
    trails.ShowExtraDiamondAni(begin, end, true, Bind(&trails, clear), true, Bind(&trails, reach));
}

// --- Moves that were left

BoosterType ExtraDiamonds::BonusBoosterType() const
{
    // One draw is held against two bounds. With 20 for round bombs the second bound is 20 + 80 / 2
    // = 60, so 21 to 60 gives a horizontal bomb and anything above a vertical one.
    int round = ShareOfRoundBombs(board.Play()->realLeftLimit), horizontal = round + (100 - round) / 2;
    int drawn = Percent();
    if (drawn <= round) return BoosterType::BoardRoundBomb;
    return drawn <= horizontal ? BoosterType::BoardHorizontalBomb : BoosterType::BoardVerticalBomb;
}

void ExtraDiamonds::ShowStepChangeCoinParticle(const Ref<Tile>& target, float seconds)
{
    if (!board.gameUi) return;
    auto camera = board.gameUi->GetAbove<Canvas>()->GetCamera();
    TrailPlayUI::Instance().ShowStepTrail(OverScreens(board.gameUi->movesAmountText->Owner().Position(), camera),
                                          OverScreens(target->Owner().Position(), board.mainCamera), seconds);
}

// The moves are drawn anew on each call, so two calls can differ. A striped candy and a colour
// bomb on the board give 5 + 8 = 13; three skipped moves add 15 to 18, as both directions of
// rocket are worth the same.
int ExtraDiamonds::CalculateBoardFinalExtraCoinTotal() const
{
    int total = 0;
    for (auto& tile : board.tiles) total += GetExtraCoinCountForBooster(tile);
    int round = ShareOfRoundBombs(board.Play()->realLeftLimit);
    for (int i = 0; i < board.Play()->SkipRemainStepCount; ++i) total += Percent() <= round ? forRoundBomb : forRocket;
    return total;
}

void ExtraDiamonds::AddRest()
{
    // The sum is capped at `MaxExtraDiaomd` before it is added.
    AddExtraDiamond(std::min(CalculateBoardFinalExtraCoinTotal(), MaxExtraDiaomd));
    if (auto icon = Icon()) icon->Bounce();
}

} // namespace MatchGame::Scenes

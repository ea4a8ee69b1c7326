/*
 * Runs the stretch from the met goals to the win popup as a chain of routines. ConvertMoves()
 * spends the remaining moves on turning plain candies into specials, ExplodeSpecials() then sets
 * specials off, and the popup opens after the cheer. TryQuitAwardBoosters() runs beside them and
 * raises Flag::QuitAward on a tap, which both loops check. Diamonds belong to ordinary levels; a
 * bonus level goes without them.
 */
#include "game/match3/flow/bonus_phase.h"

#include <algorithm>
#include <optional>

#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "engine/core/random.h"
#include "game/match3/flow/board_boosters.h"
#include "game/match3/flow/game_speed.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

static float SpeedFor(int movesLeft)
{
    if (movesLeft >= 10) return 1.2f;
    return movesLeft >= 5 ? 1.1f : 1;
}

void BonusPhase::AwardSpecialCandies()
{
    // Recorded now, because ConvertMoves() and a tap both change currentLimit later.
    board.Play()->realLeftLimit = board.currentLimit;
    board.StartRoutine(AwardSpecialCandiesAsync());
}

Routine BonusPhase::AwardSpecialCandiesAsync()
{
    bool paysDiamonds = !board.IsBonusLevel();
    co_await Seconds(1);
    if (paysDiamonds) {
        ShowDiamondGoal();
        co_await Seconds(0.5);
    }

    // Chosen once, from the moves at the start: 12 give 1.2, 5 give 1.1 and 4 give 1. The optional
    // lets it end before the cheer instead of with the routine.
    std::optional<GameSpeed> speed(SpeedFor(board.currentLimit));
    board.SetFlag(Flag::AwardBooster, true);
    if (CanQuit()) quitting = board.StartRoutine(TryQuitAwardBoosters());
    auto conversion = board.StartRoutine(ConvertMoves());
    if (conversion) co_await conversion;
    if (paysDiamonds && HasQuit()) diamonds.AddRest();
    auto explosions = board.StartRoutine(ExplodeSpecials());
    if (explosions) co_await explosions;
    co_await Seconds(0.5);
    if (!HasQuit()) co_await Seconds(1);
    // If nobody has tapped, the routine is still waiting; left running, it would take the tap that
    // ends the cheer for a wish to quit.
    StopQuitting();
    speed.reset();

    // Waits until the last diamonds have arrived.
    if (board.gameUi && board.gameUi->goalUi->HasExtraCoinGoal()) co_await Seconds(1);
    while (board.GetFlags({Flag::ExplodeColorBombWithBomb, Flag::ExplodeColorBombWithCandy})) co_await NextFrame();
    victory.ShowVictoryEffect();
    board.PlaySound("welldone");
    auto cheer = board.StartRoutine(WaitForCheer());
    if (cheer) co_await cheer;
    if (board.gameUi) board.gameUi->HideBoosterDescription();
    victory.OpenWinPopup();
}

// Waits until the cheer is over. After the first second, a tap ends it.
Routine BonusPhase::WaitForCheer()
{
    constexpr double longest = 3.7, shortest = 1; // s
    co_await Seconds(shortest);
    // The first second has already passed, so at most 3.7 - 1 = 2.7 s remain, less dueEarly.
    for (double end = Clock::Now() + longest - shortest - dueEarly; Clock::Now() < end && !Input::WentDown();)
        co_await NextFrame();
}

// Shows a counter of the diamonds, to which they fly.
void BonusPhase::ShowDiamondGoal()
{
    if (board.gameUi)
        board.gameUi->SetGoals({std::make_shared<CollectExtraDiamondGoal>()}, board.currentSelectLevel, true, 0.5f, {});
    hud.ShowRewardTitle();
    diamonds.AddExtraDiamond(ExtraDiamonds::BaseDiamond());
}

// --- Moves become specials.

Routine BonusPhase::ConvertMoves()
{
    constexpr float trailSeconds = 0.3f;
    while (board.currentLimit > 0 && !HasQuit()) {
        // The candy may vanish while the trail flies, so the lease is tested again before the
        // replacement. The move is spent either way.
        Lease<Tile> candy = FindNormalCandy();
        if (!candy) co_return;
        // Taken off before the waits, so a tap during them doesn't count this move among the
        // skipped ones.
        --board.currentLimit;
        hud.UpdateLimitText();
        if (!board.IsBonusLevel()) {
            diamonds.ShowStepChangeCoinParticle(candy, trailSeconds);
            co_await Seconds(trailSeconds);
        }
        if (candy) ReplaceWithSpecial(candy);
        board.PlaySound("bushuzhuanhuan");
        co_await Seconds(board.IsBonusLevel() ? 0.15 : 0.01);
    }
}

Ref<Tile> BonusPhase::FindNormalCandy() const
{
    // Tries random tiles instead of collecting candidates. After 100 misses it gives null, which
    // ends the conversion even if a plain candy is left somewhere.
    for (int attempt = 0; attempt < 100; ++attempt) {
        Ref<Tile> tile = Random::Pick(board.tiles);
        if (IsNormalCandy(tile)) return tile;
    }
    return nullptr;
}

BoosterType BonusPhase::KindOfSpecial() const
{
    if (!board.IsBonusLevel()) return diamonds.BonusBoosterType();
    if (board.level->awardedSpecialCandyType == AwardedSpecialCandyType::Wrapped) return BoosterType::BoardRoundBomb;
    return Random::Pick<BoosterType>({BoosterType::BoardHorizontalBomb, BoosterType::BoardVerticalBomb});
}

void BonusPhase::ReplaceWithSpecial(const Ref<Tile>& candy)
{
    // Read first, as the candy leaves the board before the special is created in its place.
    Cell cell = candy->pos();
    board.TakeOff(candy);
    CreateSpecialFor(KindOfSpecial(), cell, blasts.specials);
}

// --- Specials burst, row by row.

Routine BonusPhase::ExplodeSpecials()
{
    for (int index = 0; index < static_cast<int>(board.tiles.size()) && !HasQuit(); ++index) {
        if (!IsSpecialCandy(board.tiles[index])) continue;
        // From its first burst on, an ordinary level can't be quit by a tap any more; a bonus
        // level still can, between bursts.
        if (!board.IsBonusLevel()) StopQuitting();
        Explode(index);
        co_await Seconds(0.5);
        victory.OweWinnings();
    }
}

void BonusPhase::Explode(int index)
{
    const Ref<Tile>& special = board.tiles[index];
    if (Is<CandyColorBomb>(special)) { // no blast fires those
        if (!board.IsBonusLevel()) diamonds.PayExtraDiamonds(special);
        blasts.specials.ExplodeColorBomb(special);
        return;
    }
    board.ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {board.CellAt(index)}});
    board.ApplyGravity();
}

// --- The player has seen enough.

// What specials an ordinary level has left burst in any case.
bool BonusPhase::CanQuit() const
{
    return board.currentLimit > 0 || (board.IsBonusLevel() && std::ranges::any_of(board.tiles, IsSpecialCandy));
}

Routine BonusPhase::TryQuitAwardBoosters()
{
    ShowTapToQuit(true);
    while (!Input::WentDown()) co_await NextFrame();
    board.SetFlag(Flag::QuitAward, true);
    // With 7 moves left, 7 are recorded as skipped and currentLimit becomes 0, which also ends the
    // loop in ConvertMoves().
    board.Play()->SkipRemainStepCount = std::exchange(board.currentLimit, 0);
    hud.UpdateLimitText();
    ShowTapToQuit(false);
}

void BonusPhase::StopQuitting()
{
    // A stopped routine doesn't reach its own ShowTapToQuit(false), so the text is hidden and the
    // buttons are brought back here.
    board.StopRoutine(quitting);
    ShowTapToQuit(false);
}

void BonusPhase::ShowTapToQuit(bool show)
{
    if (!board.gameUi) return;
    board.gameUi->click2QuitAwardingText->SetActive(show);
    for (auto& button : board.gameUi->BottomBtns()) button->Owner().SetActive(!show); // it takes their place
}

} // namespace MatchGame::Scenes

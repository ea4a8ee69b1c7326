/*
 * Runs the player's side of a level frame by frame, as long as the procedure is Playing, the
 * AwardBooster flag is clear and no popup is open. Input comes first and goes to the menu, the
 * armed booster or the taps. Then two timers kept on the board count how long nothing has changed:
 * one leads to a hint, the other to a search for a possible move, after which a board that can
 * neither go on nor be shuffled is given up. Last comes the timer for automatic moves.
 */
#include "game/match3/flow/players_turn.h"

#include <algorithm>
#include <array>

#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "engine/ui/events.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"

namespace MatchGame::Scenes {

namespace {

constexpr float timeBetweenMatchSuggestions = 3.5f;                        // s
constexpr float timeBetweenCheckingRegeneration = 0.8f, inTestMode = 3.5f; // s
constexpr float timeautoMatch = 1;                                         // s
// After a search the timer is set back by so many seconds: the next search comes only when the board has changed.
constexpr float untilHeld = -10000;

} // namespace

void PlayersTurn::Update()
{
    if (!board.CheckProcedure(GameProcedure::Playing) || board.GetFlag(Flag::AwardBooster)) return;
    if (board.CurrentPopUpCount() > 0) return;
    TakeInput();
    auto seconds = static_cast<float>(Clock::Delta());
    CountWaiting(seconds);
    if (Input::WentDown()) board.ClearSuggestedMatch();
    PlayByItself(seconds);
}

void PlayersTurn::TakeInput()
{
    bool isOnBoard = Input::WentDown() && !EventSystem::Selected();
    // A press that the menu takes must not reach the pieces as well.
    if (isOnBoard && board.gameUi && board.gameUi->Menu().TakeTap(Input::Pointer())) return;
    if (!board.GetFlag(Flag::OnBoosterMode)) return taps.HandleInput();
    board.ClearSuggestedMatch();
    boosterInput.HandleBoosterInput(currentBoosterButton);
}

void PlayersTurn::CountWaiting(float seconds)
{
    float& untilHint = board.accSuggestedMatchTime;
    float& untilSearch = board.accCheckRegeneratingTime;
    if (board.GetFlags({Flag::OnCandyGuide, Flag::OnBoosterMode}) || board.GetFlags(ChangingFlags)) {
        // Going back to 0 also ends the long hold set after a search, so a changed board is
        // searched again 0.8 s after it settles, or 3.5 s in test mode.
        untilHint = untilSearch = 0;
        return;
    }
    untilHint += seconds;
    untilSearch += seconds;
    if (untilHint >= timeBetweenMatchSuggestions) {
        untilHint = 0;
        hints.HighlightRandomMatch(true, false);
        if (board.gameUi) board.gameUi->PlayDog(UI::DogState::yihuo);
    }
    if (untilSearch >= (board.TestMode ? inTestMode : timeBetweenCheckingRegeneration)) {
        // From -10000 the timer would need almost three hours to come round by itself, so a board
        // that still has a move isn't searched over and over.
        untilSearch = untilHeld;
        hints.HighlightRandomMatch(false, true);
        if (CanGoOn()) return;
        if (hints.CanShuffle())
            untilSearch = 0; // shuffling is possible, but not now: try again later
        else
            board.GiveUp();
    }
}

bool PlayersTurn::CanGoOn() const
{
    using enum BoosterType;
    auto canUse = [this](BoosterType type) {
        UI::FakeBuyBoosterButton button(type);
        return BoosterInventory::GetBoosterCount(type) > 0 &&
               std::ranges::any_of(board.tiles, [&](auto& tile) { return boosterInput.CanPlay(tile, button); });
    };
    // A board that is being regenerated counts as one that can go on; otherwise it could be given
    // up in the middle of the change.
    return board.GetFlag(Flag::RegeneratingBoard) ||
           std::ranges::any_of(board.tiles, [this](auto& tile) { return taps.CanPlay(tile); }) ||
           std::ranges::any_of(std::array{Lollipop, Bomb, Switch, ColorBomb, MagicWand}, canUse);
}

void PlayersTurn::PlayByItself(float seconds)
{
    using enum Flag;
    static constexpr FlagList holding{OnBoosterMode, StripedBombExplode, DropTile, StartFlyTile, ExpandCloud};
    bool isHeld = !board.GetFlag(AutoMatch) || board.GetFlags(holding);
    // Whatever holds the timer also resets it, so a full second must pass undisturbed before the
    // next automatic move.
    accAutoTime = isHeld ? 0 : accAutoTime + seconds;
    if (accAutoTime < timeautoMatch) return;
    accAutoTime = 0;
    autoPlay.FindMatchCandy();
}

} // namespace MatchGame::Scenes

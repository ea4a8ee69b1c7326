/*
 * Keeps the level's limit, in moves or in seconds, in the board's currentLimit and has the HUD
 * show it. Begin sets the limit and starts play. From then on PerformMove spends one per move if
 * the level is limited by moves; against the clock, a coroutine takes one each second and asks for
 * the end check at zero. Continue gives more of either, and EndGame stops the clock.
 */
#include "game/match3/flow/moves.h"

#include "engine/tween/tweens.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/shop/ads/business_manager.h"

namespace MatchGame::Scenes {

void Moves::Begin(int limit)
{
    board.currentLimit = limit;
    hud.UpdateLimitText();
    board.SwitchProcedure(GameProcedure::Playing);
    CountDown();
}

void Moves::EndGame()
{
    board.SwitchProcedure(GameProcedure::End);
    board.StopRoutine(countdownCoroutine);
}

void Moves::ResetMove(int moves)
{
    board.currentLimit = std::max(moves, 0);
    hud.UpdateLimitText();
}

// --- One move

void Moves::PerformMove()
{
    board.ClearSuggestedMatch();
    if (board.level->limitType == LimitType::Moves) SpendMove();
    board.checkOnMoveEnd = false;
}

void Moves::SpendMove()
{
    constexpr int worrying = 5;
    // The limit can't drop below zero here: 5 becomes 4, while 0 is first raised to 1 and so stays
    // 0.
    board.currentLimit = std::max(board.currentLimit, 1) - 1;
    ++board.usePerform;
    ++LevelPlayStats::Current().movesUsed;
    // Testing for equality makes the dog react at the step from 6 to 5 and not again at 4, 3 and
    // so on.
    if (board.currentLimit == worrying && board.gameUi) board.gameUi->PlayDog(UI::DogState::danxin);
    hud.UpdateLimitText();
    if (board.needCreateCollectable) ++board.waitToCreateCollectable;
    OfferBooster();
    board.CanChangeChangeableCandy = board.CanExpendCloud = true;
}

void Moves::OfferBooster()
{
    constexpr int mostLeft = 3, firstLevel = 5;
    bool& hasShown = board.Play()->hasShowBallon;
    if (hasShown || board.TestMode || board.currentLimit > mostLeft || board.currentSelectLevel < firstLevel) return;
    // With no advert ready this stays false, so the next move asks again.
    hasShown = BusinessManager::Instance().HasCacheAds("tu_level_tool_pop_r");
    if (hasShown && !board.IsBonusLevel() && board.gameUi) board.gameUi->ShowBallon();
}

// --- More of them

void Moves::Continue(int extraMove)
{
    if (board.level->limitType == LimitType::Time) return Begin(board.level->limit);
    int before = board.currentLimit;
    board.currentLimit += extraMove;
    board.SwitchProcedure(GameProcedure::Playing);
    if (board.gameUi) AnimationUpdateMoveStep(before, board.currentLimit);
}

// Counts the number up. The level pauses until that is done.
void Moves::AnimationUpdateMoveStep(int start, int end)
{
    constexpr float swells = 0.1f, shrinks = 0.15f, counts = 0.5f;
    board.SwitchProcedure(GameProcedure::Pause);
    Ref<Text> text = board.gameUi->movesAmountText;
    auto show = [text, start, end](float share) {
        // The fraction is cut off: from 3 to 8, a share of 0.5 shows 3 + 2 = 5.
        text->SetText(std::to_string(start + static_cast<int>(static_cast<float>(end - start) * share)));
    };
    auto goOn = [this] {
        // If the procedure has changed during the animation, say to End, it is left as it is.
        if (board.CheckProcedure(GameProcedure::Pause)) board.SwitchProcedure(GameProcedure::Playing);
        hud.UpdateLimitText();
    };
    Object& object = text->Owner();
    Sequence(board.Play())
        .Append(ScaleTo(object, 1.2f, swells))
        .Append(ScaleTo(object, 1, shrinks))
        .Append(TweenFloat(text.Get(), {}, Bind(text.Get(), show), 1, counts).Ease(Ease::Linear))
        .Call(Bind(board.Play(), goOn));
}

// --- Seconds

void Moves::CountDown()
{
    // A countdown from an earlier Begin must stop first, or two of them would take seconds off
    // side by side.
    board.StopRoutine(countdownCoroutine);
    if (board.level->limitType == LimitType::Time) countdownCoroutine = board.StartRoutine(StartCountdown());
}

// The clock stands still while a guide or an animation keeps the player from tapping.
Routine Moves::StartCountdown()
{
    using enum Flag;
    static constexpr FlagList watching{OnCandyGuide, WaitForCheckExtraPopup, AddBoardBooster,
                                       ShowConsecutiveSuccessAnim, ShowVipAddStepAnim};
    while (board.currentLimit > 0) {
        while (board.GetFlags(watching) || board.CheckProcedure(GameProcedure::Pause)) co_await NextFrame();
        --board.currentLimit;
        ++board.usePerform;
        hud.UpdateLimitText();
        // The wait follows the subtraction: a limit of 2 shows 1 at once and 0 a second later, and
        // the end check comes after one more second.
        co_await Seconds(1);
    }
    board.CheckEndGame();
}

} // namespace MatchGame::Scenes

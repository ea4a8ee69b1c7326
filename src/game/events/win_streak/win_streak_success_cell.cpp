/*
 * Plays how one win is added to the number shown. RefreshUI sets up the state before the win,
 * ShowAnim pops the plus up and flies it to the number, and ShowNewCount then puts the new count
 * there before the caller's action runs. The manager must have counted the win before RefreshUI.
 */
#include "game/events/win_streak/win_streak_success_cell.h"

#include <utility>

#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/win_streak/streak_win_manager.h"

namespace NerioGame {

REGISTER_TYPE(WinStreakSuccessCell);

static constexpr int newCountSound = 3005;

void WinStreakSuccessCell::RefreshUI()
{
    for (auto& later : {rewardAvabilable, effect, AddOneRect}) later->SetActive(false);
    imgBox->SetSprite(CorvelleSeasonManager::Instance().GetBoxSprite("box-2"));
    // With a count of 4 this shows 3, and ShowNewCount later shows 4.
    txtCurWinCount->SetText(std::to_string(StreakWinManager::Instance().GetCurWinCount() - 1));
}

void WinStreakSuccessCell::ShowAnim(const Action<>& end)
{
    // The fifth step goes from 1 to 1 and so holds the size. The six take 0.56 s; with the wait
    // and the flight the new count comes after about 1.16 s.
    static constexpr std::pair<float, float> pop[] = {{1, 0.05f}, {1.2f, 0.05f}, {0.85f, 0.05f},
                                                      {1, 0.06f}, {1, 0.25f},    {1.1f, 0.1f}}; // size, s
    constexpr float untilSeen = 0.3f, flight = 0.3f;
    Object& plus = *AddOneRect;
    // Kept so that the plus can return after its flight; otherwise the next one would start at the
    // number.
    Vec3 rest = plus.LocalPosition();
    plus.SetLocalScale(0.0f);
    plus.SetActive(true);
    Sequence way(&plus);
    for (auto [size, seconds] : pop) way.Append(ScaleTo(plus, size, seconds));
    way.Wait(untilSeen);
    way.Append(LocalMoveTo(plus, txtCurWinCount->Owner().LocalPosition(), flight)).Join(ScaleTo(plus, 0.8f, flight));
    way.OnComplete(Bind(this, [this, rest, end] {
        AddOneRect->SetActive(false);
        AddOneRect->SetLocalPosition(rest);
        ShowNewCount();
        end();
    }));
}

void WinStreakSuccessCell::ShowNewCount()
{
    effect->SetActive(true);
    SoundExtension::PlaySound(newCountSound);
    txtCurWinCount->SetText(std::to_string(StreakWinManager::Instance().GetCurWinCount()));
    rewardAvabilable->SetActive(StreakWinManager::Instance().CheckHasRewardCanGet());
}

} // namespace NerioGame

/*
 * Fills a bar towards the next gift and plays what a won level has brought. At rest, Refresh
 * copies the state of TileCollectManager. After a win, ShowBefore sets the bar back to where it
 * stood and PlayAnim counts up from there; the manager has moved on by then, so the start comes
 * from the CollectGain. ShowGain drives the tweens and waits on `isHandingOver`, which HandOver
 * sets and the claim's callback clears.
 */
#include "game/events/tile_collect/collect_progress_bar.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/tween/end_of.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/rewards/claim.h"

namespace NerioGame {

REGISTER_TYPE(CollectProgressBar);

static constexpr int giftSound = 2004;

static TileCollectManager& Collection()
{
    return TileCollectManager::Instance();
}

// --- At rest

void CollectProgressBar::Refresh()
{
    collectStartEffect->SetActive(false);
    collectMoveEffect->SetActive(false);
    nextRewardObj->Owner().SetActive(false);
    goldFish->SetSprite(Collection().GetCollectProcessIcon());
    ShowStep(Collection().GetCurrentStep());
    SetProgress(static_cast<float>(Collection().LevelNum()));
}

void CollectProgressBar::ShowMax()
{
    Refresh();
    SetProgress(static_cast<float>(levelNeedNum));
}

void CollectProgressBar::ShowStep(int level)
{
    // Must come before SetProgress, which divides by it and prints it.
    levelNeedNum = Collection().LevelNeedFish(level);
    levelText->SetText(std::to_string(level));
    rewardObj->Show(level);
    SetProgress(0);
}

void CollectProgressBar::SetProgress(float number)
{
    shownNum = number;
    progressBar->SetFillAmount(number / static_cast<float>(levelNeedNum));
    // The text drops the fraction that a running tween passes: 7.8 of 20 reads 7/20, while the bar
    // fills to 0.39.
    text->SetText(Format("{0}/{1}", static_cast<int>(number), levelNeedNum));
}

// --- What a level has brought

void CollectProgressBar::ShowBefore(const CollectGain& gain)
{
    // Activating the bar after this would run Refresh and replace it.
    ShowStep(gain.first);
    SetProgress(static_cast<float>(gain.numberBefore));
}

void CollectProgressBar::PlayAnim(CollectGain gain, Action<> done)
{
    if (Owner().IsActive()) {
        StartRoutine(ShowGain(std::move(gain), std::move(done)));
    } else {
        // A bar that isn't shown plays nothing: the debt is paid through the proxy, and `done`
        // still comes.
        ProxyManager::owedProxy()->Pay(gain.debt);
        done();
    }
}

// A single gift is handed over as the bar reaches it, several together at the end.
Routine CollectProgressBar::ShowGain(CollectGain gain, Action<> done)
{
    // With gifts 3 and 4 earned, the bar fills for 3, turns to 4, fills again, turns to 5, counts
    // to the remainder and only then hands over. With none earned, only the count to LevelNum is
    // played.
    bool isOne = gain.first == gain.last;
    for (int level = gain.first; level <= gain.last; ++level) {
        co_await EndOf(CountTo(levelNeedNum));
        if (isOne) HandOver(gain);
        co_await Until([this] { return !isHandingOver; });
        if (level == TileCollectManager::lastLevel) break;
        Tween next = isOne ? NextRewardAni(level + 1) : RewardAni(level + 1);
        co_await EndOf(next);
    }
    if (gain.last < TileCollectManager::lastLevel) {
        co_await EndOf(CountTo(Collection().LevelNum()));
        Refresh();
    }
    if (gain.first < gain.last) HandOver(gain);
    co_await Until([this] { return !isHandingOver; });
    done();
}

Tween CollectProgressBar::CountTo(int number)
{
    constexpr float seconds = 0.5f;
    // Stops a count that is still running, so that two tweens don't both write `shownNum`.
    KillTweens(*this);
    return TweenFloat(this, Bind(this, [this] { return shownNum; }), Bind(this, &CollectProgressBar::SetProgress),
                      static_cast<float>(number), seconds);
}

void CollectProgressBar::HandOver(const CollectGain& gain)
{
    if (gain.rewards.empty()) return;
    // Set before Take: if the callback ran within it, setting the flag afterwards would leave
    // ShowGain waiting.
    isHandingOver = true;
    Claim("collect", gain.rewards)
        .Title(GameEntry::Localization()->Get("30049"))
        .Owed(gain.debt)
        .Then(Bind(this, [this] { isHandingOver = false; }))
        .Take();
}

// --- The next gift

// The gift shrinks and comes back as that of the next level.
Tween CollectProgressBar::RewardAni(int level)
{
    constexpr float beat = 0.05f;
    Object& gift = rewardObj->Owner();
    SoundExtension::PlaySound(giftSound);
    Sequence turn(this);
    turn.Append(ScaleTo(gift, 1.2f, beat)).Append(ScaleTo(gift, 0, 2 * beat));
    // Swaps the gift while its scale is 0, so the change isn't seen.
    turn.Call(Bind(this, [this, level] { ShowStep(level); }));
    turn.Append(ScaleTo(gift, 1.2f, beat)).Append(ScaleTo(gift, 1, beat));
    return turn;
}

// The next gift appears beside the bar and moves to its end.
Tween CollectProgressBar::NextRewardAni(int level)
{
    constexpr float grows = 0.7f, moves = 0.55f, settles = 0.1f;
    Object &gift = rewardObj->Owner(), &next = nextRewardObj->Owner();
    // The tween carries `next` away from here; the last call puts it back for the next time.
    Vec3 rest = next.LocalPosition();
    // The bar's own gift changes already, but stays hidden until the moving one has arrived.
    ShowStep(level);
    gift.SetActive(false);
    nextRewardObj->Show(level);
    next.SetLocalScale(0.0f);
    next.SetActive(true);
    collectStartEffect->SetActive(true);
    Sequence way(this);
    way.Append(ScaleTo(next, 1.2f, grows).Ease(Ease::OutBack));
    way.Call(Bind(this, [this] { collectMoveEffect->SetActive(true); }));
    way.Append(MoveTo(next, gift.Position(), moves)).Append(ScaleTo(next, 1, settles));
    way.Call(Bind(this, [&gift, &next, rest] {
        gift.SetActive(true);
        next.SetActive(false);
        next.SetLocalPosition(rest);
    }));
    return way;
}

} // namespace NerioGame

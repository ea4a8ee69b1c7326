/*
 * Owns the tween states and plays them once per frame. `Add` takes a freed place or makes a new
 * one and puts it in the playing list; `Step` advances what is in that list and afterwards frees
 * what has ended or lost its owner. Steps of a sequence leave the list and are freed with their
 * sequence.
 */
#include "engine/tween/tween_player.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"

namespace engine {

static const FrameHook tweens(FrameStep::Tweens, [] { TweenPlayer::Get().Step(); });

TweenPlayer& TweenPlayer::Get()
{
    static PerRun<TweenPlayer> player;
    return *player;
}

TweenState& TweenPlayer::Add(Tracked* owner)
{
    TweenState* tween;
    if (m_free.empty()) {
        tween = &m_all.emplace_back();
        // Places count from 1, so the handle 0 of an empty `Tween` finds nothing.
        tween->handle = m_all.size();
    } else {
        tween = m_free.back();
        m_free.pop_back();
    }
    tween->since = Clock::Frame();
    // Without an owner it can't become an orphan, and plays until it ends or is killed.
    tween->hasOwner = owner;
    if (owner) tween->owner = owner->CurrentLife();
    m_playing.push_back(tween);
    return *tween;
}

Tween TweenPlayer::Start(Tracked* target, float seconds, std::unique_ptr<Motion> motion)
{
    TweenState& tween = Add(target);
    tween.length = seconds > 0 ? seconds : 0;
    tween.motion = std::move(motion);
    return Tween(tween.handle);
}

// The lower half of a handle is the tween's place, the upper one counts those that had it before.
TweenState* TweenPlayer::Find(uint64_t handle)
{
    uint32_t place = static_cast<uint32_t>(handle);
    if (place == 0 || place > m_all.size()) return nullptr;
    TweenState& tween = m_all[place - 1];
    // After one reuse, place 3 has the handle 4294967299 (2^32 + 3), so the old handle 3 finds
    // nothing.
    return tween.handle == handle ? &tween : nullptr;
}

void TweenPlayer::MakeStep(TweenState& tween)
{
    tween.isStep = true;
    // It is mostly the youngest, so the search begins there. It only leaves a gap, as the list may be in use.
    auto place = std::find(m_playing.rbegin(), m_playing.rend(), &tween);
    if (place != m_playing.rend()) *place = nullptr;
}

void TweenPlayer::Step()
{
    int64_t frame = Clock::Frame();
    // Callbacks may add tweens and so move the list's memory: hence the index, and a count taken
    // beforehand.
    size_t count = m_playing.size();
    for (size_t i = 0; i < count; ++i) {
        TweenState* tween = m_playing[i];
        if (!tween || tween->isPaused || tween->since == frame) continue;
        double passed = (tween->isRealTime ? Clock::RealDelta() : Clock::Delta()) * tween->speed;
        // While the game's time stands still, nothing is played and no callback runs.
        if (passed > 0) tween->Advance(tween->time + passed);
    }
    FreeEnded();
}

void TweenPlayer::FreeEnded()
{
    std::erase_if(m_playing, [this](TweenState* tween) {
        if (tween && !tween->IsOver() && !tween->IsOrphan()) return false;
        // This waits until the loop in `Step` is done, so that states stay in place while their
        // callbacks run.
        if (tween) Free(*tween);
        return true;
    });
}

void TweenPlayer::Free(TweenState& tween)
{
    if (tween.line) {
        for (auto& step : tween.line->Steps()) {
            if (step.tween) Free(*step.tween);
        }
    }
    // Taken before the reset, which clears the handle. The lower half keeps the place, the upper
    // one goes up by one.
    uint64_t next = tween.handle + (uint64_t{1} << 32);
    tween = TweenState();
    tween.handle = next;
    m_free.push_back(&tween);
}

} // namespace engine

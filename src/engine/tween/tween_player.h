#pragma once

#include <deque>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/tween/tween_state.h"

namespace engine {

// All tweens of the run, in order of creation. Handles find theirs here.
class TweenPlayer
{
public:
    static TweenPlayer& Get();

    void Step(); // one frame

    Tween Start(Tracked* target, float seconds, std::unique_ptr<Motion> motion);
    TweenState& Add(Tracked* owner);
    TweenState* Find(uint64_t handle); // null once it has ended
    void MakeStep(TweenState& tween);  // of a sequence, which plays it from now on
    template<class Test> std::vector<uint64_t> FindAll(Test test) const
    {
        std::vector<uint64_t> found;
        for (const TweenState& tween : m_all) {
            if (!tween.IsOver() && test(tween)) found.push_back(tween.handle);
        }
        return found;
    }

private:
    void FreeEnded();
    void Free(TweenState& tween);

    std::deque<TweenState> m_all; // never moves one: callbacks may start others
    std::vector<TweenState*> m_free;
    std::vector<TweenState*> m_playing;
};

// A tween of anything that has a getter and a setter.
template<class T, class Get, class Set> Tween StartTween(Tracked* target, T to, float seconds, Get get, Set set)
{
    return TweenPlayer::Get().Start(target, seconds,
                                    std::make_unique<ValueMotion<T, Get, Set>>(to, std::move(get), std::move(set)));
}

} // namespace engine

/*
 * Ties a raised flag to the lifetime of a shared `Held`: its constructor adds one to the flag's
 * count, and `End` or the destructor takes that one away and then runs `then`.
 */
#include "game/match3/board/busy.h"

#include <string>

#include "engine/core/frame.h"

namespace MatchGame::Scenes {

struct Busy::Held
{
    Held(LevelPlay& play, Flag flag, Action<> then) : play(play), flag(flag), then(std::move(then))
    {
        play.flags.Add(flag);
    }
    Held(const Held&) = delete;
    ~Held() { End(); }

    void End()
    {
        // Emptying `play` before anything else makes a later call return here, also one that
        // `then` itself sets off, so the count drops only once for each `Held`.
        Ref<LevelPlay> ended = std::exchange(play, nullptr);
        if (!ended) return;
        Guarded("the end of " + std::string(NameOf(flag)), [&] {
            // The count drops first, so `then` already sees the flag without this holder.
            ended->flags.Minus(flag);
            then();
        });
    }

    Ref<LevelPlay> play;
    Flag flag;
    Action<> then;
};

Busy::Busy(LevelPlay& play, Flag flag, Action<> then) : held(std::make_shared<Held>(play, flag, std::move(then))) {}

void Busy::End() const
{
    if (held) held->End();
}

} // namespace MatchGame::Scenes

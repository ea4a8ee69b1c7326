#pragma once

#include <memory>

#include "game/match3/board/level_play.h"

namespace MatchGame::Scenes {

// Holds up a flag that says that something is going on, until `End` is called or the last copy is gone. So neither an
// error nor a stopped routine can leave the board busy for ever. `then` runs when the flag is released.
class Busy
{
public:
    Busy() = default;
    Busy(LevelPlay& play, Flag flag, Action<> then);

    void End() const; // a second call does nothing

private:
    struct Held;
    std::shared_ptr<Held> held;
};

} // namespace MatchGame::Scenes

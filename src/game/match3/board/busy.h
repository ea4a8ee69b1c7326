#pragma once

#include <memory>

#include "game/match3/board/level_play.h"

namespace MatchGame::Scenes {

// Something is going on, and its flag is up: until `End`, or until nobody holds this any more. So an error or a routine
// that was stopped can't keep the board busy for good. Then comes what had to wait. Copies are one and the same.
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

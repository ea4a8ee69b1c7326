#pragma once

#include <cstdlib>

namespace engine {

// For tries by hand: `LEVELS=200 SEED=7 build/normal/bin/game_match3_tests` makes random tests longer, or lets them
// take another course.
inline int Setting(const char* name, int usual)
{
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : usual;
}

} // namespace engine

#pragma once

#include <cstddef>

#include "game/player/booster_type.h"

namespace MatchGame::UI {

// What the texts call the boosters of a level, by their keys
struct BoosterWords
{
    const char* name;        // on the card that introduces it
    const char* title;       // while it is armed
    const char* description; // what it does
    const char* firstUse;    // the same in a few words
};

inline const BoosterWords& WordsOf(BoosterType type)
{
    static constexpr BoosterWords words[] = {{"20206", "20206", "20102", "30129"},
                                             {"20076", "20076", "20104", "30130"},
                                             {"20207", "20075", "20103", "30129"},
                                             {"20077", "20077", "20105", "30131"},
                                             {"20205", "20074", "20101", "30128"}};
    bool isColorBomb = type == BoosterType::BoardColorBomb;
    return words[static_cast<size_t>(isColorBomb ? BoosterType::ColorBomb : type)];
}

} // namespace MatchGame::UI

#pragma once

#include <string_view>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Each season shows the town in another light: its pictures and its colours. After the last they come again. A new one
// takes a line in the .cpp, a name among the texts, and in the pictures' folder "FantasyPass" a town, a sparkle and a
// row of colours.
struct SeasonLook
{
    int number; // from 1
    Color line; // of the ladder
    Color edge; // round white letters

    static const SeasonLook& Current();
    static const SeasonLook& Next();

    Ptr<Sprite> Picture(std::string_view name) const; // "ribbon" in its colours
    std::string Name() const;                         // "Harbour Summer"
};

} // namespace NerioGame

#pragma once

#include <string_view>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Each season shows the town in another light: its pictures and its colours. After four they come again.
struct SeasonLook
{
    int number; // 1 to 4
    Color line; // of the ladder
    Color edge; // round white letters

    static const SeasonLook& Current();
    static const SeasonLook& Next();

    Ptr<Sprite> Picture(std::string_view name) const; // "ribbon" in its colours
    std::string Name() const;                         // "Harbour Summer"
};

} // namespace NerioGame

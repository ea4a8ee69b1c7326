#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

// What the club opens with
struct GlobalVipClubOpenData
{
    std::string source; // why: "can_activite_sliver", "gold_guide"
};

} // namespace NerioGame

#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharacters;

std::string CharacterName(Ptr<DRCharacters> character); // as the player's language writes it; empty for nobody

} // namespace NerioGame

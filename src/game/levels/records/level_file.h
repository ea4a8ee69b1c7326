#pragma once

#include <memory>
#include <string_view>

#include "game/levels/records/candy_level.h"

namespace MatchGame::Common {

// A level's file, such as "CandyLevels/Normal/12". One that is missing or can't be played is named in the log, and the
// first level takes its place. Each play reads its own: it writes into the cells.
std::shared_ptr<CandyLevel> LoadLevel(std::string_view path);

// Raises where the text is no level, or one that can't be played.
std::shared_ptr<CandyLevel> ReadLevel(std::string_view text);

// What keeps a level from being played, and where; empty when nothing does
std::string FaultOf(const CandyLevel& level);

} // namespace MatchGame::Common

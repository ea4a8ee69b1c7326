#pragma once

#include "game/match3/board/board.h"
#include "game/match3/hud/guides/guide_data.h"

// What is new to the player on a board
namespace MatchGame::UI {

using Guides = std::vector<std::shared_ptr<GuideData>>;

// About all of it that the player hasn't been told of
Guides LessonsFor(const Board& board, const Guides& all);
void MarkTold(const GuideData& guide);

std::vector<int32_t> CellsWith(const Board& board, const std::vector<std::string>& kinds);

} // namespace MatchGame::UI

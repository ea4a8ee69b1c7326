#pragma once

#include "game/match3/board/board.h"
#include "game/match3/hud/guides/guide_data.h"

// What is new to the player on a board
namespace MatchGame::UI {

using Guides = std::vector<std::shared_ptr<GuideData>>;

// The lessons about it one after the other, as a guide; nothing when the player has met all of it.
std::shared_ptr<GuideData> LessonFor(const Scenes::Board& board, const Guides& all);

std::vector<int32_t> CellsWith(const Scenes::Board& board, const std::vector<std::string>& kinds);

} // namespace MatchGame::UI

/*
 * Finds the guides about kinds of pieces that the board has and the player hasn't been told of.
 * `LessonsFor` matches the names in a guide's `about` with the board's cells through `CellsWith`,
 * and lights the cells found in every step. `MarkTold` stores a mark in the preferences, which
 * keeps that lesson out of later results.
 */
#include "game/match3/hud/guides/lessons.h"

#include <algorithm>

#include "engine/io/preferences.h"

namespace MatchGame::UI {

// The first cast that fits decides the name. Other cells, ordinary candies among them, give an
// empty string.
static std::string KindOfPiece(const CandyLevelTile& cell)
{
    if (auto* block = dynamic_cast<const SpecialBlockTile*>(&cell)) return NameOf(block->type);
    if (auto* block = dynamic_cast<const MovableBlockTile*>(&cell)) return NameOf(block->type);
    if (auto* block = dynamic_cast<const DroppableBlockTile*>(&cell)) return NameOf(block->type);
    if (auto* gold = dynamic_cast<const CollectableTile*>(&cell)) return NameOf(gold->type);
    auto* candy = dynamic_cast<const CandyTile*>(&cell);
    return candy && candy->type == CandyType::Changeable ? NameOf(candy->type) : std::string();
}

std::vector<int32_t> CellsWith(const Board& board, const std::vector<std::string>& kinds)
{
    std::vector<int32_t> cells;
    auto isOne = [&](const std::string& kind) { return std::ranges::count(kinds, kind) > 0; };
    for (int32_t i = 0; i < static_cast<int32_t>(board.level->tiles.size()); ++i) {
        auto& cell = board.level->tiles[i];
        // A curtain hides what lies beneath, so such a cell counts as "Curtain" and as nothing
        // else. An uncovered cell may match by its piece, its element, its cover or as an
        // entrance, and a null one doesn't match.
        bool isCovered = board.IsTileCoverCurtain(i);
        bool isHere = isCovered ? isOne("Curtain")
                                : cell && (isOne(KindOfPiece(*cell)) || isOne(NameOf(cell->elementType)) ||
                                           isOne(NameOf(cell->coverType)) || (cell->IsEntrance() && isOne("Passage")));
        if (isHere) cells.push_back(i);
    }
    return cells;
}

static std::string KeyOf(const GuideData& lesson)
{
    // The first name alone makes the key: guides that begin with the same name share one mark, and
    // reordering `about` makes a lesson new again.
    return Format("Candy_Game_Lesson_{0}", lesson.about.front());
}

Guides LessonsFor(const Board& board, const Guides& all)
{
    Guides lessons;
    for (auto& guide : all) {
        if (guide->about.empty() || Preferences::GetInt(KeyOf(*guide)) == 1) continue;
        auto cells = CellsWith(board, guide->about);
        if (cells.empty()) continue;
        // A copy, because the cells belong to this board and the loaded guides are used again for
        // others.
        auto lesson = std::make_shared<GuideData>(*guide);
        for (GuideStepData& step : lesson->steps) step.highlightTiles = cells;
        lessons.push_back(lesson);
    }
    return lessons;
}

void MarkTold(const GuideData& guide)
{
    if (!guide.about.empty()) Preferences::SetInt(KeyOf(guide), 1);
}

} // namespace MatchGame::UI

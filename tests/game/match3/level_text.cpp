/*
 * Text becomes a level here, and a piece on the board becomes text again, so that tests can
 * compare boards as drawings. LevelOf fills a content level, writes it as JSON and has ReadLevel
 * make the records from that. TextOf goes the other way for a single tile.
 */
#include "tests/game/match3/level_text.h"

#include "engine/core/text.h"
#include "game/levels/records/level_file.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/special_candies.h"
#include "levels/level.h"

namespace MatchGame::Tests {

using namespace engine;
using namespace MatchGame::Common;

static constexpr std::string_view colorLetters = "BGOPRY"; // in the order of their numbers

std::shared_ptr<CandyLevel> LevelOf(const Rows& rows, const LevelWishes& wishes)
{
    content::Level level;
    for (auto& row : rows) level.AddRow(row);
    level.LinkPassages();
    if (wishes.refills) level.AddGenerators();
    // Each letter must be one that ReadColor knows, since its result is used unchecked.
    for (char letter : wishes.colors) level.colors.push_back(*content::ReadColor({&letter, 1}));
    for (auto goal : Split(wishes.goals, ',')) {
        // Empty goals are skipped, so a level may have none.
        if (!Trim(goal).empty()) level.goals.push_back(content::Goal::Read(goal));
    }
    return ReadLevel(content::ToJson(level, 0, wishes.limit).dump());
}

std::string TextOf(const Ref<Tile>& tile)
{
    // The first match wins: a special that is also a Candy gets its own letter, not that of its
    // colour.
    if (!tile) return ".";
    if (auto striped = As<StripedCandy>(tile)) return striped->direction == StripeDirection::Horizontal ? "H" : "V";
    if (Is<WrappedCandy>(tile)) return "W";
    if (Is<FlyCandy>(tile)) return "F";
    if (Is<CandyColorBomb>(tile)) return "C";
    if (auto candy = As<Candy>(tile)) return {colorLetters[static_cast<size_t>(candy->color)]};
    if (auto block = As<SpecialBlock>(tile))
        return block->type == SpecialBlockType::UnbreakableHole ? "#" : NameOf(block->type);
    if (auto block = As<MovableBlock>(tile)) return NameOf(block->type);
    if (auto block = As<DroppableBlock>(tile)) return NameOf(block->type);
    if (auto collectable = As<Collectable>(tile)) return NameOf(collectable->type);
    return tile->Name();
}

} // namespace MatchGame::Tests

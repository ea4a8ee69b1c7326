#include "tests/game/match3/level_text.h"

#include <iterator>
#include <sstream>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/match3/level/level_file.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Tests {

using namespace engine;
using namespace MatchGame::Common;

namespace {

constexpr std::string_view colorLetters = "BGOPRY"; // in the order of their numbers

std::vector<std::string> Words(const std::string& text)
{
    std::istringstream stream(text);
    return {std::istream_iterator<std::string>(stream), {}};
}

// --- Cells

template<class Record> std::shared_ptr<CandyLevelTile> OfType(decltype(Record::type) type)
{
    auto record = std::make_shared<Record>();
    record->type = type;
    return record;
}

template<class Record> std::shared_ptr<CandyLevelTile> ByName(const std::string& name)
{
    auto type = ReadEnum<decltype(Record::type)>(name);
    return type ? OfType<Record>(*type) : nullptr;
}

std::shared_ptr<CandyLevelTile> ByLetter(char letter)
{
    using enum SpecialCandyType;
    if (size_t color = colorLetters.find(letter); color != colorLetters.npos)
        return OfType<CandyTile>(static_cast<CandyType>(color));
    switch (letter) {
    case '?': return OfType<CandyTile>(CandyType::Random);
    case '~': return OfType<CandyTile>(CandyType::Changeable);
    case 'H': return OfType<SpecialCandyTile>(RandomHorizontalStriped);
    case 'V': return OfType<SpecialCandyTile>(RandomVerticalStriped);
    case 'W': return OfType<SpecialCandyTile>(RandomWrapped);
    case 'F': return OfType<SpecialCandyTile>(Fly);
    case 'C': return OfType<SpecialCandyTile>(ColorBomb);
    case '#': return OfType<SpecialBlockTile>(SpecialBlockType::UnbreakableHole);
    case '.': return std::make_shared<EmptyTile>();
    default: return nullptr;
    }
}

std::shared_ptr<CandyLevelTile> PieceOf(const std::string& name)
{
    if (name.size() == 1) return ByLetter(name[0]);
    for (auto read : {&ByName<SpecialBlockTile>, &ByName<MovableBlockTile>, &ByName<DroppableBlockTile>,
                      &ByName<CollectableTile>}) {
        if (auto record = read(name)) return record;
    }
    return nullptr;
}

bool AddMark(CandyLevelTile& record, const std::string& mark)
{
    const std::pair<std::string_view, bool*> switches[] = {
        {"Generator", &record.isGenerator}, {"Collector", &record.isCollector}, {"Top", &record.topBorder},
        {"Bottom", &record.bottomBorder},   {"Left", &record.leftBorder},       {"Right", &record.rightBorder}};
    for (auto& [name, value] : switches) {
        if (name == mark) return *value = true;
    }
    if (auto cover = ReadEnum<CoverType>(mark)) return record.coverType = *cover, true;
    if (auto element = ReadEnum<ElementType>(mark)) return record.elementType = *element, true;
    if (auto top = ReadEnum<TopCoverType>(mark)) return record.topCoverType = *top, true;
    return false;
}

void AddPassage(CandyLevel& level, int from, int to)
{
    CandyLevelTile& entrance = *level.tiles.at(from);
    CandyLevelTile& exit = *level.tiles.at(to);
    bool isExitToo = entrance.teleportType == TeleportType::TeleportTo;
    entrance.teleportType = isExitToo ? TeleportType::TeleportFromAndTo : TeleportType::TeleportFrom;
    (isExitToo ? entrance.teleport2Index : entrance.teleportIndex) = to;
    if (exit.teleportType == TeleportType::TeleportFrom) {
        exit.teleport2Index = exit.teleportIndex;
        exit.teleportType = TeleportType::TeleportFromAndTo;
    } else {
        exit.teleportType = TeleportType::TeleportTo;
    }
    exit.teleportIndex = from;
}

// --- Goals

template<class Goal, class Kind> std::shared_ptr<CandyGoal> Counted(Kind Goal::*kind, const std::string& name)
{
    auto value = ReadEnum<Kind>(name);
    if (!value) return nullptr;
    auto goal = std::make_shared<Goal>();
    (*goal).*kind = *value;
    return goal;
}

std::shared_ptr<CandyGoal> GoalOf(const std::string& text)
{
    auto words = Words(text);
    const std::string& name = words.at(0);
    if (name == "Coin") return std::make_shared<CollectCoinGoal>();
    if (name == "Clouds") return std::make_shared<DestroyAllCloudGoal>();
    auto goal = Counted(&CollectCandyGoal::candyType, name);
    if (!goal) goal = Counted(&CollectCoverGoal::coverType, name);
    if (!goal) goal = Counted(&CollectElementGoal::elementType, name);
    if (!goal) goal = Counted(&CollectMovableBlockGoal::blockType, name);
    if (!goal) goal = Counted(&CollectCollectableGoal::collectableType, name);
    if (!goal) goal = Counted(&CollectObstacleGoal::obstacleType, name);
    if (!goal) goal = Counted(&CollectSpecialBlockGoal::specialBlockType, name);
    if (!goal) throw Error("there is no goal " + name);
    goal->AddAmount(std::stoi(words.at(1)));
    return goal;
}

void AddGenerators(CandyLevel& level)
{
    for (int x = 0; x < level.width; ++x) {
        int index = x;
        while (index < static_cast<int>(level.tiles.size()) && level.tiles[index]->IsHole()) index += level.width;
        if (index < static_cast<int>(level.tiles.size())) level.tiles[index]->isGenerator = true;
    }
}

} // namespace

std::shared_ptr<CandyLevel> LevelOf(const Rows& rows, const LevelWishes& wishes)
{
    auto level = std::make_shared<CandyLevel>();
    std::vector<std::pair<int, int>> passages;
    for (auto& row : rows) {
        auto cells = Words(row);
        level->width = static_cast<int32_t>(cells.size());
        ++level->height;
        for (auto& cell : cells) {
            auto parts = Split(cell, '+');
            auto record = PieceOf(std::string(parts[0]));
            if (!record) throw Error("there is no piece " + cell);
            for (size_t i = 1; i < parts.size(); ++i) {
                std::string mark(parts[i]);
                if (mark.starts_with("To") && mark.size() > 2 && std::isdigit(mark[2]))
                    passages.emplace_back(static_cast<int>(level->tiles.size()), std::stoi(mark.substr(2)));
                else if (!AddMark(*record, mark))
                    throw Error("there is no mark " + mark);
            }
            level->tiles.push_back(record);
        }
    }
    for (auto [from, to] : passages) AddPassage(*level, from, to);
    if (wishes.refills) AddGenerators(*level);
    level->limit = wishes.limit;
    for (char letter : wishes.colors)
        level->availableColors.push_back(static_cast<CandyColor>(colorLetters.find(letter)));
    for (auto goal : Split(wishes.goals, ',')) {
        if (!Trim(goal).empty()) level->goals.push_back(GoalOf(std::string(goal)));
    }
    if (auto fault = FaultOf(*level); !fault.empty()) throw Error(fault);
    return level;
}

std::string TextOf(const Ref<Tile>& tile)
{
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

/*
 * Reads levels from JSON and lets through those in which it finds no fault. `ReadLevel` and
 * `LoadLevel` both pass the parsed level to `Checked`, which throws the first fault as an error.
 * `ReadLevel` leaves that error to its caller, while `LoadLevel` logs it and falls back to the
 * first level. Inside `LevelCheck` the board's size is checked first, because the later checks use
 * cell indices that rely on it.
 */
#include "game/levels/records/level_file.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/framework/common/file_utils.h"

namespace MatchGame::Common {

static constexpr std::string_view firstLevel = "CandyLevels/Normal/1";

namespace {

// Looks for the first fault of a level. It has to check kinds, too, because a file may give any number for them, and
// combine names.
class LevelCheck
{
public:
    // Keeps a reference, so the level has to outlive the check. `FaultOf` uses it within one
    // expression.
    explicit LevelCheck(const CandyLevel& level) : level(level) {}

    std::string Fault() const
    {
        // Multiplied in 64 bits, because 65536 x 65536 doesn't fit into 32 and could pass for 0
        // cells.
        int64_t cells = int64_t(level.width) * level.height;
        if (level.width < 1 || level.height < 1 || cells != static_cast<int64_t>(level.tiles.size()))
            return Format("{0} x {1} cells, but {2} records", level.width, level.height, level.tiles.size());
        for (size_t i = 0; i < level.tiles.size(); ++i) {
            // Null is a plain cell and has nothing to check.
            if (!level.tiles[i]) continue;
            if (auto fault = FaultOfCell(*level.tiles[i]); !fault.empty()) return Format("cell {0}: {1}", i, fault);
            if (LacksCloset(static_cast<int>(i))) return Format("cell {0}: a perfume closet needs three cells", i);
        }
        if (!IsAmount(level.limit)) return "it can't have such a limit";
        if (!AreColors(level.availableColors)) return "there is no such colour";
        for (size_t i = 0; i < level.goals.size(); ++i) {
            if (!level.goals[i]) return "a goal is missing";
            if (auto fault = FaultOfGoal(*level.goals[i]); !fault.empty()) return Format("goal {0}: {1}", i, fault);
        }
        for (size_t i = 0; i < level.curtainDatas.size(); ++i) {
            const CurtainData& curtain = level.curtainDatas[i];
            // The test for empty is needed, because `all_of` is true for an empty list.
            if (curtain.curtainIndex.empty() || !AreCells(curtain.curtainIndex))
                return Format("curtain {0} isn't on the board", i);
            if (!HasName(curtain.curtainColor)) return Format("curtain {0} has no such colour", i);
        }
        for (size_t i = 0; i < level.bigObjects.size(); ++i) {
            if (!level.bigObjects[i]) continue;
            if (auto fault = FaultOfObject(*level.bigObjects[i]); !fault.empty())
                return Format("big object {0} {1}", i, fault);
        }
        return {};
    }

private:
    bool IsCell(int index) const { return index >= 0 && index < static_cast<int>(level.tiles.size()); }
    bool AreCells(const std::vector<int32_t>& indices) const
    {
        return std::ranges::all_of(indices, [this](int index) { return IsCell(index); });
    }

    // Zero is allowed. A counted goal with amount 0 is complete from the start.
    static bool IsAmount(int number) { return number >= 0 && number <= 9999; } // what a player can still count
    static bool AreColors(const std::vector<CandyColor>& colors)
    {
        return std::ranges::all_of(colors, HasName<CandyColor>);
    }

    std::string FaultOfCell(const CandyLevelTile& tile) const
    {
        if (!HasName(tile.teleportType)) return "there is no such passage";
        // A TeleportFromAndTo cell is both entrance and exit, so it goes through this test and the
        // next, each with its own index.
        if (tile.IsEntrance() && !IsCell(tile.Destination())) return "it leads off the board";
        if (tile.IsExit() && !IsCell(tile.Source())) return "it is fed from off the board";
        if (!HasName(tile.topCoverType) || !HasName(tile.coverType) || !HasName(tile.elementType))
            return "there is no such layer";
        auto& types = tile.availableGeneratorTypes;
        // One known type is enough: Random with an unknown 99 passes, 99 alone doesn't. An empty
        // list passes as well.
        if (!types.empty() && std::ranges::none_of(types, HasName<GeneratorType>)) return "nothing ever falls in";
        return HasPiece(tile) ? "" : "there is no such piece";
    }

    static std::string FaultOfGoal(const CandyGoal& goal)
    {
        auto* counted = dynamic_cast<const CountedGoal*>(&goal);
        // Goals for clouds, coins and diamonds name no kind or amount that a file could get wrong.
        if (!counted) return "";
        if (!counted->HasKind()) return "there is no such thing to collect";
        return IsAmount(counted->amount) ? "" : "no board can give so many";
    }

    std::string FaultOfObject(const MultiTileObject& object) const
    {
        // The texts here lack a subject, since `Fault` puts "big object" and the number before
        // them.
        if (!AreCells(object.tiles)) return "isn't on the board";
        auto* cupboard = dynamic_cast<const CupboardData*>(&object);
        if (cupboard && cupboard->plateNum < 1) return "has no plates";
        if (cupboard && !IsAmount(cupboard->plateNum)) return "has too many plates";
        auto* cooler = dynamic_cast<const WineCoolerData*>(&object);
        return cooler && !AreColors(cooler->colors) ? "has no such colour" : "";
    }

    // A closet with too few cells is never shown, and the perfumes in it can't be broken.
    bool LacksCloset(int index) const
    {
        auto* block = dynamic_cast<const SpecialBlockTile*>(level.tiles[index].get());
        if (!block || block->type != SpecialBlockType::PerfumeCloset) return false;
        int corner = level.PerfumeCornerOf(index), cells = 0;
        // Counts the cells that lead to the same corner. A complete closet has four and may lack
        // one. A perfume outside any closet has corner -1 and is refused whatever the count.
        for (int i = 0; i < static_cast<int>(level.tiles.size()); ++i) cells += level.PerfumeCornerOf(i) == corner;
        return corner < 0 || cells < 3;
    }

    // A file may hold numbers for which there is no such piece.
    static bool HasPiece(const CandyLevelTile& tile)
    {
        if (auto* candy = dynamic_cast<const CandyTile*>(&tile)) return HasName(candy->type);
        if (auto* candy = dynamic_cast<const SpecialCandyTile*>(&tile)) return HasName(candy->type);
        // An unknown number and a known kind without a template, such as HairDryer, both come back
        // from `KindOf` with an empty piece, so one test covers them.
        if (auto* block = dynamic_cast<const SpecialBlockTile*>(&tile))
            return !KindOf(block->type).piece.empty() && HasName(block->candyColor);
        if (auto* block = dynamic_cast<const MovableBlockTile*>(&tile)) return !KindOf(block->type).piece.empty();
        if (auto* block = dynamic_cast<const DroppableBlockTile*>(&tile))
            return block->type == DroppableBlockType::Coin;
        if (auto* gold = dynamic_cast<const CollectableTile*>(&tile)) return HasName(gold->type);
        // What gets here, such as an `EmptyTile`, names no piece that would need a template.
        return true;
    }

    const CandyLevel& level;
};

std::shared_ptr<CandyLevel> Checked(CandyLevel level)
{
    // Checks before the move in the next line, which leaves `level` emptied.
    if (auto fault = FaultOf(level); !fault.empty()) throw Error(fault);
    return std::make_shared<CandyLevel>(std::move(level));
}

} // namespace

// An empty result means that no fault was found.
std::string FaultOf(const CandyLevel& level)
{
    return LevelCheck(level).Fault();
}

std::shared_ptr<CandyLevel> ReadLevel(std::string_view text)
{
    return Checked(FileUtils::LoadJsonText<CandyLevel>(text));
}

std::shared_ptr<CandyLevel> LoadLevel(std::string_view path)
{
    try {
        return Checked(FileUtils::LoadJsonFile<CandyLevel>(path));
    } catch (const std::exception& reason) {
        // Without this, a faulty first level would make the function call itself forever.
        // Rethrowing leaves the error to the caller, as there is nothing left to fall back to.
        if (path == firstLevel) throw;
        Log::Error("The level {0} can't be played: {1}", path, reason.what());
        // Goes at most one call deep, so the caller gets either a checked level or an exception,
        // and no null. The level returned may thus be another than the path names.
        return LoadLevel(firstLevel);
    }
}

} // namespace MatchGame::Common

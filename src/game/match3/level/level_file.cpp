/*
 * Reads levels from JSON and lets only playable ones through. ReadLevel and LoadLevel both pass
 * the parsed level to Checked, which throws the first fault that LevelCheck finds. ReadLevel hands
 * the exception to its caller, while LoadLevel logs it and falls back to the first level.
 */
#include "game/match3/level/level_file.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/framework/common/file_utils.h"

namespace MatchGame::Common {

static constexpr std::string_view firstLevel = "CandyLevels/Normal/1";

namespace {

// Files may give any number, and combine names.
template<class Kind> bool HasName(Kind kind)
{
    // Only an exact match with one named value counts, so a sum of two names fails unless it has a
    // name itself.
    return std::ranges::count(NamesOf<Kind>().All(), static_cast<int64_t>(kind), &EnumName::value) > 0;
}

// Looks for the first fault.
class LevelCheck
{
public:
    explicit LevelCheck(const CandyLevel& level) : level(level) {}

    std::string Fault() const
    {
        // Widened before multiplying: 65536 x 65536 would overflow 32 bits. This check comes first
        // because the later ones measure indices against the number of tiles, which has to agree
        // with the board; 9 x 9 with 80 records is refused.
        int64_t cells = int64_t(level.width) * level.height;
        if (level.width < 1 || level.height < 1 || cells != static_cast<int64_t>(level.tiles.size()))
            return Format("{0} x {1} cells, but {2} records", level.width, level.height, level.tiles.size());
        for (size_t i = 0; i < level.tiles.size(); ++i) {
            // An empty record is allowed and needs no further check.
            if (!level.tiles[i]) continue;
            if (auto fault = FaultOfCell(*level.tiles[i]); !fault.empty()) return Format("cell {0}: {1}", i, fault);
            if (LacksCloset(static_cast<int>(i))) return Format("cell {0}: a perfume closet needs three cells", i);
        }
        if (!std::ranges::all_of(level.availableColors, HasName<CandyColor>)) return "there is no such colour";
        if (std::ranges::count(level.goals, nullptr) > 0) return "a goal is missing";
        for (size_t i = 0; i < level.curtainDatas.size(); ++i) {
            auto& covered = level.curtainDatas[i].curtainIndex;
            // AreCells is true for an empty list, so a curtain that covers nothing has to be
            // caught separately.
            if (covered.empty() || !AreCells(covered)) return Format("curtain {0} isn't on the board", i);
        }
        for (size_t i = 0; i < level.bigObjects.size(); ++i) {
            auto& object = level.bigObjects[i];
            if (object && !AreCells(object->tiles)) return Format("big object {0} isn't on the board", i);
            // A missing object is accepted: the cast of null gives null, and the plates aren't
            // looked at.
            auto* cupboard = dynamic_cast<const CupboardData*>(object.get());
            if (cupboard && cupboard->plateNum < 1) return Format("big object {0} has no plates", i);
        }
        return {};
    }

private:
    bool IsCell(int index) const { return index >= 0 && index < static_cast<int>(level.tiles.size()); }
    bool AreCells(const std::vector<int32_t>& indices) const
    {
        return std::ranges::all_of(indices, [this](int index) { return IsCell(index); });
    }

    std::string FaultOfCell(const CandyLevelTile& tile) const
    {
        // The other end is checked only for tiles that are an entrance or an exit; for the rest
        // its value doesn't matter.
        if (tile.IsEntrance() && !IsCell(tile.Destination())) return "it leads off the board";
        if (tile.IsExit() && !IsCell(tile.Source())) return "it is fed from off the board";
        if (!HasName(tile.coverType) || !HasName(tile.elementType)) return "there is no such layer";
        return HasPiece(tile) ? "" : "there is no such piece";
    }

    // A smaller one is never shown, and nothing breaks the perfumes in it.
    bool LacksCloset(int index) const
    {
        auto* block = dynamic_cast<const SpecialBlockTile*>(level.tiles[index].get());
        if (!block || block->type != SpecialBlockType::PerfumeCloset) return false;
        int corner = level.PerfumeCornerOf(index), cells = 0;
        // Counts the cells that share this closet's corner. Two cells with corner 12 are too few,
        // three or four will do; a negative corner is refused whatever the count.
        for (int i = 0; i < static_cast<int>(level.tiles.size()); ++i) cells += level.PerfumeCornerOf(i) == corner;
        return corner < 0 || cells < 3;
    }

    // These kinds are no more than numbers.
    static bool HasPiece(const CandyLevelTile& tile)
    {
        if (auto* candy = dynamic_cast<const CandyTile*>(&tile)) return HasName(candy->type);
        if (auto* candy = dynamic_cast<const SpecialCandyTile*>(&tile)) return HasName(candy->type);
        // The hair dryer is refused even though its value has a name, and so is Pearl4 below.
        if (auto* block = dynamic_cast<const SpecialBlockTile*>(&tile))
            return HasName(block->type) && HasName(block->candyColor) && block->type != SpecialBlockType::HairDryer;
        if (auto* block = dynamic_cast<const MovableBlockTile*>(&tile))
            return HasName(block->type) && block->type != MovableBlockType::Pearl4;
        if (auto* block = dynamic_cast<const DroppableBlockTile*>(&tile))
            return block->type == DroppableBlockType::Coin;
        if (auto* gold = dynamic_cast<const CollectableTile*>(&tile)) return HasName(gold->type);
        // Tiles of other classes carry no kind that is checked here.
        return true;
    }

    const CandyLevel& level;
};

std::shared_ptr<CandyLevel> Checked(CandyLevel level)
{
    // The level is moved into shared ownership only after the check, so no caller gets a faulty
    // one.
    if (auto fault = FaultOf(level); !fault.empty()) throw Error(fault);
    return std::make_shared<CandyLevel>(std::move(level));
}

} // namespace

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
        // Without this a broken first level would call itself for ever. Any other path goes one
        // call deeper at most: if level 7 fails, level 1 is loaded, and if that fails too, the
        // exception reaches the caller.
        if (path == firstLevel) throw;
        Log::Error("The level {0} can't be played: {1}", path, reason.what());
        return LoadLevel(firstLevel);
    }
}

} // namespace MatchGame::Common

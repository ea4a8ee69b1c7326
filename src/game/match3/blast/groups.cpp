/*
 * Finds groups of touching pieces with one flood fill, which takes a predicate for what belongs
 * together: candies of one colour or specials of whatever kind. The group queries build on it,
 * filtering by size, by cover or by whether a special would result. The sprite methods then turn
 * those results into what candies and specials show. Groups are computed afresh from the board on
 * each call, so a result is out of date as soon as pieces move.
 */
#include "game/match3/blast/groups.h"

#include <algorithm>

#include "game/match3/board/tile_path.h"

namespace MatchGame::Scenes {

namespace {

// Only the four sides count, so pieces that meet at a corner don't touch.
constexpr Cell neighbours[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};

// Collects pieces that touch and belong together, depth first. A single piece makes no group.
template<class Joins> class Flood
{
public:
    Flood(const Board& board, Match& match, Joins joins)
        : board(board), match(match), joins(joins), found(board.tiles.size())
    {
    }

    // The first cell isn't tested with joins, so callers must make sure that it belongs. The test
    // for a lone piece matters only for that first call, because a cell reached from a neighbour
    // has that neighbour beside it.
    void From(Cell cell)
    {
        bool isAlone = std::ranges::none_of(neighbours, [&](Cell step) { return joins(cell + step); });
        if (isAlone) return;
        // Marked before the recursion; otherwise two neighbours would call each other without end.
        found[board.GetTileIndex(cell.x, cell.y)] = true;
        match.AddTile(board.GetTile(cell.x, cell.y));
        for (Cell step : neighbours) {
            Cell next = cell + step;
            // joins comes first, so the index is looked up only for a cell where a fitting piece
            // was found.
            if (joins(next) && !found[board.GetTileIndex(next.x, next.y)]) From(next);
        }
    }

private:
    const Board& board;
    Match& match;
    Joins joins;
    std::vector<bool> found;
};

} // namespace

// --- Candies of one colour

bool Groups::CanMatchTile(int x, int y) const
{
    // A cell without level data sets no limits, so its candy may join.
    auto tile = board.GetCandyLevelTile(x, y);
    return !tile || (tile->coverType != CoverType::Lotion && tile->coverType != CoverType::Adobe);
}

// The one gate for colour groups: start cells and neighbours both pass through it, so a rule added
// here holds for the whole search.
Ref<Candy> Groups::GetCandy(int x, int y) const
{
    auto candy = As<Candy>(board.GetTile(x, y));
    return candy && CanMatchTile(x, y) && candy->CanHorizontalOrVerticalMatch() ? candy : nullptr;
}

Match Groups::GetMatches(const Ref<Tile>& tile) const
{
    Match match;
    int index = board.IndexOf(tile);
    // The result is empty for a piece that is no longer on the board, just as for a candy that
    // can't join or stands alone.
    if (index < 0) return match;
    Cell cell = board.CellAt(index);
    auto candy = GetCandy(cell.x, cell.y);
    if (!candy) return match;
    auto isSame = [this, color = candy->color](Cell at) {
        auto other = GetCandy(at.x, at.y);
        return other && other->color == color;
    };
    Flood(board, match, isSame).From(cell);
    return match;
}

// Marking the members as seen makes a group turn up once, at its topmost row and the leftmost cell
// there. Lone candies give an empty match and are passed over.
template<class Keep> void Groups::ForEachMatch(Keep keep) const
{
    std::vector<bool> seen(board.tiles.size());
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) {
            if (seen[board.GetTileIndex(x, y)] || !GetCandy(x, y)) continue;
            Match match = GetMatches(board.GetTile(x, y));
            // This must precede keep, which moves the match away.
            for (auto& tile : match.tiles) seen[board.GetTileIndex(tile->x, tile->y)] = true;
            if (!match.tiles.empty()) keep(std::move(match));
        }
    }
}

std::vector<Match> Groups::GetAllCreateBooserMatch() const
{
    std::vector<Match> matches;
    ForEachMatch([&](Match match) {
        if (MakesSpecial(match)) matches.push_back(std::move(match));
    });
    return matches;
}

Match Groups::Leaving(const Match& match) const
{
    Match leaving;
    for (auto& tile : match.tiles) {
        if (!board.IsCoveredTile(tile->x, tile->y)) leaving.AddTile(tile);
    }
    return leaving;
}

// A group needs 4 pieces, the smallest size for which Specials::CreateForGroup makes something. At
// least one must leave the board, or the special would have no cell.
bool Groups::MakesSpecial(const Match& match) const
{
    return match.tiles.size() > 3 && !Leaving(match).tiles.empty();
}

std::vector<Match> Groups::LargestMatches() const
{
    std::vector<Match> largest;
    auto isHidden = [this](const Ref<Tile>& tile) { return board.IsTileCoverCurtain(tile->x, tile->y); };
    ForEachMatch([&](Match match) {
        // One visible member is enough to keep the group.
        if (std::ranges::all_of(match.tiles, isHidden)) return; // nobody can tap it
        size_t size = largest.empty() ? 0 : largest.front().tiles.size();
        if (match.tiles.size() < size) return;
        // With sizes 3, 5, 5, 4, the first 5 drops the 3, the second joins it and the 4 is
        // ignored.
        if (match.tiles.size() > size) largest.clear();
        largest.push_back(std::move(match));
    });
    return largest;
}

std::vector<Ref<Candy>> Groups::GetNormalCandyList(int limitLine) const
{
    std::vector<Ref<Candy>> free;
    for (int i = 0; i < static_cast<int>(board.tiles.size()); ++i) {
        auto candy = As<Candy>(board.tiles[i]);
        if (!candy || board.vines[i] || board.monsters[i] || !candy->CanHorizontalOrVerticalMatch()) continue;
        // -1 stands for no limit. With limitLine 3, rows 0 to 2 qualify.
        if (limitLine == -1 || candy->y < limitLine) free.push_back(candy);
    }
    return free;
}

// --- Specials that touch

Match Groups::GetBoosterMatches(const Ref<Tile>& tile) const
{
    Match match;
    int index = board.IndexOf(tile);
    // A special that has already left the board is searched from the cell it remembers, so its
    // former neighbours are still found.
    Cell cell = index < 0 ? tile->pos() : board.CellAt(index);
    auto isSpecial = [this](Cell at) { return IsSpecialCandy(board.GetTile(at.x, at.y)); };
    if (isSpecial(cell)) Flood(board, match, isSpecial).From(cell);
    return match;
}

// The two specials that combine. A colour bomb takes the strongest partner. If there is none, wrapped candies come
// first.
std::vector<Ref<Tile>> Groups::GetBoosterMatchesCenter(const Match& match) const
{
    std::vector<Ref<Tile>> pair;
    // Takes members in the order they were found, until the pair is full. Two colour bombs
    // therefore pair with each other, and later calls add nothing. From a fly, a striped and a
    // wrapped candy it makes wrapped and striped; with one bomb added, bomb and striped.
    auto take = [&](bool (*isKind)(const Ref<Tile>&)) {
        for (auto& tile : match.tiles) {
            if (pair.size() < 2 && isKind(tile)) pair.push_back(tile);
        }
    };
    take(&Is<CandyColorBomb>);
    if (pair.empty()) {
        take(&Is<WrappedCandy>);
        take(&Is<StripedCandy>);
    } else {
        take(&Is<StripedCandy>);
        take(&Is<WrappedCandy>);
    }
    take(&Is<FlyCandy>);
    return pair;
}

// --- Candies show which special their group would make.

void Groups::UpdateCandySprite()
{
    // Cells outside a group that makes a special stay at 0, so their candies are updated as well
    // and lose an earlier mark.
    std::vector<int> groupSize(board.tiles.size());
    for (const Match& match : GetAllCreateBooserMatch()) {
        for (auto& tile : match.tiles)
            groupSize[board.GetTileIndex(tile->x, tile->y)] = static_cast<int>(match.tiles.size());
    }
    for (int index = 0; index < static_cast<int>(board.tiles.size()); ++index) {
        DoSpecialMatch(board.tiles[index]);
        Cell cell = board.CellAt(index);
        if (auto candy = GetCandy(cell.x, cell.y)) candy->UpdateSpriteByMatch(groupSize[index]);
    }
}

void Groups::UpdateCandySprite(const Ref<Tile>& tile)
{
    if (IsSpecialCandy(tile)) return DoSpecialMatch(tile);
    Match match = GetMatches(tile);
    int size = MakesSpecial(match) ? static_cast<int>(match.tiles.size()) : 0;
    for (auto& member : match.tiles) {
        // An unfinished path means that the candy hasn't landed. Its sprite is left alone while
        // the rest of the group changes.
        auto* path = board.tilePathDic.Find(member.Get());
        if (path && *path && !(*path)->isFinish) continue; // it is still falling
        // The cast can't fail, since GetMatches collects only pieces that GetCandy accepted.
        As<Candy>(member)->UpdateSpriteByMatch(size);
    }
}

void Groups::DoSpecialMatch(const Ref<Tile>& tile)
{
    if (!IsSpecialCandy(tile)) return;
    // Switched off first, because a special without a partner gets an empty group and would
    // otherwise go on glowing. With a partner, the loop switches it on again, as the group
    // includes the piece itself.
    if (tile->bombfxTrans) tile->bombfxTrans->SetActive(false);
    for (auto& member : GetBoosterMatches(tile).tiles) {
        if (member->bombfxTrans) member->bombfxTrans->SetActive(true);
    }
}

// A change in one cell can split a group into several, so each of the four neighbours is searched
// separately. Neighbours in the same group just repeat the update.
void Groups::ChangeSprite(int x, int y)
{
    constexpr Cell around[] = {{-1, 0}, {0, -1}, {0, 1}, {1, 0}};
    for (Cell step : around) {
        if (auto candy = GetCandy(x + step.x, y + step.y)) UpdateCandySprite(candy);
    }
}

} // namespace MatchGame::Scenes

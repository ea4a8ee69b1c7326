/*
 * Picks the cell a simulated player taps next. Moves lists the groups and specials that can be
 * tapped, and the WorthOf family scores what each one would strike, beside it and under it,
 * against the goals still open. Next then chooses among them by skill, and a practised player also
 * weighs the groups that form once the board falls. The scores share one scale, so changing one
 * weight shifts the balance between all of them. The board itself is read but not played on.
 */
#include "move_choice.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/core/random.h"
#include "game/match3/hud/goals/goal_matching.h"
#include "game/match3/obstacles/color_box.h"
#include "game/match3/obstacles/curtain.h"
#include "game/match3/obstacles/jewel_box.h"
#include "game/match3/obstacles/plushtoy_box.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/special_candies.h"

namespace levels {

using MatchGame::UI::IsTargetGoal;

namespace {

// Sides alone, no diagonals, both for hits on neighbours and for joining groups.
constexpr Cell neighbours[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

// The small worth of plain things lets the bigger of two otherwise equal blasts win: twenty
// ordinary candies weigh as much as one wanted candy.
constexpr double wanted = 3, inTheWay = 0.8, candyWanted = 1, plain = 0.05;
constexpr size_t looksClosely = 4; // moves that are thought through
constexpr size_t catchTheEye = 5;  // as good as taking the best move seven times in ten, and else any

} // namespace

// A goal already met stops counting, so the same piece can lose its worth in the course of a game.
template<class Kind> bool MoveChoice::IsWanted(Kind kind) const
{
    return std::ranges::any_of(board.level->goals, [&](auto& goal) {
        return !goal->IsComplete(board.gameState) && IsTargetGoal(*goal, kind);
    });
}

std::optional<Cell> MoveChoice::Next(Skill skill) const
{
    auto moves = Moves();
    if (moves.empty()) return std::nullopt;
    if (skill == Skill::Practised) {
        // Sorting comes before the cut, or good moves would be lost with the tail. Being stable,
        // it leaves equal moves in board order.
        std::ranges::stable_sort(moves, std::greater(), &Move::worth);
        // The minimum keeps resize from growing a short list with blank moves that point at cell
        // 0, 0.
        moves.resize(std::min(moves.size(), looksClosely));
        for (Move& move : moves) move.worth += WorthAfterFall(move.gone);
    } else {
        // After shuffling, the front of the list is a random handful: up to five for the usual
        // player, one for the careless.
        engine::Random::Shuffle(moves);
        moves.resize(std::min(moves.size(), skill == Skill::Usual ? catchTheEye : 1));
    }
    // The list has at least one move here, and among equals the first is taken.
    return std::ranges::max_element(moves, {}, &Move::worth)->cell;
}

// Gives one move for each group rather than one for each cell: once a group is found, its members
// are skipped.
std::vector<MoveChoice::Move> MoveChoice::Moves() const
{
    std::vector<Move> moves;
    std::set<int> seen;
    for (int i = 0; i < static_cast<int>(board.tiles.size()); ++i) {
        const Ref<Tile>& tile = board.tiles[i];
        if (!tile || seen.contains(i)) continue;
        bool isSpecial = IsSpecialCandy(tile);
        if (board.IsTileCoverCurtain(i)) continue;
        Match match = isSpecial ? groups.GetBoosterMatches(tile) : groups.GetMatches(tile);
        // A special can be tapped alone, while a candy needs a group.
        if (!isSpecial && match.tiles.empty()) continue;
        for (auto& member : match.tiles) seen.insert(board.IndexOf(member));
        moves.push_back(isSpecial ? OfSpecials(tile, match) : OfGroup(match));
    }
    return moves;
}

// The special comes where the finger was: low, where more falls onto it, and not where a vine keeps the candy.
MoveChoice::Move MoveChoice::OfGroup(const Match& match) const
{
    Move move;
    // Moves passes on groups with at least one tile, so there is a front to read the colour from.
    CandyColor color = As<Candy>(match.tiles.front())->color;
    std::set<const void*> struck; // parts of one obstacle take one hit together
    for (auto& tile : match.tiles) {
        int index = board.IndexOf(tile);
        move.gone.push_back(index);
        move.worth += WorthInside(index);
        bool isHeld = board.IsTileCover(tile->x, tile->y);
        // The first tile sets a starting point; a later one takes over if it isn't covered and
        // lies at least as low, since y grows downwards.
        if (index == move.gone.front() || (!isHeld && tile->y >= move.cell.y)) move.cell = tile->pos();
        for (Cell step : neighbours) {
            Cell at = tile->pos() + step;
            auto beside = board.GetTile(at.x, at.y);
            auto* part = dynamic_cast<MultiTilePart*>(beside.Get());
            // Parts of a larger obstacle are known by their owner, so a box touched by two candies
            // is counted once.
            const void* whole = part ? static_cast<const void*>(part->GetOwner().Get()) : beside.Get();
            if (beside && struck.insert(whole).second) move.worth += WorthBeside(board.GetTileIndex(at.x, at.y), color);
        }
    }
    move.worth += WorthOfSpecial(match.tiles.size()) + WorthOfCarpet(move.gone) + WorthOfToys(move.gone);
    return move;
}

MoveChoice::Move MoveChoice::OfSpecials(const Ref<Tile>& tile, const Match& match) const
{
    constexpr double worthKeeping = 1.5; // another may come beside it
    Move move{.cell = tile->pos(), .gone = AreaOf(tile, match)};
    for (int index : move.gone) move.worth += WorthInside(index);
    move.worth += WorthOfCarpet(move.gone) + WorthOfToys(move.gone);
    // Firing a single special early costs something, less when there are more: 1.5 with one on the
    // board, 0.5 with three. The tapped special is itself counted, so the divisor is at least 1.
    if (match.tiles.size() < 2 && board.currentLimit > 4) move.worth -= worthKeeping / SpecialsOnBoard();
    return move;
}

// Estimates the blast from the kinds of specials that meet at the centre, or from the tapped tile
// when there is no such pair. Distances are measured from the tapped tile.
std::vector<int> MoveChoice::AreaOf(const Ref<Tile>& tile, const Match& match) const
{
    auto pair = groups.GetBoosterMatchesCenter(match);
    auto has = [&](auto is) { return std::ranges::count_if(pair, is); };
    auto bombs = has(&Is<WrappedCandy>), rockets = has(&Is<StripedCandy>), flies = has(&Is<FlyCandy>),
         colorBombs = has(&Is<CandyColorBomb>);
    if (pair.empty()) {
        bombs = Is<WrappedCandy>(tile);
        flies = Is<FlyCandy>(tile);
        colorBombs = Is<CandyColorBomb>(tile);
    }
    auto striped = pair.empty() ? As<StripedCandy>(tile) : nullptr;
    std::vector<int> area;
    int best = -1; // where a butterfly goes
    for (int i = 0; i < static_cast<int>(board.tiles.size()); ++i) {
        Cell way = board.CellAt(i) - tile->pos();
        // The first is the distance in square rings, the second in steps along rows and columns.
        int far = std::max(std::abs(way.x), std::abs(way.y)), sum = std::abs(way.x) + std::abs(way.y);
        // A lone rocket clears its row or column, two clear both, and a rocket with a bomb clears
        // three rows and three columns. One bomb takes 3 by 3 cells; two take 7 by 7 without the
        // four corners, 45 cells on open board.
        bool isStruck = striped ? (striped->direction == StripeDirection::Horizontal ? way.y == 0 : way.x == 0)
                                : (rockets == 2 && (way.x == 0 || way.y == 0)) ||
                                      (rockets == 1 && bombs == 1 && (std::abs(way.x) < 2 || std::abs(way.y) < 2)) ||
                                      (bombs == 1 && far < 2) || (bombs == 2 && far < 4 && sum < 6) ||
                                      (flies > 0 && sum < 2) || colorBombs == 2;
        auto bomb = As<CandyColorBomb>(tile);
        auto candy = As<Candy>(board.tiles[i]);
        // A tapped colour bomb strikes its own colour; if it is the partner that is the colour
        // bomb, blue is assumed.
        if (colorBombs == 1 && candy && candy->CanHorizontalOrVerticalMatch())
            isStruck |= bomb ? candy->color == bomb->color : candy->color == CandyColor::Blue;
        // Cells already struck are no target for the butterfly, so its flight adds a new one.
        if (isStruck)
            area.push_back(i);
        else if (best < 0 || WorthInside(i) > WorthInside(best))
            best = i;
    }
    if (flies > 0 && best >= 0) area.push_back(best);
    return area;
}

// --- What a blast is worth

double MoveChoice::WorthInside(int index) const
{
    if (board.IsTileCoverCurtain(index)) return 0;
    const CandyLevelTile* cell = board.level->tiles[index].get();
    double worth = 0;
    if (cell && cell->coverType != CoverType::None) {
        worth = IsWanted(CoverTypeUtils::BaseType(cell->coverType)) ? wanted : inTheWay;
        // A cover takes the hit and shields what lies under it, except for a monster, where the
        // contents count too: a wanted monster over a wanted candy gives 3 + 1.
        if (cell->coverType != CoverType::Monster) return worth;
    }
    worth += WorthOf(board.tiles[index]);
    if (CarriesWanted(index)) worth += wanted;
    // Carpet is left out here because WorthOfCarpet counts it for the whole blast.
    if (!cell || cell->elementType == ElementType::None || cell->elementType == ElementType::Floor) return worth;
    return worth + (IsWanted(ElementTypeUtils::BaseType(cell->elementType)) ? wanted : plain);
}

// A blast that touches it carries it to all its cells.
double MoveChoice::WorthOfCarpet(const std::vector<int>& struck) const
{
    if (!IsWanted(ElementType::Floor)) return 0;
    auto covered = std::ranges::count_if(struck, [this](int index) { return board.HasFloor(index); });
    // Cells that have carpet already gain nothing: five struck cells, two of them covered, give
    // 1.5 * 3 = 4.5.
    return covered > 0 ? wanted / 2 * static_cast<double>(struck.size() - static_cast<size_t>(covered)) : 0;
}

// A box comes down when both of its columns give way at once.
double MoveChoice::WorthOfToys(const std::vector<int>& struck) const
{
    double worth = 0;
    for (auto& whole : board.multiTiles) {
        auto* box = dynamic_cast<PlushtoyBox*>(whole.Get());
        if (!box || box->Tiles.empty()) continue;
        auto givesWay = [&](const Ref<Tile>& part) {
            // A column gives way when a struck cell lies in it anywhere below the part.
            return std::ranges::any_of(struck, [&](int index) {
                Cell cell = board.CellAt(index);
                return cell.x == part->x && cell.y > part->y;
            });
        };
        if (givesWay(box->Tiles.front()) && givesWay(box->Tiles.back())) worth += 2 * wanted;
    }
    return worth;
}

double MoveChoice::WorthOf(const Ref<Tile>& piece) const
{
    // The order of the tests matters: the special cases return before the general block tests can
    // give them a worth.
    if (!piece) return 0;
    if (auto candy = As<Candy>(piece)) {
        if (!candy->CanHorizontalOrVerticalMatch()) return plain;
        bool isForCurtain = std::ranges::any_of(board.curtains, [&](auto& curtain) {
            return curtain && curtain->GetCollectColor() == candy->color && curtain->remainCount > 0;
        });
        // A colour that a curtain still collects gives 1.5 and goes before one that a goal asks
        // for, which gives 1.
        return isForCurtain ? wanted / 2 : IsWanted(candy->color) ? candyWanted : plain;
    }
    if (auto box = As<JewelBoxOpenBlock>(piece); box && !box->ExtraDestroyLimit({})) return 0;
    if (auto toy = As<PlushtoyBoxTile>(piece); toy && toy->currentLayer() <= 1) return 0; // it only has to fall
    if (auto block = As<SpecialBlock>(piece)) {
        // The goal is asked first, so even an unbreakable block counts when a goal wants it.
        if (ServesGoal(block->type)) return wanted;
        return SpecialBlockTypeUtils::Unbreakable(block->type) ? 0 : inTheWay;
    }
    if (auto block = As<MovableBlock>(piece)) return ServesGoal(block->type) ? wanted : inTheWay;
    return Is<DroppableBlock>(piece) ? wanted : 0;
}

// Something above it has to come down.
bool MoveChoice::CarriesWanted(int index) const
{
    // One board width back is the cell above. The search ends at the first fixed tile, since
    // nothing above it can fall through; gaps are passed over.
    for (int above = index - board.Width(); above >= 0; above -= board.Width()) {
        const Ref<Tile>& tile = board.tiles[above];
        if (Is<Collectable>(tile) || Is<PlushtoyBoxTile>(tile)) return true;
        if (tile && tile->IsFixed()) return false;
    }
    return false;
}

// A block can serve a goal by itself or through what it gives, so after the direct test come the
// givers and their items.
bool MoveChoice::ServesGoal(SpecialBlockType block) const
{
    if (IsWanted(SpecialBlockTypeUtils::BaseType(block))) return true;
    if (block == SpecialBlockType::Phonograph) return IsWanted(MovableBlockType::MusicalNote);
    if (SpecialBlockTypeUtils::BaseType(block) == SpecialBlockType::ShoesBox1) return IsWanted(CandyColor::Purple);
    for (auto& item : engine::NamesOf<CollectItemType>().All()) {
        SpecialBlockType giver;
        auto type = static_cast<CollectItemType>(item.value);
        // The call fills giver only as a side result, so its success must be tested before giver
        // is compared.
        if (CollectItemTypeUtils::ToSpecialBlockType(type, giver) && giver == block && IsWanted(type)) return true;
    }
    return false;
}

bool MoveChoice::ServesGoal(MovableBlockType block) const
{
    // Both states of the jewel box are judged by the jewels, not by the box.
    if (block == MovableBlockType::JewelBoxOpen || block == MovableBlockType::JewelBoxClose)
        return IsWanted(CollectItemType::Jewel);
    return std::ranges::any_of(board.level->goals, [&](auto& goal) {
        auto* blocks = dynamic_cast<const CollectMovableBlockGoal*>(goal.get());
        return blocks && !blocks->IsComplete(board.gameState) &&
               MovableBlockTypeUtils::IsSame(blocks->blockType, block);
    });
}

// Worth of a hit from a group next to the cell, which reaches less than a blast on it: candies
// stay whole, and a colour box answers to its own colour alone.
double MoveChoice::WorthBeside(int index, CandyColor color) const
{
    const Ref<Tile>& piece = board.tiles[index];
    const CandyLevelTile* cell = board.level->tiles[index].get();
    if (!piece || board.IsTileCoverCurtain(index)) return 0;
    if (cell && CoverTypeUtils::NotNone(cell->coverType)) {
        bool isOpened = CoverTypeUtils::IsVine(cell->coverType) || cell->coverType == CoverType::Lotion;
        // Vines and lotion open from the side; other covers give 0, and what lies beneath is not
        // counted.
        return isOpened ? (IsWanted(CoverTypeUtils::BaseType(cell->coverType)) ? wanted : inTheWay) : 0;
    }
    if (Is<Candy>(piece) || Is<CandyColorBomb>(piece)) return 0;
    if (auto box = As<ColorBoxBlock>(piece); box && box->candyColor != color) return 0;
    return WorthOf(piece);
}

// Who has some already needs no more.
double MoveChoice::WorthOfSpecial(size_t groupSize) const
{
    if (board.currentLimit < 2) return 0; // nobody will fire it
    // Groups of 4, 5, 7 and 9 are the steps; three candies or fewer make no special.
    double worth = groupSize >= 9 ? 9 : groupSize >= 7 ? 6 : groupSize >= 5 ? 4 : groupSize == 4 ? 3 : 0;
    // Three specials on the board halve the worth, so a group of five drops from 4 to 2. The count
    // is a double, which keeps the fraction.
    return worth / (1 + SpecialsOnBoard() / 3);
}

double MoveChoice::SpecialsOnBoard() const
{
    return static_cast<double>(std::ranges::count_if(board.tiles, &IsSpecialCandy));
}

// --- The board a moment later, without what falls in from above

double MoveChoice::WorthAfterFall(const std::vector<int>& gone) const
{
    constexpr int empty = -1, fixed = -2;
    std::vector<int> colors;
    for (auto& tile : board.tiles) {
        auto candy = As<Candy>(tile);
        // Colours are kept as numbers from 0 up, so the two negative marks can't be mistaken for
        // one.
        colors.push_back(!tile                                            ? empty
                         : candy && candy->CanHorizontalOrVerticalMatch() ? static_cast<int>(candy->color)
                                                                          : fixed);
    }
    for (int index : gone) {
        // Struck obstacles stay in place in this estimate and go on holding up what is above them.
        if (colors[index] != fixed) colors[index] = empty;
    }
    int width = board.Width();
    // Goes from the bottom up, so lower candies have settled before those above look for room. In
    // a column of red, gap, blue, gap, blue drops one cell and then red drops two.
    for (int i = static_cast<int>(colors.size()) - 1; i >= 0; --i) {
        int below = i;
        while (below + width < static_cast<int>(colors.size()) && colors[below + width] == empty) below += width;
        if (colors[i] >= 0 && below != i) colors[below] = std::exchange(colors[i], empty);
    }

    constexpr double share = 0.5; // the future is less certain
    double best = 0;
    for (int i = 0; i < static_cast<int>(colors.size()); ++i) {
        // TakeGroup empties what it counts, so each group is measured once.
        if (colors[i] >= 0) best = std::max(best, WorthOfSpecial(TakeGroup(colors, i)));
    }
    return best * share;
}

// The cell is emptied before its neighbours are visited, which ends the recursion. Start it on a
// colour: from an empty cell it would match its own mark and not stop.
size_t MoveChoice::TakeGroup(std::vector<int>& colors, int index) const
{
    int color = std::exchange(colors[index], -1);
    size_t size = 1;
    for (Cell step : neighbours) {
        Cell at = board.CellAt(index) + step;
        int next = board.GetTileIndex(at.x, at.y);
        if (next >= 0 && colors[next] == color) size += TakeGroup(colors, next);
    }
    return size;
}

} // namespace levels

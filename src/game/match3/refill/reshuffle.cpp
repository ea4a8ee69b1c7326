/*
 * Remakes the candies of a board in their cells while the board is marked as regenerating.
 * RegenerateLevel waits, lets ReplaceCandies do the work in one go and waits again briefly.
 * ReplaceCandies has Replace remake each candy by its kind, and turns one that was plain into a
 * wrapped one at the end.
 */
#include "game/match3/refill/reshuffle.h"

#include "engine/core/random.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

Routine Reshuffle::RegenerateLevel()
{
    // Lives until the routine ends, so the hold spans both waits.
    Busy shuffling = board.Hold(Flag::RegeneratingBoard);
    co_await Seconds(1); // so that the player can read the notice
    ReplaceCandies();
    co_await Seconds(0.1f);
}

// The types with which the same kind of candy is made again. An empty list makes any plain candy.
static std::vector<GeneratorType> SameKind(const Ref<Tile>& candy)
{
    using enum GeneratorType;
    if (auto striped = As<StripedCandy>(candy))
        return {striped->direction == StripeDirection::Vertical ? RandomVerticalStriped : RandomHorizontalStriped};
    if (Is<WrappedCandy>(candy)) return {RandomWrapped};
    if (Is<ChangeableCandy>(candy)) return {Changeable};
    return {};
}

void Reshuffle::ReplaceCandies()
{
    std::vector<Cell> canBeWrapped;
    for (int x = 0; x < board.Width(); ++x) {
        for (int y = 0; y < board.Height(); ++y) {
            auto candy = board.GetTile(x, y);
            // SameKind has no case for a FlyCandy and would let it come back as a plain candy, so
            // it is skipped here.
            if (!Is<Candy>(candy) || Is<FlyCandy>(candy) || board.IsTileCoverCurtain(x, y)) continue;
            auto types = SameKind(candy);
            int index = board.GetTileIndex(x, y);
            if (types.empty() && !board.vines[index] && !board.monsters[index]) canBeWrapped.emplace_back(x, y);
            Replace({x, y}, types);
        }
    }
    // The picked cell is replaced a second time, so the plain candy it has just received goes back
    // at once.
    if (!canBeWrapped.empty()) Replace(Random::Pick(canBeWrapped), {GeneratorType::RandomWrapped});
    board.UpdateCandySprite();
}

void Reshuffle::Replace(Cell cell, const std::vector<GeneratorType>& types)
{
    // Fetched before CreateTile, because afterwards the cell holds the new piece.
    auto old = board.GetTile(cell.x, cell.y);
    board.CreateTile(cell.x, cell.y, false, types);
    board.ReturnObject(old);
}

} // namespace MatchGame::Scenes

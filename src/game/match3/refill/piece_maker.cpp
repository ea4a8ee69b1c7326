/*
 * Decides what type a new piece has and fetches it from the pool for that type. CreateTile asks
 * three sources in turn: types a goal still needs, a collectable that is due, and the level's
 * weighted list through ChooseType. A chosen type goes to CreateTileByGenetorType, which draws a
 * colour where the type calls for one, and CreateTile then reports the piece to the board. The
 * collectables still owed are kept on the board and shrink as TakeCollectable hands them out.
 */
#include "game/match3/refill/piece_maker.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/random.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/special_candies.h"
#include "game/match3/refill/generator_types.h"

namespace MatchGame::Scenes {

static bool Lists(const std::vector<GeneratorType>& types, GeneratorType type)
{
    return std::ranges::find(types, type) != types.end();
}

// The order of the random draws is fixed, because tools and tests count on the same game for the same seed. So the draw
// for collectables comes even if a goal decides.
Ref<Tile> PieceMaker::CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types,
                                 const std::vector<float>& weights, const std::vector<uint8_t>& ofGoals)
{
    // With `runtime` false neither goals nor collectables have a say, and no draw is made for
    // them: ChooseType alone decides.
    Types wanted = runtime ? TypesOfGoals(types, weights, ofGoals) : Types();
    bool isCollectableDue = runtime && IsCollectableDue(types);
    Ref<Tile> piece;
    // If a goal wins while a collectable is due, the collectable stays in the board's list and its
    // waiting state is untouched, so it can still come with a later piece.
    if (!wanted.IsEmpty())
        piece = CreateTileByGenetorType(x, y, runtime, wanted.Draw());
    else if (isCollectableDue)
        piece = TakeCollectable();
    else
        piece = CreateTileByGenetorType(x, y, runtime, ChooseType(x, y, types, weights));
    // A type without a pool ends as null, which is returned before the board is told of a piece.
    if (!piece) return piece;
    board.OnCreateTile(piece, x, y);
    if (float* landed = board.tileAnimTimeDic.Find(piece.Get())) *landed = 0;
    return piece;
}

// --- What goals ask for

// The types of which a goal still needs more, or else those that no goal asks for. Empty if none of these types belongs
// to a goal.
PieceMaker::Types PieceMaker::TypesOfGoals(const std::vector<GeneratorType>& types, const std::vector<float>& weights,
                                           const std::vector<uint8_t>& ofGoals) const
{
    Types wanted, others;
    bool hasGoal = false;
    // Types past the end of `ofGoals` are left out altogether, while a missing weight counts as 1.
    // For the types {Random, MovableSnow} marked {0, 1}, a snow goal that is short leaves
    // MovableSnow alone in `wanted`; once it has enough, the result is Random.
    for (size_t i = 0; i < std::min(types.size(), ofGoals.size()); ++i) {
        float weight = i < weights.size() ? weights[i] : 1;
        if (!ofGoals[i]) others.Add(types[i], weight);
        for (size_t g = 0; ofGoals[i] && g < board.level->goals.size(); ++g) {
            const CandyGoal& goal = *board.level->goals[g];
            if (goal.GetTypeString() != NameOf(types[i])) continue;
            hasGoal = true;
            // Two unmet goals for the same type add it twice, which raises its share in the draw.
            if (!CheckGeneratorTileCreateNum(goal)) wanted.Add(types[i], weight);
        }
    }
    if (!hasGoal) return {};
    // The goals have enough and the list names nothing else. An empty result would tell CreateTile
    // that no goal is concerned, and ChooseType could then pick the goal's type again.
    if (others.IsEmpty()) others.Add(GeneratorType::Random, 1);
    return wanted.IsEmpty() ? others : wanted;
}

// Are there enough on the board, together with those already collected?
bool PieceMaker::CheckGeneratorTileCreateNum(const CandyGoal& goal) const
{
    using enum MovableBlockType;
    struct Stages
    {
        MovableBlockType goal, first, last, collected;
    };
    // A row gives the type the goal names, the range of types counted on the board, and the type
    // under which collected ones are counted. The range is compared by enum order, so the stages
    // from `first` to `last` must stay together there.
    static constexpr Stages kinds[] = {{MovableSnow, MovableSnow, MovableSnow, MovableSnow},
                                       {Vase, Vase, Vase2, Vase2},
                                       {Pearl4, Pearl, Pearl3, Pearl4}};

    auto* wanted = dynamic_cast<const CollectMovableBlockGoal*>(&goal);
    // A goal of another class, or for a block without a row above, never counts as satisfied here,
    // so its type stays wanted.
    if (!wanted) return false;
    auto kind = std::ranges::find(kinds, wanted->blockType, &Stages::goal);
    if (kind == std::end(kinds)) return false;
    auto onBoard = std::ranges::count_if(board.tiles, [&](const Ref<Tile>& tile) {
        auto block = As<MovableBlock>(tile);
        return block && block->type >= kind->first && block->type <= kind->last;
    });
    // With an amount of 10, four on the board and six collected are enough.
    return onBoard + board.gameState.collectedMovableBlocks.Get(kind->collected) >= wanted->amount;
}

// --- Collectables

bool PieceMaker::IsCollectableDue(const std::vector<GeneratorType>& types) const
{
    if (board.remainCollectables.empty()) return false;
    if (!board.level->globalGenerateCollectable && !Lists(types, GeneratorType::Gold)) return false;
    // Drawn before the forced case is looked at, so a collectable that is overdue uses up a draw
    // as well. A chance of 30 lets the draws 0 to 30 through.
    int draw = Random::Range(0, 100);
    return (board.needCreateCollectable && board.waitToCreateCollectable > 0) || board.level->collectableChance >= draw;
}

Ref<Tile> PieceMaker::TakeCollectable()
{
    // The list must not be empty; both callers check that first. The pool is looked up before the
    // erase, which invalidates `next`.
    auto& owed = board.remainCollectables;
    auto next = owed.begin() + Random::Range(0, static_cast<int>(owed.size()));
    auto pool = board.tilePool->GetCollectablePool(*next);
    owed.erase(next);
    board.waitToCreateCollectable = 0;
    board.needCreateCollectable = false;
    return pool->GetObject().Get<Tile>();
}

// --- By type

GeneratorType PieceMaker::ChooseType(int x, int y, const std::vector<GeneratorType>& types,
                                     const std::vector<float>& weights)
{
    if (types.empty()) return GeneratorType::Random;
    // The combo inhibition is asked before the weights, and a type it deals is used as it is.
    if (auto dealt = comboInhibition.GetGeneratorTypeByInhibitionCombo(board.usePerform, x + y * board.Width(), types))
        return *dealt;
    Types list(types, weights);
    // With nothing owed, Gold would end up as a random candy and raise the share of Random. Remove
    // takes out one entry; a second Gold is turned into Random by CreateTileByGenetorType.
    if (board.remainCollectables.empty()) list.Remove(GeneratorType::Gold);
    // A list of Gold alone can be empty by now, and Draw needs at least one entry.
    return list.IsEmpty() ? GeneratorType::Random : list.Draw();
}

// Rests on the order of the enum: a new type placed before Changeable draws a colour too, which
// shifts the random sequence for the pieces after it.
static bool ChoosesColor(GeneratorType type)
{
    return type <= GeneratorType::Changeable || type == GeneratorType::Fly;
}

// Special candies have no colour: what a type says of it changes nothing.
static GeneratorType WithoutColor(GeneratorType type)
{
    using enum GeneratorType;
    if (type >= BlueHorizontalStriped && type <= YellowHorizontalStriped) return RandomHorizontalStriped;
    if (type >= BlueVerticalStriped && type <= YellowVerticalStriped) return RandomVerticalStriped;
    if (type >= BlueWrapped && type <= YellowWrapped) return RandomWrapped;
    return type;
}

static Ref<ObjectPool> PoolOf(const MatchTilePool& pools, GeneratorType type, CandyColor color)
{
    // A plain colour comes from the type itself; the drawn `color` matters only for Random and
    // Changeable.
    if (IsPlainColor(type)) return pools.GetCandyPool(ColorOf(type));
    switch (WithoutColor(type)) {
    case GeneratorType::Random: return pools.GetCandyPool(color);
    case GeneratorType::Changeable: return pools.GetChangeableCandyPool(color);
    case GeneratorType::RandomHorizontalStriped: return pools.horizontalStripedCandyPool;
    case GeneratorType::RandomVerticalStriped: return pools.verticalStripedCandyPool;
    case GeneratorType::RandomWrapped: return pools.wrappedCandyPool;
    case GeneratorType::Fly: return pools.flyCandyPool;
    case GeneratorType::ColorBomb: return pools.colorBombCandyPool;
    case GeneratorType::MovableSnow: return pools.movableSnowPool;
    case GeneratorType::Coin: return pools.coinPool;
    case GeneratorType::Vase: return pools.vasePool;
    case GeneratorType::Pearl: return pools.pearlPool;
    case GeneratorType::Cushion: return pools.cushionPool;
    case GeneratorType::Juice1: return pools.juice1Pool;
    case GeneratorType::Juice2: return pools.juice2Pool;
    default: return nullptr;
    }
}

Ref<Tile> PieceMaker::CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type)
{
    if (type == GeneratorType::Gold) {
        // Gold can arrive here straight from a caller, so the check for an empty list is repeated
        // before TakeCollectable.
        if (!board.remainCollectables.empty()) return TakeCollectable();
        type = GeneratorType::Random;
    }
    // Rockets, bombs and butterflies draw a colour, too, though they don't show it: without that draw the same seed
    // would give another game.
    CandyColor color = ChoosesColor(type) ? colors.NewColor(x, y, runtime) : CandyColor::Blue;
    auto pool = PoolOf(*board.tilePool, type, color);
    Ref<Tile> piece = pool ? pool->GetObject().Get<Tile>() : nullptr;
    // The bomb's colour comes from a call of its own, not from the `color` drawn above.
    if (auto bomb = As<CandyColorBomb>(piece)) bomb->SetColor(colors.GetRandomCandyColor());
    return piece;
}

} // namespace MatchGame::Scenes

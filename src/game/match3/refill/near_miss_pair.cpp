/*
 * Turns two neighbouring falling candies into specials once the moves have run out.
 * ReplaceTileOnStayTime asks in turn whether the level qualifies, whether this moment is still
 * unused and whether a fitting pair is falling, and stops at the first no. Random draws begin only
 * when a pair exists. The stored keys are written last, so a call that finds no pair leaves the
 * moment open for a later one.
 */
#include "game/match3/refill/near_miss_pair.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/io/preferences.h"
#include "game/match3/board/tile_path.h"
#include "game/match3/pieces/candy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace MatchGame::Scenes {

static constexpr std::string_view lastLevelKey = "Last_StayTime_Level";
static constexpr std::string_view firstMomentKey = "StayTime_Trigger_Level1";
static constexpr std::string_view secondMomentKey = "StayTime_Trigger_Level2";

bool NearMissPair::IsWanted() const
{
    // After a use in level 7 the stored number is 7, so level 8 is refused and level 9 passes.
    // Level 7 itself passes too, which leaves room for its second moment.
    return board.currentLimit < 1 && !board.IsBonusLevel() &&
           AbExperimentManager::Instance().GetTileReplaceVariant() > 0 &&
           Preferences::GetInt(lastLevelKey, -1) != board.currentSelectLevel - 1;
}

// It may happen twice in a level: before the first offer of more moves, and after the second.
std::string_view NearMissPair::Moment() const
{
    // The key stores a level number rather than a flag, so a moment opens again in another level
    // without a reset. Fail counts other than 0 and 2 give the empty key.
    std::string_view key = board.currentFailTimes == 0   ? firstMomentKey
                           : board.currentFailTimes == 2 ? secondMomentKey
                                                         : std::string_view();
    bool wasHere = !key.empty() && Preferences::GetInt(key, -1) == board.currentSelectLevel;
    return wasHere ? std::string_view() : key;
}

std::vector<NearMissPair::Pair> NearMissPair::FallingPairs() const
{
    std::vector<Ref<Tile>> candies;
    for (auto& [tile, path] : board.tilePathDic) {
        if (!path || path->isFinish || !path->isNewTile) continue;
        auto candy = As<Candy>(tile);
        if (candy && candy->CanHorizontalOrVerticalMatch()) candies.push_back(tile);
    }
    std::vector<Pair> pairs;
    for (auto& a : candies) {
        for (auto& b : candies) {
            // Both orders of two neighbours come up here, but only a step down (0, 1) or right (1,
            // 0) counts, so a pair is listed once, with the upper or left candy first.
            Cell way = b->pos() - a->pos();
            if (way == Cell(0, 1) || way == Cell(1, 0)) pairs.push_back({a, b});
        }
    }
    return pairs;
}

static std::array<GeneratorType, 2> DrawSpecials()
{
    using enum GeneratorType;
    struct Row
    {
        float below;
        std::array<GeneratorType, 2> specials;
    };
    // The bounds are cumulative: a draw of 0.3 passes 0.1 and 0.25 and stops at 0.4. The last
    // bound, 2, lies above the largest draw, so the search finds a row and its result can be
    // dereferenced unchecked.
    static constexpr Row rows[] = {{0.1f, {ColorBomb, RandomWrapped}},
                                   {0.25f, {ColorBomb, RandomHorizontalStriped}},
                                   {0.4f, {ColorBomb, RandomVerticalStriped}},
                                   {0.6f, {RandomHorizontalStriped, RandomWrapped}},
                                   {0.8f, {RandomVerticalStriped, RandomWrapped}},
                                   {2, {RandomHorizontalStriped, RandomVerticalStriped}}};
    float draw = Random::Between(0.0f, 1.0f);
    auto specials = std::ranges::find_if(rows, [draw](const Row& row) { return draw < row.below; })->specials;
    // Even odds decide which of the two candies gets which special. The swap works on a copy of
    // the row.
    if (Random::Between(0.0f, 1.0f) < 0.5f) std::swap(specials[0], specials[1]);
    return specials;
}

void NearMissPair::ReplaceTileOnStayTime()
{
    if (!IsWanted()) return;
    std::string_view moment = Moment();
    if (moment.empty()) return;
    auto pairs = FallingPairs();
    if (pairs.empty()) return;
    Pair pair = Random::Pick(pairs);
    auto [first, second] = DrawSpecials();
    int width = board.Width();
    Log::Debug("惋惜时刻对子: 格子{0}替换为{1}, 格子{2}替换为{3}", pair.first->GetIndex(width), NameOf(first),
               pair.second->GetIndex(width), NameOf(second));
    board.ReplaceTile(pair.first, {first});
    board.ReplaceTile(pair.second, {second});
    Preferences::SetInt(moment, board.currentSelectLevel);
    Preferences::SetInt(lastLevelKey, board.currentSelectLevel);
}

} // namespace MatchGame::Scenes

/*
 * Rewrites the colour weights in the level itself, first those of the level and then those of each
 * generator. HighRate sets how strongly the high colours are favoured, and Promote spreads the
 * existing total anew. ColorChoice::NewColor later draws with the level's weights. Outside test
 * mode the rate is 3 or 1, depending on ShoudldUpHigtRate.
 */
#include "game/match3/refill/combo_promotion.h"

#include <algorithm>
#include <numeric>

#include "engine/core/random.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/match_test_switches.h"
#include "game/match3/refill/generator_types.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/shop/store/iap_manager.h"

namespace MatchGame::Scenes {

static void CompleteWeights(std::vector<float>& weights, size_t count)
{
    // A list of the wrong length can't be matched to its entries, so all of it is replaced by
    // equal weights.
    if (weights.size() != count) weights.assign(count, 1);
}

void ComboPromotion::CalculatePromoteComboWeight()
{
    float highRate = HighRate();
    CandyLevel& level = *board.level;
    if (board.IsBonusLevel() || highRate <= 0 || level.availableColors.empty()) return;

    std::vector<size_t> places(level.availableColors.size());
    std::iota(places.begin(), places.end(), 0);
    CompleteWeights(level.availableColorsWeighting, places.size());
    // Here colours and weights share their indices, so `places` simply counts up from 0.
    Promote(level.availableColors, places, level.availableColorsWeighting, highRate);
    for (auto& cell : level.tiles) {
        if (cell && cell->isGenerator) CalculatePromoteComboForEachGenerator(*cell, highRate);
    }
}

float ComboPromotion::HighRate() const
{
    if (board.TestMode)
        return MatchTestSwitches::IsPromoteComboTestOn() ? MatchTestSwitches::GetPromoteComboTestWeight() : 0;
    return ShoudldUpHigtRate() ? 3 : 1;
}

void ComboPromotion::CalculatePromoteComboForEachGenerator(CandyLevelTile& cell, float highRate)
{
    std::vector<CandyColor> colors;
    std::vector<size_t> places;
    auto& types = cell.availableGeneratorTypes;
    for (size_t i = 0; i < types.size(); ++i) {
        // Other generator types keep their weights; `places` remembers where the plain colours
        // stand among them.
        if (!IsPlainColor(types[i])) continue;
        colors.push_back(ColorOf(types[i]));
        places.push_back(i);
    }
    auto& weights = cell.availableGeneratorTypesWeighting;
    CompleteWeights(weights, types.size());
    Promote(colors, places, weights, highRate);
}

void ComboPromotion::Promote(const std::vector<CandyColor>& colors, const std::vector<size_t>& places,
                             std::vector<float>& weights, float highRate)
{
    size_t count = colors.size();
    if (count < 3 || count > 6) return;
    // Of 3 or 4 colours 3 become high, of 5 or 6 it is 4. With 3 colours all are high, so the
    // weights come out even at any rate.
    size_t highCount = count < 5 ? 3 : 4;
    std::vector<CandyColor> high = PickHighColors(colors, highCount);

    float total = 0;
    for (size_t place : places) total += weights[place];
    float shares = static_cast<float>(count - highCount) + highRate * static_cast<float>(highCount);
    // The sum stays the same. Five colours of weight 1 at rate 3 have 1 + 3 * 4 = 13 shares, so
    // the low one gets 5 / 13, about 0.38, and each high one 15 / 13, about 1.15.
    float lowWeight = total / shares, highWeight = total * highRate / shares;
    auto isHigh = [&](CandyColor color) { return std::ranges::find(high, color) != high.end(); };
    // If the level itself makes one of these colours more frequent than that, all weights stay as they are.
    for (CandyColor color : high) {
        size_t first = std::ranges::find(colors, color) - colors.begin();
        // All high colours are checked before the first weight is written, so the list is never
        // changed by half.
        if (weights[places[first]] > highWeight) return;
    }
    for (size_t i = 0; i < count; ++i) weights[places[i]] = isHigh(colors[i]) ? highWeight : lowWeight;
}

// Colours of goals come first, in the goals' order.
std::vector<CandyColor> ComboPromotion::PickHighColors(std::vector<CandyColor> colors, size_t count) const
{
    std::vector<CandyColor> high;
    auto take = [&](std::vector<CandyColor>::iterator color) {
        high.push_back(*color);
        // Erasing from this copy keeps the same entry from being taken twice. Promote asks for no
        // more colours than there are, so the random filling below can't run out.
        colors.erase(color);
    };
    for (auto& goal : board.level->goals) {
        auto* wanted = dynamic_cast<const CollectCandyGoal*>(goal.get());
        if (!wanted || high.size() == count) continue;
        if (auto color = std::ranges::find(colors, wanted->candyType); color != colors.end()) take(color);
    }
    while (high.size() < count) take(colors.begin() + Random::Range(0, static_cast<int>(colors.size())));
    return high;
}

bool ComboPromotion::ShoudldUpHigtRate() const
{
    struct Bracket
    {
        int lastLevel, fails;
    };
    static constexpr Bracket brackets[] = {{70, 2}, {120, 3}, {250, 4}, {500, 5}};
    static constexpr int failsLater = 7, richFrom = 900;

    if (AbExperimentManager::Instance().GetExtraDiamondVariant() <= 0) return false;
    int level = PuzzleMatchManager::CurrentLevel(), lastPurchase = IAPManager::LastPurchaseLevel();
    // A purchase counts in its own level and the next: one made in level 40 helps in 40 and 41,
    // whatever the number of diamonds.
    if (lastPurchase > 0 && lastPurchase <= level && level <= lastPurchase + 1) return true;
    auto player = ProxyManager::userProxy();
    if (player && player->Model().DiamondCount >= richFrom) return false;
    // The first bracket that reaches the level applies. Level 100 falls under 120 and needs 3
    // fails; beyond 500 it takes 7.
    auto bracket = std::ranges::find_if(brackets, [&](const Bracket& each) { return level <= each.lastLevel; });
    int fails = bracket == std::end(brackets) ? failsLater : bracket->fails;
    return PuzzleMatchManager::CurrentLevelFailTime() >= fails;
}

} // namespace MatchGame::Scenes

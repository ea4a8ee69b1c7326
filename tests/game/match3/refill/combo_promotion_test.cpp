/*
 * Checks how ComboPromotion shifts the weights of colours so that a few come more often, both in
 * the level's own list and in the lists of its generators. Promote puts the rate into the
 * preferences and runs the calculation on a level that Play has already started. In the cases here
 * the sum of the colours' weights stays the same, and only the shares change. The last test looks
 * at the separate question of which players get a higher rate.
 */
#include "engine/io/preferences.h"
#include "game/match3/refill/combo_promotion.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

class ComboPromotionTest : public BoardTest
{
protected:
    // The calculation takes no arguments, so the rate reaches it through the preferences, together
    // with the board's test mode.
    void Promote(float rate)
    {
        board->TestMode = true;
        Preferences::SetInt("PromoteCombo_ForTest", 1);
        Preferences::SetFloat("PromoteCombo_Weight_ForTest", rate);
        ComboPromotion(*board).CalculatePromoteComboWeight();
    }
    // Largest first, so that a case need not say which colours were favoured.
    static std::vector<float> Sorted(std::vector<float> weights)
    {
        std::ranges::sort(weights, std::greater());
        return weights;
    }
};

TEST_F(ComboPromotionTest, AFewColoursGetALargerShare)
{
    struct Case
    {
        std::string colors;
        std::vector<float> before, after;
    };
    // With four colours three get the rate: 3 + 3 + 3 + 1 = 10, scaled to a sum of 4, gives 1.2
    // and 0.4. With six colours four get it: 14 scaled to 6 gives 9 / 7 and 3 / 7. Three colours
    // or fewer keep their weights.
    const Case cases[] = {{"RGBY", {}, {1.2f, 1.2f, 1.2f, 0.4f}},
                          {"RGBYPO", {}, {9 / 7.0f, 9 / 7.0f, 9 / 7.0f, 9 / 7.0f, 3 / 7.0f, 3 / 7.0f}},
                          {"RGB", {}, {1, 1, 1}},
                          {"RGB", {1, 1, 4}, {4, 1, 1}},
                          {"RG", {3, 1}, {3, 1}}};
    for (auto& each : cases) {
        auto level = LevelOf({"."}, {.colors = each.colors});
        level->availableColorsWeighting = each.before;
        Play(level);
        Promote(3);
        auto weights = Sorted(level->availableColorsWeighting);
        // The loop below indexes both lists, so a wrong size has to end the test here.
        ASSERT_EQ(weights.size(), each.after.size()) << each.colors;
        for (size_t i = 0; i < weights.size(); ++i) EXPECT_FLOAT_EQ(weights[i], each.after[i]) << each.colors;
    }
}

TEST_F(ComboPromotionTest, EveryLevelBeginsWithIt)
{
    auto level = LevelOf({"."}, {.goals = "Red 9, Green 9, Blue 9", .colors = "RGBY"});
    level->availableColorsWeighting = {1, 1, 1, 5};
    Play(level);
    // The sum of 8 is kept and shared out evenly among the four.
    EXPECT_EQ(level->availableColorsWeighting, (std::vector<float>{2, 2, 2, 2}));
}

TEST_F(ComboPromotionTest, GoalsComeFirstAlsoInGenerators)
{
    using enum GeneratorType;
    auto level = LevelOf({".+Generator ?"}, {.goals = "Yellow 9, Red 9, Green 9, Blue 9", .colors = "BGRYO"});
    level->tiles[0]->availableGeneratorTypes = {Blue, Red, Green, Yellow, ColorBomb};
    level->tiles[0]->availableGeneratorTypesWeighting = {1, 1, 1, 1, 5};
    Play(level);
    Promote(3);
    // Three of the four colours are favoured, in the order of the goals, so blue as the last goal
    // gets the small share. The colour bomb is no colour here: its 5 stays and is not part of the
    // sum.
    EXPECT_EQ(level->tiles[0]->availableGeneratorTypesWeighting, (std::vector<float>{0.4f, 1.2f, 1.2f, 1.2f, 5}));
    EXPECT_FLOAT_EQ(level->availableColorsWeighting.at(4), 5 / 13.0f) << "no goal asks for orange";
}

TEST_F(ComboPromotionTest, WhoFailsOftenGetsMore)
{
    struct Case
    {
        int level, fails, lastPurchase;
        bool isRaised;
    };
    // The fails needed grow with the level: two are enough at 60 but not at 71, and 501 takes
    // seven. A purchase in the level just before, 59 for 60, raises the rate without any fail.
    const Case cases[] = {{60, 1, 0, false}, {60, 2, 0, true},   {71, 2, 0, false},
                          {250, 4, 0, true}, {500, 4, 0, false}, {501, 6, 0, false},
                          {501, 7, 0, true}, {60, 0, 59, true},  {60, 0, 58, false}};
    for (auto& each : cases) {
        PuzzleMatchManager::SetCurrentLevel(each.level);
        PuzzleMatchManager::SetCurrentLevelFailTime(each.fails);
        Preferences::SetInt("KLastPurchaseLevel", each.lastPurchase);
        EXPECT_EQ(ComboPromotion(*board).ShoudldUpHigtRate(), each.isRaised) << each.level << ", " << each.fails;
    }
}

} // namespace
} // namespace MatchGame::Tests

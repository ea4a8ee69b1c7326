/*
 * Pins the random numbers to their seed and checks the limits of the ranges drawn from them.
 * Seeding sets a state that the static calls share, so each test seeds first. A draw added or
 * removed shifts the numbers that follow it.
 */
#include "engine/core/random.h"

#include <set>

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Random, TheSameSeedGivesTheSameGame)
{
    // These numbers must never change: stored seeds and boards in reports rely on them.
    Random::Seed(1);
    EXPECT_EQ(Random::Next(), 12966619160104079557u);
    EXPECT_EQ(Random::Range(0, 100), 52);
    std::vector<int> items{1, 2, 3, 4, 5};
    Random::Shuffle(items);
    EXPECT_EQ(items, (std::vector{4, 1, 5, 2, 3}));
}

TEST(Random, KeepsToItsBounds)
{
    Random::Seed(1);
    std::set<int> seen, seenWithEnd;
    float least = 1, most = 0;
    for (int i = 0; i < 10000; ++i) {
        seen.insert(Random::Range(-2, 2));
        seenWithEnd.insert(Random::Between(-2, 2));
        float real = Random::Between(0.0f, 1.0f);
        least = std::min(least, real);
        most = std::max(most, real);
        EXPECT_LE(glm::length(Random::InsideUnitCircle()), 1.0001f);
    }
    // Range leaves out its upper end and Between includes it, so only the second set holds 2.
    EXPECT_EQ(seen, (std::set{-2, -1, 0, 1}));
    EXPECT_EQ(seenWithEnd, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_TRUE(least >= 0 && least < 0.01f && most > 0.99f && most <= 1);
    // An empty or reversed range gives its first argument.
    EXPECT_EQ(Random::Range(5, 5), 5);
    EXPECT_EQ(Random::Range(5, 1), 5);
    // The full span holds 2^32 values, one more than an unsigned 32-bit count can express.
    int widest = Random::Between(INT32_MIN, INT32_MAX);
    EXPECT_NE(widest, Random::Between(INT32_MIN, INT32_MAX));
}

} // namespace
} // namespace engine

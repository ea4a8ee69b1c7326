/*
 * Draws from one generator state that the whole program shares: `Seed` replaces it, and the
 * helpers cut their results out of the high bits of `Next`. A draw more or less changes all that
 * follow until the next `Seed`.
 */
#include "engine/core/random.h"

#include <bit>
#include <chrono>
#include <cmath>

namespace engine {

namespace {

// xoshiro256**, filled by splitmix64
struct Source
{
    uint64_t state[4];

    explicit Source(uint64_t seed)
    {
        // The four words come from four different sums through a reversible mix, so at most one is
        // 0; the generator would stay at 0 if all were.
        for (uint64_t& word : state) {
            uint64_t mixed = seed += 0x9E3779B97F4A7C15;
            mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
            word = mixed ^ mixed >> 31;
        }
    }

    uint64_t Next()
    {
        uint64_t result = std::rotl(state[1] * 5, 7) * 9;
        uint64_t shifted = state[1] << 17;
        state[2] ^= state[0];
        state[3] ^= state[1];
        state[1] ^= state[2];
        state[0] ^= state[3];
        state[2] ^= shifted;
        state[3] = std::rotl(state[3], 45);
        return result;
    }
};

Source& TheSource()
{
    static Source source(std::chrono::system_clock::now().time_since_epoch().count());
    return source;
}

} // namespace

void Random::Seed(uint64_t seed)
{
    TheSource() = Source(seed);
}

uint64_t Random::Next()
{
    return TheSource().Next();
}

int Random::Range(int from, int below)
{
    return below <= from ? from : Between(from, below - 1);
}

int Random::Between(int least, int most)
{
    if (most <= least) return least;
    uint64_t count = static_cast<int64_t>(most) - least + 1;
    // Scales the upper 32 bits to 0..count-1: from 1 to 6, a draw of 2^31 gives 2^31 * 6 >> 32 =
    // 3, so 4.
    return static_cast<int>(least + static_cast<int64_t>((Next() >> 32) * count >> 32));
}

float Random::Between(float least, float most)
{
    constexpr uint64_t steps = (1 << 24) - 1; // as fine as a float can tell, both ends included
    return Lerp(least, most, static_cast<float>(Next() >> 40) / steps);
}

Vec2 Random::InsideUnitCircle()
{
    float angle = Between(0.0f, 2 * pi);
    // The root spreads the points evenly by area: draws below 0.25, a quarter of them, end within
    // radius 0.5.
    float radius = std::sqrt(Between(0.0f, 1.0f));
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

} // namespace engine

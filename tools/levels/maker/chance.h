/*
 * Draws repeatable random numbers, choices and shuffles from one seeded generator. Each draw moves
 * it on, so adding or reordering calls changes everything that follows.
 */
#pragma once

#include <cstdint>
#include <initializer_list>
#include <random>
#include <utility>
#include <vector>

namespace levels {

// The same seed gives the same levels.
class Chance
{
public:
    explicit Chance(uint64_t seed) : m_source(seed) {}

    int Between(int least, int most)
    {
        // Both ends are included: (3, 8) adds 0 to 5 to 3. most must not be below least, so Pick
        // needs a list with something in it.
        return least + static_cast<int>(m_source() % static_cast<uint64_t>(most - least + 1));
    }
    bool Comes(int percent) { return Between(1, 100) <= percent; }
    template<class T> const T& Pick(const std::vector<T>& items)
    {
        return items.at(static_cast<size_t>(Between(0, static_cast<int>(items.size()) - 1)));
    }
    template<class T> void Shuffle(std::vector<T>& items)
    {
        for (size_t left = items.size(); left > 1; --left)
            std::swap(items[left - 1], items[static_cast<size_t>(Between(0, static_cast<int>(left) - 1))]);
    }

private:
    std::mt19937_64 m_source;
};

} // namespace levels

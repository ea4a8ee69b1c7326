#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// The one source of chance: the same seed and the same order of draws give the same game on every machine.
class Random
{
public:
    static void Seed(uint64_t seed);
    static uint64_t Next();

    static int Range(int from, int below);         // [from, below); from when the range is empty
    static int Between(int least, int most);       // [least, most]
    static float Between(float least, float most); // [least, most]
    static Vec2 InsideUnitCircle();

    template<class T> static const T& Pick(const std::vector<T>& items)
    {
        return items.at(Range(0, static_cast<int>(items.size())));
    }
    template<class T> static void Shuffle(std::vector<T>& items)
    {
        for (size_t left = items.size(); left > 1; --left) {
            std::swap(items[left - 1], items[Range(0, static_cast<int>(left))]);
        }
    }
};

} // namespace engine

#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/random.h"

namespace MatchGame::Scenes {

// Values and how often each is drawn, compared with the others. A value may stand in it several times.
template<class T> class WeightedList
{
public:
    struct Entry
    {
        T value;
        float weight;
    };

    WeightedList() = default;
    // The weights count when there are as many as values; otherwise all are alike.
    WeightedList(const std::vector<T>& values, const std::vector<float>& weights)
    {
        bool isWeighted = weights.size() == values.size();
        entries.reserve(values.size());
        for (size_t i = 0; i < values.size(); ++i) Add(values[i], isWeighted ? weights[i] : 1);
    }

    void Add(T value, float weight) { entries.push_back({value, weight}); }
    void Remove(T value) // its first entry
    {
        auto found = std::ranges::find(entries, value, &Entry::value);
        if (found != entries.end()) entries.erase(found);
    }
    const Entry* Search(T value) const
    {
        auto found = std::ranges::find(entries, value, &Entry::value);
        return found == entries.end() ? nullptr : &*found;
    }
    bool IsEmpty() const { return entries.empty(); }
    const std::vector<Entry>& Entries() const { return entries; }

    // The list holds something. On the border between two entries the earlier one is taken.
    T Draw() const
    {
        float total = 0;
        for (const Entry& entry : entries) total += entry.weight;
        float left = Random::Between(0.0f, total);
        for (const Entry& entry : entries) {
            if (left <= entry.weight) return entry.value;
            left -= entry.weight;
        }
        return entries.front().value; // rounding left some
    }

private:
    std::vector<Entry> entries;
};

} // namespace MatchGame::Scenes

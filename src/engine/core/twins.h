#pragma once

#include <unordered_map>

#include "engine/core/tracked.h"

namespace engine {

// While a tree is copied: which copy stands for which original. What lies outside the tree has none.
class Twins
{
public:
    void Add(const Tracked& original, Tracked& copy) { m_copies[original.CurrentLife().slot] = &copy; }
    Tracked* Of(Tracked::Life original) const
    {
        auto copy = m_copies.find(original.slot);
        return copy == m_copies.end() || !original.Lasts() ? nullptr : copy->second;
    }

private:
    std::unordered_map<uint32_t, Tracked*> m_copies;
};

} // namespace engine

#pragma once

#include <unordered_map>

#include "engine/core/tracked.h"

namespace engine {

// While a tree is copied: which copy stands for which original. What lies outside the tree has none.
class Twins
{
public:
    Twins();
    ~Twins();
    void Add(const Tracked& original, Tracked& copy);
    Tracked* Of(Tracked::Life original) const;

private:
    std::unordered_map<uint32_t, Tracked*> m_copies;
};

} // namespace engine

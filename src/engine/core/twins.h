#pragma once

#include <unordered_map>

#include "engine/core/tracked.h"

namespace engine {

// Says which copy belongs to which original while a tree is copied. Things outside the tree have no copy.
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

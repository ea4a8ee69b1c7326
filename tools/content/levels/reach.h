#pragma once

#include <vector>

#include "level.h"

namespace content {

// Finds the cells that new pieces get to once all that can break is broken.
class Reach
{
public:
    explicit Reach(const Level& level);
    bool Has(int index) const { return m_isReached[index]; }

private:
    void Enter(int index);
    void FallFrom(int index);

    const Level& m_level;
    std::vector<bool> m_isReached;
    std::vector<int> m_open;
};

} // namespace content

/*
 * Tests the eight cells around one and keeps the answers by direction. Rows count downwards, so
 * the top is y - 1.
 */
#pragma once

namespace MatchGame::Common {

// What holds for the eight cells around one
struct Neighbours
{
    bool left = false, top = false, right = false, bottom = false;
    bool leftTop = false, rightTop = false, leftBottom = false, rightBottom = false;
    bool operator==(const Neighbours&) const = default;
};

template<class Test> Neighbours LookAround(int x, int y, const Test& holds)
{
    // The values fill the fields by position, so their order must stay that of the declarations.
    return {holds(x - 1, y),     holds(x, y - 1),     holds(x + 1, y),     holds(x, y + 1),
            holds(x - 1, y - 1), holds(x + 1, y - 1), holds(x - 1, y + 1), holds(x + 1, y + 1)};
}

} // namespace MatchGame::Common

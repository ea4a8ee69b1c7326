#pragma once

#include <string_view>

#include "game/match3/board/object_pool.h"

namespace MatchGame::Common {

// How many copies of the busiest kinds are there from the start
struct PoolSize
{
    std::string_view name;
    int size;
};

// Makes a pool below the component for each of its fields that a template in the folder is named after: "snow.xml" or
// "snowPool.xml" for `snowPool`. The others stay empty.
void MakePools(Component& owner, std::string_view folder, std::initializer_list<PoolSize> sizes);

// Of pools in the order of their kinds' numbers; nothing beyond the last
template<class Kind> Ref<ObjectPool> PickPool(std::initializer_list<Ref<ObjectPool>> pools, Kind kind)
{
    auto index = static_cast<size_t>(kind);
    return index < pools.size() ? pools.begin()[index] : nullptr;
}

} // namespace MatchGame::Common

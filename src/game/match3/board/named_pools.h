#pragma once

#include <string_view>
#include <vector>

#include "engine/core/for_each.h"
#include "game/levels/records/block_kinds.h"
#include "game/match3/board/object_pool.h"

namespace MatchGame::Common {

// Declares a pool for each of the names, and a list of them for `MakePools`.
#define POOLS(...)                                                                                                     \
    ENGINE_FOR_EACH(MATCH_POOL, __VA_ARGS__)                                                                           \
    std::vector<MatchGame::Common::NamedPool> AllPools()                                                               \
    {                                                                                                                  \
        return {ENGINE_FOR_EACH(MATCH_NAMED_POOL, __VA_ARGS__)};                                                       \
    }
#define MATCH_POOL(name) Ref<MatchGame::Common::ObjectPool> name;
#define MATCH_NAMED_POOL(name) {#name, name},

struct NamedPool
{
    std::string_view name;
    Ref<ObjectPool>& pool;
};

// How many copies of the busiest kinds are there from the start
struct PoolSize
{
    std::string_view name;
    int size;
};

// Makes the pools below the component, each for the template in the folder that is named after it: "snow" for
// `snowPool`. Those without a template stay empty.
void MakePools(Component& owner, std::string_view folder, const std::vector<NamedPool>& pools,
               std::initializer_list<PoolSize> sizes = {});

// The one for a template of the folder, whether it has a name of its own or not. Nothing without a template.
Ref<ObjectPool> FindOrMakePool(Component& owner, std::string_view folder, std::string_view source);

// Those that the records of all obstacles name, in their order
template<class Type>
std::vector<Ref<ObjectPool>> PoolsOfKinds(Component& owner, std::string_view folder,
                                          std::string_view BlockKind<Type>::*source)
{
    std::vector<Ref<ObjectPool>> pools;
    for (auto& kind : KindsOf(Type())) pools.push_back(FindOrMakePool(owner, folder, kind.*source));
    return pools;
}

// Of pools in the order of their kinds' numbers; nothing beyond the last
template<class Kind, class Pools = std::initializer_list<Ref<ObjectPool>>>
Ref<ObjectPool> PickPool(const Pools& pools, Kind kind)
{
    auto index = static_cast<size_t>(kind);
    return index < pools.size() ? pools.begin()[index] : nullptr;
}

} // namespace MatchGame::Common

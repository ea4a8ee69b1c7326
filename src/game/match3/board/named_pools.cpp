/*
 * Builds pools as objects under a component, each with the path of one template. MakePools fills
 * the references that the caller declared, while FindOrMakePool first looks through the pools
 * already below the owner, so it also finds those that MakePools made for the same path.
 */
#include "game/match3/board/named_pools.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/format.h"

namespace MatchGame::Common {

static Ref<ObjectPool> MakePool(Component& owner, std::string_view name, std::string source, int size)
{
    if (!Assets::Exists(source)) return nullptr;
    auto home = Object::Build(std::string(name));
    auto pool = home->Add<ObjectPool>();
    pool->source = std::move(source);
    pool->initialSize = size;
    // Source and size are set before the object is woken, as Started reads the size.
    Object::Wake(std::move(home), owner.Owner());
    return pool;
}

void MakePools(Component& owner, std::string_view folder, const std::vector<NamedPool>& pools,
               std::initializer_list<PoolSize> sizes)
{
    constexpr std::string_view ending = "Pool";
    for (auto& [name, pool] : pools) {
        auto size = std::ranges::find(sizes, name, &PoolSize::name);
        // In the folder "blocks", "snowPool" gives "blocks/snow"; a name without the ending is
        // used whole.
        std::string_view source = name.ends_with(ending) ? name.substr(0, name.size() - ending.size()) : name;
        // `pool` is a reference inside the const list, so this sets the caller's own member.
        pool = MakePool(owner, name, Format("{0}/{1}", folder, source), size == sizes.end() ? 0 : size->size);
    }
}

Ref<ObjectPool> FindOrMakePool(Component& owner, std::string_view folder, std::string_view source)
{
    if (source.empty()) return nullptr;
    std::string path = Format("{0}/{1}", folder, source);
    for (ObjectPool* pool : owner.Owner().GetAllBelow<ObjectPool>(true)) {
        if (pool->source == path) return pool;
    }
    return MakePool(owner, source, std::move(path), 0);
}

} // namespace MatchGame::Common

#include "game/match3/board/named_pools.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/format.h"

namespace MatchGame::Common {

static std::string SourceOf(std::string_view folder, std::string_view pool)
{
    constexpr std::string_view ending = "Pool";
    if (pool.ends_with(ending)) pool.remove_suffix(ending.size());
    return Format("{0}/{1}", folder, pool);
}

void MakePools(Component& owner, std::string_view folder, const std::vector<NamedPool>& pools,
               std::initializer_list<PoolSize> sizes)
{
    for (auto& [name, pool] : pools) {
        std::string source = SourceOf(folder, name);
        if (!Assets::Exists(source)) continue;
        auto size = std::ranges::find(sizes, name, &PoolSize::name);
        auto home = Object::Build(std::string(name));
        pool = home->Add<ObjectPool>();
        pool->source = std::move(source);
        pool->initialSize = size == sizes.end() ? 0 : size->size;
        Object::Wake(std::move(home), owner.Owner());
    }
}

} // namespace MatchGame::Common

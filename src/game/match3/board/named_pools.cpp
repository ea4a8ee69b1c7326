#include "game/match3/board/named_pools.h"

#include <algorithm>

#include "engine/assets/assets.h"

namespace MatchGame::Common {

static std::string SourceOf(std::string_view folder, std::string_view field)
{
    constexpr std::string_view ending = "Pool";
    if (field.ends_with(ending)) field.remove_suffix(ending.size());
    return Format("{0}/{1}", folder, field);
}

void MakePools(Component& owner, std::string_view folder, std::initializer_list<PoolSize> sizes)
{
    const TypeInfo& type = *TypeInfo::Find(typeid(owner));
    void* fields = type.fromComponent(owner);
    for (const Field& field : type.fields) {
        std::string source = SourceOf(folder, field.name);
        if (field.type.kind != ValueType::Kind::Reference || !Assets::Exists(source)) continue;
        auto size = std::ranges::find(sizes, field.name, &PoolSize::name);

        auto home = Object::Build(std::string(field.name));
        auto pool = home->Add<ObjectPool>();
        pool->source = source;
        pool->initialSize = size == sizes.end() ? 0 : size->size;
        Object& made = Object::Wake(std::move(home), owner.Owner());
        static_cast<const ReferenceType&>(field.type).Bind(field.address(fields), made);
    }
}

} // namespace MatchGame::Common

/*
 * Keeps copies of one source object in two lists and moves them between Free and Used as they are
 * lent and returned. Initialize fills Free, New takes from its end or makes one more copy, and
 * Delete puts a copy back there.
 */
#include "game/dressup/prefab_pool.h"

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/dressup/prefab_pool_manager.h"

namespace NerioGame {

bool PrefabPool::Initialize(Object& parent, PrefabPoolManager& ppm, bool keepAsPrefabSource)
{
    if (!PrefabSource) return false;
    for (int i = 0; i < Count; ++i) Free.push_back(MakeCopy(parent, ppm));
    if (keepAsPrefabSource) PrefabSource->Owner().SetParent(parent, Object::Keep::Local);
    return true;
}

PoolPrefabBase& PrefabPool::MakeCopy(Ref<Object> parent, PrefabPoolManager& ppm) const
{
    auto copy = PrefabSource->Owner().Clone(parent).Get<PoolPrefabBase>();
    copy->OnInit(ppm);
    return *copy;
}

PoolPrefabBase& PrefabPool::New(PrefabPoolManager& ppm)
{
    std::erase(Free, nullptr); // gone with a scene
    Ref<PoolPrefabBase> copy;
    if (!Free.empty()) {
        copy = Free.back();
        Free.pop_back();
    } else {
        if (!PrefabSource) throw Error("Pool PrefabSource is null");
        // This copy starts beside the manager's object; Delete later moves it below the parent it
        // is given.
        copy = MakeCopy(ppm.Owner().Parent(), ppm);
    }
    Used.push_back(copy);
    copy->OnSpawn(ppm);
    return *copy;
}

void PrefabPool::Delete(PoolPrefabBase& copy, PrefabPoolManager& ppm, Object& parent)
{
    // Nothing erased means that this pool isn't lending the copy, so it can't get into Free twice.
    if (!std::erase(Used, &copy)) return;
    copy.OnDeSpawn(ppm);
    Free.push_back(copy);
    copy.Owner().SetParent(parent, Object::Keep::Local);
}

void PrefabPool::Purge()
{
    // Free is emptied first, so nothing that runs during the destruction finds a dying copy in it.
    for (auto& copy : std::exchange(Free, {})) {
        if (copy) copy->Owner().Destroy();
    }
}

std::string PrefabPool::ToString() const
{
    return Format("{0} T{1}-U{2}:F{3}", PrefabSource ? PrefabSource->Name() : "", TotalCount(), UsedCount(),
                  FreeCount());
}

} // namespace NerioGame

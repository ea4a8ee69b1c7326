/*
 * Lends out copies of one template and takes them back. The template is loaded in Fill, which runs
 * at the start if a size is set, or else with the first GetObject.
 */
#include "game/match3/board/object_pool.h"

#include "engine/assets/assets.h"

namespace MatchGame::Common {

REGISTER_TYPE(ObjectPool);

void ObjectPool::Started()
{
    // A copy requested before this point has already filled the pool with size 0, and that stands.
    if (initialSize > 0 && !isFilled) Fill(initialSize);
}

void ObjectPool::Fill(int size)
{
    isFilled = true;
    auto model = Assets::Load<Template>(source);
    auto make = [model](Object& home) -> Ref<Object> { return model->Instantiate(home, false); };
    copies.Fill(Owner(), Bind(this, make), size);
}

Object& ObjectPool::GetObject()
{
    if (!isFilled) Fill(0);
    return *copies.Take();
}

Object& ObjectPool::GetObject(Vec3 at)
{
    if (!isFilled) Fill(0);
    return *copies.Take(at);
}

bool ObjectPool::ReturnObject(Object& copy)
{
    copies.Return(copy);
    return false;
}

void ObjectPool::Reset()
{
    // Before the first Fill no copy can be out.
    if (isFilled) copies.Reset();
}

Ref<Object> ShowEffect(const Ref<ObjectPool>& pool, Vec3 at)
{
    return pool ? Ref<Object>(pool->GetObject(at)) : nullptr;
}

void GiveBack(Component& copy)
{
    if (auto pooled = copy.Get<PooledObject>()) pooled->GoHome();
}

} // namespace MatchGame::Common

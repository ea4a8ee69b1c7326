/*
 * Lends out objects and takes them back instead of making and destroying them each time. Every
 * copy carries a PooledObject that names its pool and tells whether it is idle; m_idle works as a
 * stack, so the copy returned last is lent first.
 */
#include "engine/core/pool.h"

#include <algorithm>

#include "engine/core/error.h"

namespace engine {

REGISTER_TYPE(PooledObject);

void ObjectStock::Fill(Object& home, Maker maker, int initialSize)
{
    m_home = home;
    m_maker = std::move(maker);
    // Makes half of the size in advance, 2 for 5; TakeObject makes more when none is idle.
    for (int i = 0; i < initialSize / 2; ++i) MakeOne();
}

void ObjectStock::Fill(Object& home, Ref<Object> model, int initialSize)
{
    auto copyModel = [model](Object& parent) -> Ref<Object> {
        auto copy = model->Copy();
        // Before Wake, so the copy is created but never becomes active on the way.
        copy->SetActive(false);
        return Object::Wake(std::move(copy), parent);
    };
    Fill(home, Bind(&*model, copyModel), initialSize);
}

void ObjectStock::MakeOne()
{
    Ref<Object> copy = m_maker(*m_home);
    if (!copy) throw Error("the pool " + m_home->Name() + " has nothing to copy");
    copy->GetOrAdd<PooledObject>()->m_pool = this;
    std::erase(m_copies, nullptr);
    m_copies.push_back(copy);
    m_idle.push_back(copy);
}

Object& ObjectStock::TakeObject(const Vec3* at)
{
    // Idle copies may have been destroyed in the meantime, for instance along with their home.
    std::erase(m_idle, nullptr);
    if (m_idle.empty()) MakeOne();
    Object& copy = *m_idle.back();
    m_idle.pop_back();
    copy.Get<PooledObject>()->m_isIdle = false;
    // Placed before it is activated, so the hooks already see the new position.
    if (at) copy.SetPosition(*at);
    copy.SetActive(true);
    return copy;
}

Ref<PooledObject> ObjectStock::LinkOf(const Object& copy) const
{
    auto link = copy.Get<PooledObject>();
    return link && link->m_pool == this ? link : nullptr;
}

bool ObjectStock::IsObjectOut(const Object& copy) const
{
    auto link = LinkOf(copy);
    return link && link->IsOut();
}

void ObjectStock::ReturnObject(Object& copy)
{
    if (Ref<Object>(copy).IsGone()) return;
    auto link = LinkOf(copy);
    if (!link) throw Error(copy.Name() + " doesn't belong to the pool " + m_home->Name());
    // A second entry in m_idle would lend the same copy to two borrowers.
    if (link->m_isIdle) return;
    link->m_isIdle = true;
    m_idle.push_back(copy);
    copy.EndTerm();
    // Marked as idle before this, so a hook that returns the copy again has no effect.
    copy.SetActive(false);
    copy.SetParent(m_home);
}

void PooledObject::SendHome(Object& object)
{
    auto link = object.Get<PooledObject>();
    if (link && link->m_pool && link->m_pool->m_home)
        link->m_pool->ReturnObject(object);
    else
        object.Destroy();
}

void ObjectStock::Reset()
{
    // From the last one back, so that the first one made is the next to be lent out.
    for (auto& copy : std::vector(m_copies.rbegin(), m_copies.rend())) {
        // Walks a copy of the list, since hooks may make or destroy copies meanwhile.
        if (copy && IsObjectOut(*copy)) ReturnObject(*copy);
    }
}

} // namespace engine

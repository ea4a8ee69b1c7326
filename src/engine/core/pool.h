#pragma once

#include <type_traits>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/fields.h"
#include "engine/core/lease.h"
#include "engine/core/object.h"

namespace engine {

class ObjectStock;

// Sits on each copy that a pool has made, so that code that doesn't know the pool can send the copy back.
class PooledObject : public Component
{
    FIELDS(PooledObject, Component)
    ACTIONS(GoHome)
public:
    Ref<ObjectStock> Pool() const { return m_pool; }
    bool IsOut() const { return m_pool && !m_isIdle; }
    void GoHome() { SendHome(Owner()); }

    // Returns the object to its pool; a second call does nothing. An object without a pool, or whose pool is gone, is
    // destroyed.
    static void SendHome(Object& object);

private:
    friend class ObjectStock;
    Ref<ObjectStock> m_pool;
    bool m_isIdle = true;
};

// What all pools share: copies of one object, which rest below the pool's home.
class ObjectStock : public Tracked
{
public:
    ObjectStock() = default;
    ObjectStock(const ObjectStock&) = delete; // its copies refer to it

    using Maker = Func<Ref<Object>, Object&>; // makes an inactive copy below the given object

    // Half of the initial size is made here; later the stock grows by one whenever it is empty.
    void Fill(Object& home, Maker maker, int initialSize);
    void Fill(Object& home, Ref<Object> model, int initialSize);
    void Reset(); // takes back all copies that are out, wherever they are in the tree
    int IdleCount() const { return static_cast<int>(m_idle.size()); }

protected:
    Object& TakeObject(const Vec3* at);
    void ReturnObject(Object& copy);
    bool IsObjectOut(const Object& copy) const;

private:
    friend class PooledObject;
    void MakeOne();
    Ref<PooledObject> LinkOf(const Object& copy) const; // nothing for objects that aren't its copies

    Ref<Object> m_home;
    Maker m_maker;
    std::vector<Ref<Object>> m_copies; // all of them, in order of making
    std::vector<Ref<Object>> m_idle;   // the last one is lent out next
};

// Lends out copies of one object. T is `Object` or a component of the copy.
template<class T = Object> class Pool : public ObjectStock
{
public:
    // The copy is active and its hooks have run, so they can't overwrite what the caller sets.
    Lease<T> Take() { return As(TakeObject(nullptr)); }
    Lease<T> Take(Vec3 at) { return As(TakeObject(&at)); }
    // The copy keeps its position and its fields. A second call does nothing.
    void Return(T& copy) { ReturnObject(ObjectOf(copy)); }
    bool IsOut(const T& copy) const { return IsObjectOut(ObjectOf(copy)); }

private:
    static Lease<T> As(Object& copy)
    {
        if constexpr (std::is_same_v<T, Object>)
            return copy;
        else
            return copy.Get<T>();
    }
    static Object& ObjectOf(const T& copy)
    {
        if constexpr (std::is_same_v<T, Object>)
            return const_cast<Object&>(copy);
        else
            return copy.Owner();
    }
};

} // namespace engine

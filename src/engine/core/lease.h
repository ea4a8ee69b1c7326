/*
 * Keeps a reference together with the value that the target's `Term()` had when the lease was
 * made. Access compares the two, so once the target's term has changed, the lease reads as null
 * although the object may still exist.
 */
#pragma once

#include "engine/core/ref.h"

namespace engine {

// A `Ref` that also turns false once its target went back to its pool or, for a form, was closed.
template<class T> class Lease
{
public:
    Lease() = default;
    Lease(std::nullptr_t) {}
    Lease(T* target) : m_target(target), m_term(target ? target->Term() : 0) {}
    Lease(T& target) : Lease(&target) {}
    Lease(const Ref<T>& target) : Lease(target.Get()) {}
    // Copies the other's term; asking the target again would revive a lease that has run out.
    template<class U>
    requires std::is_convertible_v<U*, T*> Lease(const Lease<U>& other) : m_target(other.m_target), m_term(other.m_term)
    {
    }

    explicit operator bool() const { return m_target && m_target->Term() == m_term; }
    T* Get() const { return *this ? m_target.Get() : nullptr; }
    T& operator*() const { return *Checked(); }
    T* operator->() const { return Checked(); }
    operator Ref<T>() const { return Get(); }
    // Leases that have run out equal one another and null, whatever they pointed at.
    template<class U> bool operator==(const Lease<U>& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    template<class> friend class Lease;

    T* Checked() const
    {
        if (!*this) RaiseNothingThere(TypeName<T>());
        return m_target.Get();
    }

    Ref<T> m_target;
    uint32_t m_term = 0;
};

} // namespace engine

#pragma once

#include <string_view>
#include <type_traits>

#include "engine/core/tracked.h"
#include "engine/core/type_name.h"

namespace engine {

[[noreturn]] void RaiseNothingThere(std::string_view what);

// Refers to something that somebody else owns; false from the moment it is destroyed.
template<class T> class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : Ref(target, target) {}
    Ref(T& target) : Ref(&target) {}
    // An interface that doesn't derive from `Tracked` lives as long as the object that implements it.
    Ref(T* target, const Tracked* keeper) : m_target(target)
    {
        if (target) m_life = keeper->CurrentLife();
    }
    template<class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : m_target(other.m_target), m_life(other.m_life) {}

    explicit operator bool() const { return m_target && m_life.Lasts(); }
    bool IsGone() const { return m_target && !m_life.Lasts(); } // it referred to something that is destroyed now
    Tracked::Life CurrentLife() const { return m_life; }
    T* Get() const { return *this ? m_target : nullptr; }
    T& operator*() const { return *Checked(); }
    T* operator->() const { return Checked(); }

    // Two references to things that are gone are equal to each other and to nothing.
    template<class U> bool operator==(const Ref<U>& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    template<class> friend class Ref;

    T* Checked() const
    {
        if (!*this) RaiseNothingThere(TypeName<T>());
        return m_target;
    }

    T* m_target = nullptr;
    Tracked::Life m_life;
};

// A row, an asset, a part of a record: what it refers to lives until its table or store is unloaded.
template<class T> class Ptr
{
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(T* target) : m_target(target) {}
    template<class U>
    requires std::is_convertible_v<U*, T*> Ptr(const Ptr<U>& other) : m_target(other.Get()) {}

    explicit operator bool() const { return m_target; }
    T* Get() const { return m_target; }
    T& operator*() const { return *Checked(); }
    T* operator->() const { return Checked(); }
    template<class U> bool operator==(const Ptr<U>& other) const { return m_target == other.Get(); }
    bool operator==(std::nullptr_t) const { return !m_target; }

private:
    T* Checked() const
    {
        if (!m_target) RaiseNothingThere(TypeName<T>());
        return m_target;
    }

    T* m_target = nullptr;
};

} // namespace engine

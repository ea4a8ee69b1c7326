#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/log.h"
#include "engine/core/ordered_map.h"

namespace NerioGame {

// Keeps plain objects for further use; it owns them all.
template<class T> class GenericObjectPool
{
public:
    explicit GenericObjectPool(engine::Action<T&> actionOnGet = {}, engine::Action<T&> actionOnRelease = {})
        : m_onGet(std::move(actionOnGet)), m_onRelease(std::move(actionOnRelease))
    {
    }

    T& Get()
    {
        if (m_idle.empty()) m_idle.push_back(m_all.emplace_back(std::make_unique<T>()).get());
        T& element = *m_idle.back();
        m_idle.pop_back();
        m_onGet(element);
        return element;
    }
    void Release(T& element) // a second time is refused
    {
        if (std::ranges::find(m_idle, &element) != m_idle.end()) {
            engine::Log::Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        m_onRelease(element);
        m_idle.push_back(&element);
    }

    int CountAll() const { return static_cast<int>(m_all.size()); }
    int CountInactive() const { return static_cast<int>(m_idle.size()); }
    int CountActive() const { return CountAll() - CountInactive(); }

private:
    engine::Action<T&> m_onGet, m_onRelease;
    std::vector<std::unique_ptr<T>> m_all;
    std::vector<T*> m_idle; // the last one is lent out next
};

// A map of maps
template<class Outer, class Inner, class Value>
class NestedDictionary : public engine::OrderedMap<Outer, engine::OrderedMap<Inner, Value>>
{
public:
    engine::OrderedMap<Inner, Value>& GetOrCreate(const Outer& outer) { return (*this)[outer]; }

    using engine::OrderedMap<Outer, engine::OrderedMap<Inner, Value>>::Contains;
    bool Contains(const Outer& outer, const Inner& inner) const
    {
        auto* found = this->Find(outer);
        return found && found->Contains(inner);
    }
};

} // namespace NerioGame

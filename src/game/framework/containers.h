/*
 * Lends out reusable objects and looks up values by two keys. In the pool, `all` owns the objects
 * and `idle` holds plain pointers to those not lent out, so Get and Release mostly just move
 * pointers. Objects keep their addresses when the vectors grow, and they die with the pool, so a
 * reference from Get must not outlive it.
 */
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/log.h"
#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Keeps plain objects for further use; it owns them all.
template<class T> class GenericObjectPool
{
public:
    explicit GenericObjectPool(Action<T&> actionOnGet = {}, Action<T&> actionOnRelease = {})
        : onGet(std::move(actionOnGet)), onRelease(std::move(actionOnRelease))
    {
    }

    T& Get()
    {
        // A new object passes through `idle` as well, so the lines below treat new and reused ones
        // alike.
        if (idle.empty()) idle.push_back(all.emplace_back(std::make_unique<T>()).get());
        T& element = *idle.back();
        idle.pop_back();
        onGet(element);
        return element;
    }
    void Release(T& element) // a second time is refused
    {
        // Compares addresses, not contents. A refused element doesn't get the release callback a
        // second time.
        if (std::ranges::find(idle, &element) != idle.end()) {
            Log::Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        // Runs before the element is idle, so a Get from within the callback can't hand out this
        // same one.
        onRelease(element);
        idle.push_back(&element);
    }

    int CountAll() const { return static_cast<int>(all.size()); }
    int CountInactive() const { return static_cast<int>(idle.size()); }
    // After two Gets and one Release on a new pool: 2 - 1 = 1.
    int CountActive() const { return CountAll() - CountInactive(); }

private:
    Action<T&> onGet, onRelease;
    std::vector<std::unique_ptr<T>> all;
    std::vector<T*> idle; // the last one is lent out next
};

// A map of maps
template<class Outer, class Inner, class Value>
class NestedDictionary : public OrderedMap<Outer, OrderedMap<Inner, Value>>
{
public:
    OrderedMap<Inner, Value>& GetOrCreate(const Outer& outer) { return (*this)[outer]; }

    using OrderedMap<Outer, OrderedMap<Inner, Value>>::Contains;
    bool Contains(const Outer& outer, const Inner& inner) const
    {
        // Looks the outer key up without creating it, so asking leaves no empty inner map behind.
        auto* found = this->Find(outer);
        return found && found->Contains(inner);
    }
};

} // namespace NerioGame

#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/frame.h"

namespace engine {

// Callbacks that are told of something, in the order in which they were added. Adding the same one twice has no effect.
// While a listener is told, it may add, remove or destroy others.
template<class... A> class Listeners
{
public:
    void Add(const Action<A...>& listener)
    {
        if (!Has(listener)) m_all.push_back(listener);
    }
    void Remove(const Action<A...>& listener) { std::erase(m_all, listener); }
    void Clear() { m_all.clear(); }
    bool Has(const Action<A...>& listener) const { return std::ranges::find(m_all, listener) != m_all.end(); }

    void Tell(A... arguments) const
    {
        if (m_all.empty()) return;
        for (auto& listener : std::vector(m_all)) {
            if (Has(listener)) Guarded("a listener", [&] { listener(arguments...); });
        }
    }

private:
    std::vector<Action<A...>> m_all;
};

} // namespace engine

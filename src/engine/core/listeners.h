#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/frame.h"

namespace engine {

// Who wants to hear of something, told in the order in which they came. The same one counts once. Any of them may add
// or remove others, or destroy them, while it is told.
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

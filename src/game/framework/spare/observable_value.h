#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Tells its listeners about every real change: with the new value and the one before.
template<class T> class ObservableValue
{
public:
    using Listener = Action<T, T>;

    ObservableValue() = default;
    explicit ObservableValue(T defaultValue) : currentValue(std::move(defaultValue)) {}

    const T& Value() const { return currentValue; }
    void SetValue(T value)
    {
        if (currentValue == value) return;
        previousValue = std::exchange(currentValue, std::move(value));
        Notify();
    }
    const T& PreviousValue() const { return previousValue; }

    void AddListener(const Listener& fun) // it hears the present state at once
    {
        onChanged.push_back(fun);
        fun(currentValue, previousValue);
    }
    void RemoveListener(const Listener& fun)
    {
        auto last = std::find(onChanged.rbegin(), onChanged.rend(), fun);
        if (last != onChanged.rend()) onChanged.erase(std::next(last).base());
    }
    void ClearListeners() { onChanged.clear(); }

    // When one of them changes the value, the others hear the newer one.
    void Notify() const
    {
        for (auto& listener : std::vector(onChanged)) listener(currentValue, previousValue);
    }

private:
    T previousValue{}, currentValue{};
    std::vector<Listener> onChanged;
};

} // namespace NerioGame

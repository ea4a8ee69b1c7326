#pragma once

#include "engine/core/component.h"

namespace engine {

// Calls `visit` with each running component of the object that is a T, in their order.
template<class T, class Visit> void ForEachRunning(const Object& object, Visit visit)
{
    for (int i = 0; i < object.ComponentCount(); ++i) {
        Component& component = object.ComponentAt(i);
        if (!component.IsRunning()) continue;
        if (T* one = CastTo<T>(component)) visit(*one);
    }
}

template<class T> T* FindRunning(const Object& object)
{
    T* found = nullptr;
    ForEachRunning<T>(object, [&found](T& one) {
        if (!found) found = &one;
    });
    return found;
}

} // namespace engine

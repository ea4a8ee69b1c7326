#pragma once

#include "engine/core/object.h"

namespace app {

// The object in the launch scene that carries the parts of the framework. It outlives every scene.
class Framework
{
public:
    static engine::Object& Root(); // made when it is first asked for and nobody set one
    static void SetRoot(engine::Object& object);

    // The part of that class, or nothing when the launch scene has none.
    template<class T> static engine::Ref<T> Find() { return Root().Get<T>(); }
    template<class T> static engine::Ref<T> Add() { return Root().GetOrAdd<T>(); }
};

} // namespace app

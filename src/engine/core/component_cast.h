#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <typeinfo>

namespace engine {

// A faster `dynamic_cast`, which remembers where in a class its T lies. Main thread only.
template<class T, class C> T* CastTo(C& component)
{
    struct Known
    {
        const std::type_info* type = nullptr;
        std::ptrdiff_t way = 0; // from the component to the T in it
    };
    constexpr std::ptrdiff_t isNone = PTRDIFF_MAX;
    static std::array<Known, 64> cache;

    const std::type_info& type = typeid(component);
    Known& known = cache[reinterpret_cast<uintptr_t>(&type) / 16 % cache.size()];
    auto* start = reinterpret_cast<std::byte*>(&component);
    if (known.type != &type) {
        T* found = dynamic_cast<T*>(&component);
        known = {&type, found ? reinterpret_cast<std::byte*>(found) - start : isNone};
    }
    return known.way == isNone ? nullptr : reinterpret_cast<T*>(start + known.way);
}

} // namespace engine

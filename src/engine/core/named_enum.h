#pragma once

#include <string_view>

#include "engine/core/enum_names.h"

namespace engine {

// Reads the names as an enumeration declares them: "Hearts = 1, Spades". Without a number, a value is one more than the
// one before.
EnumNames NamesIn(std::string_view enumerators);

} // namespace engine

// An enumeration that knows its names: NAMED_ENUM(Suit, int, Hearts = 1, Spades)
#define NAMED_ENUM(Enum, Type, ...)                                                                                    \
    enum class Enum : Type                                                                                             \
    {                                                                                                                  \
        __VA_ARGS__                                                                                                    \
    };                                                                                                                 \
    inline const engine::EnumNames& EnumNamesOf(Enum)                                                                  \
    {                                                                                                                  \
        static const engine::EnumNames names = engine::NamesIn(#__VA_ARGS__);                                          \
        return names;                                                                                                  \
    }

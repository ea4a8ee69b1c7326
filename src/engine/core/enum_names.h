#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/for_each.h"

namespace engine {

struct EnumName
{
    std::string_view name;
    int64_t value;
};

// The names of an enumeration, for texts, templates and saved records.
class EnumNames
{
public:
    explicit EnumNames(std::vector<EnumName> names) : m_names(std::move(names)) {}

    // By name, by number, or several names joined by commas, whose values are combined.
    std::optional<int64_t> Read(std::string_view text) const;
    std::string Write(int64_t value) const; // the number when it has no name
    const std::vector<EnumName>& All() const { return m_names; }

private:
    std::vector<EnumName> m_names;
};

// The list that ENUM_NAMES wrote, found through the enumeration's own namespace.
template<class E> const EnumNames& NamesOf()
{
    return EnumNamesOf(E());
}

template<class E> std::string NameOf(E value)
{
    return NamesOf<E>().Write(static_cast<int64_t>(value));
}

template<class E> std::optional<E> ReadEnum(std::string_view text)
{
    auto value = NamesOf<E>().Read(text);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

// `ReadEnum` may give a value without a name, from a number or from several names.
template<class E> bool HasName(E value)
{
    return std::ranges::count(NamesOf<E>().All(), static_cast<int64_t>(value), &EnumName::value) > 0;
}

} // namespace engine

#define ENGINE_ENUM_NAME(name) engine::EnumName{#name, static_cast<int64_t>(Described::name)},

// Beside the enumeration, in its namespace: ENUM_NAMES(Suit, Hearts, Spades)
#define ENUM_NAMES(Enum, ...)                                                                                          \
    inline const engine::EnumNames& EnumNamesOf(Enum)                                                                  \
    {                                                                                                                  \
        using Described [[maybe_unused]] = Enum;                                                                       \
        static const engine::EnumNames names({ENGINE_FOR_EACH(ENGINE_ENUM_NAME, __VA_ARGS__)});                        \
        return names;                                                                                                  \
    }

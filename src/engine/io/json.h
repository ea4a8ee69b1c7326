#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"

namespace engine {

// Fills anything that has FIELDS, and lists and maps of it. Names must match exactly. Where a member is missing or
// null, the field keeps its value; unknown members are ignored. A member that makes no sense is logged and left out.
// Text that isn't JSON raises an error with the position.
template<class T> void ReadJson(std::string_view text, T& value);

// For content: members that make no sense raise an error, with the messages of all of them. "$type" names the class
// where a base is declared.
template<class T> void ReadJsonStrictly(std::string_view text, T& value);

// For saved records: a number that doesn't fit its field is rounded toward zero and clamped, and any other member that
// makes no sense gets its value from `fresh`. Returns a message for each of them.
template<class T> std::vector<std::string> ReadSavedJson(std::string_view text, T& value, const T& fresh);

template<class T> std::string WriteJson(const T& value);
std::string IndentJson(std::string_view json);

namespace detail {

void ReadJson(std::string_view text, const ValueType& type, void* value, bool strictly);
std::vector<std::string> ReadSavedJson(std::string_view text, const ValueType& type, void* value, const void* fresh);
std::string WriteJson(const ValueType& type, const void* value);

} // namespace detail

template<class T> void ReadJson(std::string_view text, T& value)
{
    detail::ReadJson(text, ValueTypeOf<T>(), &value, false);
}

template<class T> void ReadJsonStrictly(std::string_view text, T& value)
{
    detail::ReadJson(text, ValueTypeOf<T>(), &value, true);
}

template<class T> std::vector<std::string> ReadSavedJson(std::string_view text, T& value, const T& fresh)
{
    return detail::ReadSavedJson(text, ValueTypeOf<T>(), &value, &fresh);
}

template<class T> std::string WriteJson(const T& value)
{
    return detail::WriteJson(ValueTypeOf<T>(), &value);
}

} // namespace engine

#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"

namespace engine {

// Fills anything that has FIELDS, and lists and maps of it. Members go by their exact names; missing ones and nulls
// leave what the record was made with, unknown ones pass. A member that makes no sense is logged and left out; text
// that isn't JSON raises with its position.
template<class T> void ReadJson(std::string_view text, T& value);

// For content: any such member raises, with the messages of all. "$type" names the class where a base is declared.
template<class T> void ReadJsonStrictly(std::string_view text, T& value);

// For what was saved: a number that doesn't fit is cut and kept in range, and any other member of the record that makes
// no sense is as in `fresh`. Gives the messages of all.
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

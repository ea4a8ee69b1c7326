/*
 * Cuts a type's name out of the compiler's text for the function signature, at compile time.
 */
#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace engine {

// "NerioGame::MainPageUI"; also for types that are only declared.
template<class T> constexpr std::string_view TypeName()
{
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr auto begin = text.find("T = ") + 4;
    constexpr auto end = text.find_first_of(";]", begin);
    return text.substr(begin, end - begin);
}

std::string TypeName(const std::type_info& type);

template<class T> constexpr std::string_view ShortTypeName()
{
    constexpr std::string_view name = TypeName<T>();
    // Looks for the colon before any `<`, so that "a::List<b::Item>" gives "List<b::Item>" and not
    // "Item>".
    constexpr auto colon = name.substr(0, name.find('<')).rfind(':');
    return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

} // namespace engine

#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

// One value to be put into a text. It doesn't copy a text, so it must not outlive the call.
class FormatArgument
{
public:
    template<class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T> FormatArgument(T value)
    {
        if constexpr (std::is_same_v<T, bool>) {
            m_kind = Kind::Text;
            m_text = value ? "True" : "False";
        } else if constexpr (std::is_same_v<T, char>) {
            m_kind = Kind::Letter;
            m_whole = value;
        } else if constexpr (std::is_floating_point_v<T>) {
            m_kind = std::is_same_v<T, float> ? Kind::Float : Kind::Double;
            m_real = value;
        } else if constexpr (std::is_same_v<T, uint64_t>) {
            m_kind = Kind::Unsigned;
            m_whole = static_cast<int64_t>(value);
        } else {
            m_kind = Kind::Whole;
            m_whole = static_cast<int64_t>(value);
        }
    }
    FormatArgument(std::string_view text) : m_kind(Kind::Text), m_text(text) {}
    FormatArgument(const std::string& text) : m_kind(Kind::Text), m_text(text) {}
    FormatArgument(const char* text) : m_kind(Kind::Text), m_text(text ? text : "") {}

    std::string Write(std::string_view format) const;

private:
    enum class Kind
    {
        Whole,
        Unsigned,
        Float,
        Double,
        Letter,
        Text
    };

    Kind m_kind;
    int64_t m_whole = 0;
    double m_real = 0;
    std::string_view m_text;
};

std::string FormatList(std::string_view format, std::initializer_list<FormatArgument> arguments);

// "{0}", "{1:00}", "{0:D2}", "{0:F1}", "{0:###,###}", "{0,5}"; "{}" takes the next argument, "{{" is a brace.
// Translated texts serve as formats, so nothing in one ever raises: a placeholder that makes no sense is left as it is.
template<class... Arguments> std::string Format(std::string_view format, const Arguments&... arguments)
{
    return FormatList(format, {FormatArgument(arguments)...});
}

} // namespace engine

#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Splits, joins and rewrites texts. Positions and lengths count UTF-16 units.
struct StringUtility
{
    // Every letter of `delimiters` is one. `quoteChars` are pairs: the first opens a quoted part, in which nothing is
    // split, the second closes it. Where both are the same sign it never closes: all that follows is one item.
    static std::vector<std::string> Split(std::string_view s, std::string_view delimiters, bool trimTokens = false,
                                          bool ignoreEmptyTokens = false, std::string_view quoteChars = {});
    static std::vector<std::string> SplitCommaList(std::string_view s) { return Split(s, ",", false, false, "\"\""); }
    static std::vector<std::string> SplitDelimited(std::string_view input, std::string_view delimiter)
    {
        return Split(input, delimiter);
    }
    // Here quoted parts close; their quotes stay. A delimiter at the very end begins no item.
    static std::vector<std::string> SplitQuoted(std::string_view s, char quoteChar, char delimiter, bool trim);

    // Of texts and numbers; an optional list that isn't there is "null".
    template<class Items> static std::string Join(const Items& c, std::string_view delimiter)
    {
        if constexpr (IsOptional<Items>()) {
            return c ? Join(*c, delimiter) : "null";
        } else {
            std::vector<std::string> texts;
            for (auto& item : c) texts.push_back(TextOf(item));
            return engine::Join(texts, delimiter);
        }
    }
    template<class Items> static std::string JoinWithComma(const Items& collection) { return Join(collection, ","); }
    template<class Items> static std::string JoinArrayWithComma(const Items& source) { return Join(source, ","); }
    template<class Items> static std::string JoinArray(const Items& source, std::string_view delimiter)
    {
        return Join(source, delimiter);
    }

    static std::string Surround(std::string_view fix, std::string_view target) { return Surround(fix, target, fix); }
    static std::string Surround(std::string_view prefix, std::string_view target, std::string_view suffix)
    {
        return Format("{0}{1}{2}", prefix, target, suffix);
    }
    static bool IsNonEmpty(std::string_view target) { return !target.empty(); }
    static bool IsNonBlank(std::string_view target) { return !IsBlank(target); }
    static bool IsBlank(std::string_view target) { return Trim(target).empty(); }
    static std::optional<std::string> NullIfBlank(std::string_view value)
    {
        return IsBlank(value) ? std::nullopt : std::optional(std::string(value));
    }
    static std::string StripEnds(std::string_view text);                       // without the first and the last letter
    static std::string CamelCaseToWords(std::string_view camelCase);           // "Max live count" for "MaxLiveCount"
    static std::string InsertSpacing(std::string_view text, int spacingIndex); // "123 456 " for "123456" and 3

    static std::string ToInvariantText(bool value) { return value ? "true" : "false"; }
    template<class Number> static std::string ToInvariantText(Number value) { return Format("{0}", value); }

    // "coin=5"; a count of 1 is left out.
    static bool TryParseValueCount(std::string_view combined, std::string& value, int32_t& count);
    static std::string ValueCountText(std::string_view value, int32_t count);

    // Replaces each "\U0001F600" by the sign itself. A number that stands for no sign stays as it is written.
    static std::string UnicodeRegexToString(std::string_view source);
    static std::string DecodeUtf32Escape(std::string_view srcText); // one such escape
    // "\t", "\r", "\n" and "\\"; raises for a lone backslash at the end.
    static std::string UnescapeControls(std::string_view inputString);

private:
    template<class T> static constexpr bool IsOptional()
    {
        return requires(T value)
        {
            value.has_value();
        };
    }
    template<class T> static std::string TextOf(const T& item)
    {
        if constexpr (IsOptional<T>())
            return item ? TextOf(*item) : "";
        else
            return Format("{0}", item);
    }
};

} // namespace NerioGame

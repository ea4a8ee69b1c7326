/*
 * Compiles a pattern with PCRE2's 16-bit functions and searches UTF-16 text with it. The
 * constructor compiles once; `Find` runs the code from a given unit and copies out the groups, and
 * `FindAll` calls `Find` again behind each match. Copies of a `Regex` share the compiled code,
 * which is freed with the last of them.
 */
#include "engine/io/regex.h"

#include <algorithm>

#define PCRE2_CODE_UNIT_WIDTH 16
#include <pcre2.h>

#include "engine/core/error.h"
#include "engine/core/text.h"

namespace engine {

namespace {

PCRE2_SPTR16 Units(std::u16string_view text)
{
    // A default-constructed view has a null pointer, so an empty literal stands in for it.
    return reinterpret_cast<PCRE2_SPTR16>(text.data() ? text.data() : u"");
}

} // namespace

Regex::Regex(std::string_view pattern, Letters letters)
{
    std::u16string units = ToUnits(pattern);
    uint32_t options = PCRE2_DOTALL | PCRE2_UCP | (letters == Letters::AnyCase ? PCRE2_CASELESS : 0);
    int error = 0;
    size_t place = 0;
    auto* code = pcre2_compile_16(Units(units), units.size(), options, &error, &place, nullptr);
    if (!code) {
        char16_t message[200] = {};
        pcre2_get_error_message_16(error, reinterpret_cast<PCRE2_UCHAR16*>(message), std::size(message));
        throw Error("regular expression \"" + std::string(pattern) + "\": " + ToUtf8(message) + " at " +
                    std::to_string(place));
    }
    m_code = std::shared_ptr<const void>(
        code, [](const void* c) { pcre2_code_free_16(static_cast<pcre2_code_16*>(const_cast<void*>(c))); });
}

std::optional<Regex::Match> Regex::Find(std::u16string_view text, size_t from) const
{
    if (from > text.size()) return std::nullopt;
    auto* code = static_cast<const pcre2_code_16*>(m_code.get());
    std::unique_ptr<pcre2_match_data_16, decltype(&pcre2_match_data_free_16)> data(
        pcre2_match_data_create_from_pattern_16(code, nullptr), pcre2_match_data_free_16);
    int count = pcre2_match_16(code, Units(text), text.size(), from, 0, data.get(), nullptr);
    // A negative count means no match or an error; both give nothing.
    if (count <= 0) return std::nullopt;

    const size_t* ends = pcre2_get_ovector_pointer_16(data.get());
    Match match(pcre2_get_ovector_count_16(data.get()));
    for (size_t i = 0; i < match.size(); ++i) {
        // The count is one more than the last group that took part: (a)|(b)|(c) on "b" gives 3, so
        // group 1 is unset and group 3 lies beyond the count. Both stay not found.
        if (i >= static_cast<size_t>(count) || ends[2 * i] == PCRE2_UNSET) continue;
        match[i] = {ends[2 * i], std::u16string(text.substr(ends[2 * i], ends[2 * i + 1] - ends[2 * i])), true};
    }
    return match;
}

std::vector<Regex::Match> Regex::FindAll(std::u16string_view text) const
{
    std::vector<Match> all;
    for (auto match = Find(text); match;) {
        size_t end = (*match)[0].End();
        // For example, a* on "baa" matches empty at 0, "aa" at 1 and empty at 3; the next start,
        // 4, lies beyond the text and ends the loop.
        size_t next = std::max(end, (*match)[0].begin + 1); // past an empty match
        all.push_back(*std::move(match));
        match = Find(text, next);
    }
    return all;
}

} // namespace engine

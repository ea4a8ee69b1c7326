#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A regular expression over UTF-16 units. A dot also matches a line feed.
class Regex
{
public:
    enum class Letters
    {
        Exact,
        AnyCase
    };

    explicit Regex(std::string_view pattern, Letters letters = Letters::Exact); // raises when it can't be read

    struct Group
    {
        size_t begin = 0; // in units
        std::u16string text;
        bool found = false;

        size_t End() const { return begin + text.size(); }
    };
    using Match = std::vector<Group>; // the whole match, then its groups

    std::optional<Match> Find(std::u16string_view text, size_t from = 0) const;
    std::vector<Match> FindAll(std::u16string_view text) const;

private:
    std::shared_ptr<const void> m_code;
};

} // namespace engine

#include "paint.h"

#include <sstream>

namespace content {

// All at once, so that a colour which is both an old and a new one isn't swapped twice.
std::string Paint::Over(const std::string& svg) const
{
    std::string result = svg;
    for (size_t i = 0; i < from.size(); ++i) {
        for (size_t at = svg.find(from[i]); at != std::string::npos; at = svg.find(from[i], at + 1)) {
            result.replace(at, to[i].size(), to[i]);
        }
    }
    return result;
}

std::vector<std::string> ReadHues(const Source& source, const std::string& text)
{
    std::vector<std::string> hues;
    std::istringstream words(text);
    for (std::string word; words >> word; hues.push_back("#" + word)) {
        bool isHue = word.size() == 6 && word.find_first_not_of("0123456789ABCDEF") == std::string::npos;
        if (!isHue) source.FailAt(text, "\"" + word + "\" is no colour like \"FFC857\"");
    }
    return hues;
}

} // namespace content

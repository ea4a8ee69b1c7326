#include "text_step.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <map>
#include <set>

#include "../output.h"
#include "lines.h"

namespace content {

namespace {

constexpr std::string_view textVersion = "texts 1";
constexpr std::string_view header = "key|English|German|French|Russian|Japanese|Korean|Spanish|PortuguesePortugal|"
                                    "Indonesian|Vietnamese|Turkish|Italian|Thai|ChineseTraditional|ChineseSimplified";

// "{0}" and its like, sorted
std::multiset<std::string_view> Placeholders(std::string_view text)
{
    std::multiset<std::string_view> found;
    for (size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) {
        found.insert(text.substr(at, text.find('}', at) + 1 - at));
    }
    return found;
}

using Sources = std::vector<const Source*>;

void CheckRow(const Source& source, const Line& line, const std::vector<std::string_view>& columns, size_t count)
{
    if (columns.size() != count)
        source.Fail(line.offset, "the row has " + std::to_string(columns.size()) + " columns, but there are " +
                                     std::to_string(count));
    if (Trimmed(columns[1]).empty()) source.Fail(line.offset, "the English text is missing");
    for (size_t i = 2; i < columns.size(); ++i) {
        if (!Trimmed(columns[i]).empty() && Placeholders(columns[i]) != Placeholders(columns[1]))
            source.Fail(line.offset,
                        "\"" + std::string(columns[i]) + "\" has other placeholders than the English text");
    }
}

// A text that isn't translated yet is left out, and the game shows the English one.
void MakeDictionaries(Output& output, const Sources& sources)
{
    auto languages = Line{0, header}.Columns();
    std::vector<std::string> dictionaries(languages.size(), "key|text\n");
    std::map<int, const Source*> keys;
    for (const Source* source : sources) {
        auto lines = ReadLines(*source);
        if (lines.empty() || lines[0].text != header)
            source->Fail(0, "the first line doesn't name the languages: " + std::string(header));
        for (const Line& line : lines) {
            if (line.text.starts_with('#') || &line == &lines[0]) continue;
            auto columns = line.Columns();
            CheckRow(*source, line, columns, languages.size());
            int key = 0;
            std::from_chars(columns[0].data(), columns[0].data() + columns[0].size(), key);
            if (key <= 0 || std::to_string(key) != columns[0]) source->Fail(line.offset, "a key is a number above 0");
            auto [other, isNew] = keys.emplace(key, source);
            if (!isNew)
                source->Fail(line.offset, "the key " + std::to_string(key) + " stands in " + other->second->path);
            for (size_t i = 1; i < columns.size(); ++i) {
                std::string_view text = Trimmed(columns[i]);
                if (!text.empty()) dictionaries[i].append(columns[0]).append("|").append(text).append("\n");
            }
        }
    }
    for (size_t i = 1; i < languages.size(); ++i) {
        output.Write("content/GameMain/ArtResources/Localization/uiText_" + std::string(languages[i]) + ".csv",
                     dictionaries[i]);
    }
}

} // namespace

std::vector<Job> TextStep::Plan(const SourceTree& sources)
{
    Sources files = sources.In("Texts", ".csv");
    if (files.empty()) return {};
    std::string all;
    for (const Source* file : files) all += KeyOf({file->path, file->text});
    return {{"texts", KeyOf({textVersion, header, all}), [=](Output& output) { MakeDictionaries(output, files); }}};
}

} // namespace content

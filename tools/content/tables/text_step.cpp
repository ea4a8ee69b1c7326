/*
 * Merges the rows of all text files into one "key|text" file per language. A single job does it,
 * because each dictionary draws on every file and a key may stand only once among them all.
 */
#include "text_step.h"

#include <map>

#include "../output.h"
#include "lines.h"
#include "texts.h"

namespace content {

namespace {

constexpr std::string_view textVersion = "texts 2";

using Sources = std::vector<const Source*>;

// A text that isn't translated yet, or was before its words changed, is left out, and the game shows the English one.
void MakeDictionaries(Output& output, const Sources& sources)
{
    auto languages = Line{0, textHeader}.Columns();
    // Without "key" the languages have the same indexes as TextRow::texts, so dictionaries[i]
    // takes row.texts[i].
    languages.erase(languages.begin());
    std::vector<std::string> dictionaries(languages.size(), "key|text\n");
    std::map<int, const Source*> keys;
    for (const Source* source : sources) {
        for (const TextRow& row : ReadTexts(*source)) {
            // The map keeps the file that had the key first; the failure is raised at the later
            // row and names that file.
            auto [other, isNew] = keys.emplace(row.key, source);
            if (!isNew)
                source->Fail(row.offset, "the key " + std::to_string(row.key) + " stands in " + other->second->path);
            for (size_t i = 0; i < row.texts.size(); ++i) {
                std::string_view text = row.texts[i];
                if (!text.empty() && !text.starts_with(oldMark))
                    dictionaries[i].append(std::to_string(row.key) + "|").append(text).append("\n");
            }
        }
    }
    for (size_t i = 0; i < languages.size(); ++i) {
        output.Write("content/GameMain/ArtResources/Localization/uiText_" + std::string(languages[i]) + ".csv",
                     dictionaries[i]);
    }
}

} // namespace

std::vector<Job> TextStep::Plan(const SourceTree& sources)
{
    Sources files = TextFiles(sources);
    if (files.empty()) return {};
    std::string all;
    // Each file's path and text go into the job's key, so changing, adding or renaming one changes
    // it.
    for (const Source* file : files) all += KeyOf({file->path, file->text});
    return {{"texts", KeyOf({textVersion, textHeader, all}), [=](Output& output) { MakeDictionaries(output, files); }}};
}

} // namespace content

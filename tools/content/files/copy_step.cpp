/*
 * Plans a copy job for each source that no other step claims. IsForOthers sorts those out while
 * planning; Check runs inside the job, just before the text is written unchanged.
 */
#include "copy_step.h"

#include <filesystem>
#include <set>

#include <pugixml.hpp>

#include "../output.h"

namespace content {

namespace {

// Part of every copy job's key beside the text, so a change here gives them all new keys.
constexpr std::string_view copyVersion = "copy 2";

// What other steps turn into something else, and what is for people.
bool IsForOthers(const Source& source)
{
    static const std::set<std::string> endings = {".svg", ".md"};
    static const std::set<std::string> folders = {"Sound", "Music",       "Fonts", "Tables",  "Texts",
                                                  "Tasks", "CandyLevels", "Story", "Wardrobe"};
    return endings.contains(std::filesystem::path(source.path).extension()) ||
           folders.contains(source.Place().substr(0, source.Place().find('/'))) ||
           source.path.ends_with("pictures.json") || source.path.ends_with(".figure.json");
}

void Check(const Source& source)
{
    if (source.path.ends_with(".json")) {
        ReadJson(source);
    } else if (source.path.ends_with(".xml")) {
        pugi::xml_document document;
        // The parsed document is thrown away; only the result counts. Files with other endings
        // pass without a look.
        pugi::xml_parse_result result = document.load_buffer(source.text.data(), source.text.size());
        if (!result) source.Fail(static_cast<size_t>(result.offset), result.description());
    }
}

} // namespace

std::vector<Job> CopyStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const Source& source : sources.Files()) {
        if (IsForOthers(source)) continue;
        // Holds the source by reference, so the source tree has to live until the jobs have run.
        jobs.push_back({"copy " + source.path, KeyOf({copyVersion, source.text}), [&source](Output& output) {
                            Check(source);
                            output.Write(FolderFor(source) + source.Place(), source.text);
                        }});
    }
    return jobs;
}

} // namespace content

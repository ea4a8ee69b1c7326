/*
 * Plans a single job that compares what the content names with what the sources and the output
 * hold. The job runs the checks on tables and names as the game has them, then again with those of
 * the tests in place. Faults gather in a set, so one found in both rounds is told once, and they
 * are thrown together at the end.
 */
#include "check_step.h"

#include <set>

#include "../output.h"
#include "check.h"
#include "engine/core/text.h"

namespace content {

namespace {

constexpr std::string_view checkVersion = "check 9";

void Check(const SourceTree& sources, const Output& output)
{
    std::set<std::string> all; // what ships is looked at twice: with and without what tests add
    for (bool forTests : {false, true}) {
        Tables tables(sources, forTests);
        Names names(sources, output, forTests);
        Faults faults;
        CheckNamesInTables(tables, names, faults);
        CheckRewards(tables, faults);
        CheckScreens(tables, names, faults);
        if (!forTests) CheckStoryParts(tables, names, faults); // they have a line of their own
        if (!forTests) CheckGoalPictures(names, faults);
        if (!forTests) CheckLetters(names, faults);
        CheckNamesInTemplates(names, faults);
        CheckNamesInGuides(names, faults);
        CheckCharacters(tables, names, faults);
        CheckChapters(tables, names, faults);
        all.insert(faults.begin(), faults.end());
        if (sources.In("Tests", "").empty()) break;
    }
    if (!all.empty()) throw ContentError(engine::Join({all.begin(), all.end()}, "\n"));
}

} // namespace

std::vector<Job> CheckStep::Plan(const SourceTree& sources)
{
    std::string all;
    for (const Source& source : sources.Files()) {
        // Of these two kinds only the path goes into the key: changing what such a file holds
        // leaves the key as it is, while renaming it makes another one.
        bool isNamedOnly = source.path.ends_with(".svg") || source.path.ends_with(".md");
        all += KeyOf({source.path, isNamedOnly ? "" : source.text});
    }
    return {{"check", KeyOf({checkVersion, all}), [&sources](Output& output) { Check(sources, output); }}};
}

} // namespace content

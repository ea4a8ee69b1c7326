/*
 * Plans one job for the people of the story and one for each part, with keys taken from what goes
 * into them. The world is built once, while planning, and the jobs share it through a shared
 * pointer that keeps it alive until they have run. Parts and tables are held as bare pointers into
 * the source tree, so the tree must outlive the jobs.
 */
#include "story_step.h"

#include <memory>

#include "../output.h"
#include "line_keys.h"
#include "story_records.h"

namespace content {

namespace {

// Goes into the key of each job here, so a new value changes them all though no source has
// changed.
constexpr std::string_view storyVersion = "story 16";

void MakePart(Output& output, const Source& source, const Source* table, const StoryWorld& world)
{
    StoryPart part = ReadStoryPart(source, world);
    TakeKeys(part.words, table);
    StoryFiles files = MakeRecords(part, world, source);
    std::string place = FolderFor(source).append(storyFolder) + source.Stem();
    output.Write(place + ".json", files.part.dump());
    for (const auto& [name, look] : files.looks) output.Write(place + "/" + name + ".xml", look);
}

void MakePeople(Output& output, const StoryWorld& world)
{
    std::string folder = std::string(gameFolder).append(storyFolder) + "People/";
    output.Write(folder + "Nobody.json", R"({"characterID": 999})"); // shows the things that come close
    for (const auto& [name, person] : world.People()) {
        output.Write(folder + name + ".json", MakeRecord(name, person, world).dump());
    }
}

} // namespace

std::vector<Job> StoryStep::Plan(const SourceTree& sources)
{
    auto parts = sources.In("Story", ".txt"), forTests = sources.In("Tests/Story", ".txt");
    parts.insert(parts.end(), forTests.begin(), forTests.end());
    // Without parts there is no job for the people either, and the world isn't read.
    if (parts.empty()) return {};
    auto world = std::make_shared<StoryWorld>(sources);
    std::vector<Job> jobs = {{"people of the story", KeyOf({storyVersion, world->Key()}),
                              [world](Output& output) { MakePeople(output, *world); }}};
    for (const Source* part : parts) {
        const Source* table = sources.Find(part->Name() + ".csv");
        // A part without a table gets the same key as one with an empty table.
        jobs.push_back({"story " + part->Name(),
                        KeyOf({storyVersion, world->Key(), part->text, table ? table->text : ""}),
                        [=](Output& output) { MakePart(output, *part, table, *world); }});
    }
    return jobs;
}

} // namespace content

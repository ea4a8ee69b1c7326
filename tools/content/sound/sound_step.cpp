/*
 * Plans the jobs that turn songs and effects into OGG files, plus one that writes an index of the
 * effects. Plan looks only at names and texts to build the keys; recipes are parsed later, inside
 * the jobs, so a bad recipe fails there. MakeEffect and MakeIndex both take their file names from
 * FilesOf, so the index names the files that are written. The jobs hold pointers into the
 * SourceTree, which has to outlive them unchanged.
 */
#include "sound_step.h"

#include <algorithm>

#include "../output.h"
#include "ogg.h"
#include "render.h"

namespace content {

namespace {

constexpr std::string_view version = "sound 2";
using Sources = std::vector<const Source*>;

constexpr std::string_view voicesFile = "Sound/voices.json";

// "Sound/bomb", or "Sound/coin-1" and so on for one with steps.
std::vector<std::string> FilesOf(const std::string& name, const Effect& effect)
{
    if (effect.steps.empty()) return {name};
    std::vector<std::string> files;
    for (size_t i = 1; i <= effect.steps.size(); ++i) files.push_back(name + "-" + std::to_string(i));
    return files;
}

void Write(Output& output, const std::string& name, const Sound& sound)
{
    output.Write(std::string(gameFolder) + name + ".ogg", EncodeOgg(sound));
}

void MakeSong(Output& output, const Source& song, const Source& voices)
{
    Write(output, song.Name(), Render(ReadSong(song, ReadVoices(voices))));
}

void MakeEffect(Output& output, const Source& source, const Source& voices)
{
    Effect effect = ReadEffect(source, ReadVoices(voices));
    std::vector<std::string> files = FilesOf(source.Name(), effect);
    for (size_t i = 0; i < files.size(); ++i) {
        Write(output, files[i], Render(effect, effect.steps.empty() ? 0 : effect.steps[i]));
    }
}

// How each sound wants to be played, and what its further names are.
void MakeIndex(Output& output, const Sources& effects, const Source& voices)
{
    Json index;
    for (const Source* source : effects) {
        auto add = [&](const std::string& name, const Json& entry) {
            if (index.contains(name)) source->FailAt(name, "two sounds are called \"" + name + "\"");
            index[name] = entry;
        };
        Effect effect = ReadEffect(*source, ReadVoices(voices));
        std::vector<std::string> files = FilesOf(source->Name(), effect);
        for (size_t i = 0; i < files.size(); ++i) {
            Json entry = {{"class", effect.ending.loudness}, {"vary", effect.vary}};
            // Of three files the first names the second as "higher" and the second names the
            // third; the last has none.
            if (effect.climbs && i + 1 < files.size()) entry["higher"] = files[i + 1];
            add(files[i], entry);
        }
        for (size_t i = 0; i < effect.also.size(); ++i) {
            // Further names go to the files in turn, and what is left over goes to the last: 4
            // names for 2 files get files 1, 2, 2, 2. There is at least one file, so size() - 1
            // can't wrap.
            add(effect.also[i], {{"file", files[std::min(i, files.size() - 1)]}});
        }
    }
    output.Write(std::string(gameFolder) + "Sounds.json", index.dump(1));
}

} // namespace

std::vector<Job> SoundStep::Plan(const SourceTree& sources)
{
    Sources songs = sources.In("Music", ".json"), effects = sources.In("Sound", ".json");
    const Source* voices = sources.Find(voicesFile);
    // The voices lie in the same folder as the effects. Left in the list, they would be planned as
    // a sound.
    std::erase(effects, voices);
    if (songs.empty() && effects.empty()) return {};
    if (!voices) throw ContentError("error: assets has sounds, but no " + std::string(voicesFile));

    std::vector<Job> jobs;
    std::string allKeys;
    auto add = [&](const Source* source, auto make) {
        std::string key = KeyOf({version, voices->text, source->text});
        // The name goes in as well, so that renaming a sound also changes the key of the index.
        allKeys += source->Name() + key;
        jobs.push_back({.name = "sound " + source->Name(),
                        .key = key,
                        .make = [=](Output& output) { make(output, *source, *voices); },
                        .isSlow = true});
    };
    for (const Source* song : songs) add(song, MakeSong); // they take longest, so they come first
    for (const Source* effect : effects) add(effect, MakeEffect);
    jobs.push_back({"index of sounds", KeyOf({allKeys}), [=](Output& output) { MakeIndex(output, effects, *voices); }});
    return jobs;
}

} // namespace content

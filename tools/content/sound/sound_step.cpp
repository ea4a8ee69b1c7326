#include "sound_step.h"

#include <algorithm>

#include "../output.h"
#include "ogg.h"
#include "render.h"

namespace content {

namespace {

constexpr std::string_view version = "sound 1";
using Sources = std::vector<const Source*>;

constexpr std::string_view voicesFile = "Sound/voices.json";

// "Sound/coin", or "Sound/coin-1" and so on for one that climbs the scale; then its further names.
std::vector<std::pair<std::string, int>> NamesOf(const std::string& name, const Effect& effect)
{
    std::vector<std::pair<std::string, int>> names;
    if (effect.steps.empty()) names.emplace_back(name, 0);
    for (int steps : effect.steps) names.emplace_back(name + "-" + std::to_string(names.size() + 1), steps);
    size_t own = names.size();
    for (const std::string& also : effect.also) {
        names.emplace_back(also, names[std::min(names.size() - own, own - 1)].second);
    }
    return names;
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
    for (const auto& [name, steps] : NamesOf(source.Name(), effect)) Write(output, name, Render(effect, steps));
}

// How each sound wants to be played.
void MakeIndex(Output& output, const Sources& songs, const Sources& effects, const Source& voices)
{
    Json index;
    for (const Source* song : songs) index[song->Name()] = {{"class", "music"}, {"loops", true}, {"vary", 0}};
    for (const Source* source : effects) {
        Effect effect = ReadEffect(*source, ReadVoices(voices));
        Json entry = {{"class", effect.ending.loudness}, {"loops", effect.loop > 0}, {"vary", effect.vary}};
        for (const auto& [name, steps] : NamesOf(source->Name(), effect)) {
            if (index.contains(name)) source->FailAt(name, "two sounds are called \"" + name + "\"");
            index[name] = entry;
        }
    }
    output.Write(std::string(gameFolder) + "Sounds.json", index.dump(1));
}

} // namespace

std::vector<Job> SoundStep::Plan(const SourceTree& sources)
{
    Sources songs = sources.In("Music", ".json"), effects = sources.In("Sound", ".json");
    const Source* voices = sources.Find(voicesFile);
    std::erase(effects, voices);
    if (songs.empty() && effects.empty()) return {};
    if (!voices) throw ContentError("error: assets has sounds, but no " + std::string(voicesFile));

    std::vector<Job> jobs;
    std::string allKeys;
    auto add = [&](const Source* source, auto make) {
        std::string key = KeyOf({version, voices->text, source->text});
        allKeys += source->Name() + key;
        jobs.push_back({.name = "sound " + source->Name(),
                        .key = key,
                        .make = [=](Output& output) { make(output, *source, *voices); },
                        .isSlow = true});
    };
    for (const Source* song : songs) add(song, MakeSong); // they take longest, so they come first
    for (const Source* effect : effects) add(effect, MakeEffect);
    jobs.push_back(
        {"index of sounds", KeyOf({allKeys}), [=](Output& output) { MakeIndex(output, songs, effects, *voices); }});
    return jobs;
}

} // namespace content

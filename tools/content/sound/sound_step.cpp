#include "sound_step.h"

#include "../output.h"
#include "ogg.h"
#include "render.h"

namespace content {

namespace {

constexpr std::string_view version = "sound 1";
constexpr std::string_view voicesFile = "Sound/voices.json";

// "Sound/coin", or "Sound/coin-1" and so on for one that climbs the scale.
std::vector<std::pair<std::string, int>> NamesOf(const std::string& name, const Effect& effect)
{
    if (effect.steps.empty()) return {{name, 0}};
    std::vector<std::pair<std::string, int>> names;
    for (int steps : effect.steps) names.emplace_back(name + "-" + std::to_string(names.size() + 1), steps);
    return names;
}

std::string OggFile(const std::string& name)
{
    return std::string(gameFolder) + name + ".ogg";
}

} // namespace

std::vector<Job> SoundStep::Plan(const SourceTree& sources)
{
    std::vector<const Source*> effects = sources.In("Sound", ".json"), songs = sources.In("Music", ".json");
    const Source* shared = sources.Find(voicesFile);
    std::erase(effects, shared);
    if (effects.empty() && songs.empty()) return {};
    if (!shared) throw ContentError("error: assets has sounds, but no " + std::string(voicesFile));

    std::vector<Job> jobs;
    std::string all;
    for (const Source* source : songs) { // the longest first
        all += source->path + source->text;
        jobs.push_back({"music " + source->Name(), KeyOf({version, shared->text, source->text}), [=](Output& output) {
                            output.Write(OggFile(source->Name()),
                                         EncodeOgg(Render(ReadSong(*source, ReadVoices(*shared)))));
                        }});
    }
    for (const Source* source : effects) {
        all += source->path + source->text;
        jobs.push_back({"sound " + source->Name(), KeyOf({version, shared->text, source->text}), [=](Output& output) {
                            Effect effect = ReadEffect(*source, ReadVoices(*shared));
                            for (const auto& [name, steps] : NamesOf(source->Name(), effect)) {
                                output.Write(OggFile(name), EncodeOgg(Render(effect, steps)));
                            }
                        }});
    }
    jobs.push_back({"index of sounds", KeyOf({version, shared->text, all}), [=](Output& output) {
                        Voices voices = ReadVoices(*shared);
                        Json index;
                        for (const Source* source : songs) {
                            index[source->Name()] = {{"class", "music"}, {"loops", true}, {"vary", 0}};
                        }
                        for (const Source* source : effects) {
                            Effect effect = ReadEffect(*source, voices);
                            for (const auto& [name, steps] : NamesOf(source->Name(), effect)) {
                                index[name] = {{"class", effect.ending.loudness},
                                               {"loops", effect.loop > 0},
                                               {"vary", effect.vary}};
                            }
                        }
                        output.Write(std::string(gameFolder) + "Sounds.json", index.dump(1));
                    }});
    return jobs;
}

} // namespace content

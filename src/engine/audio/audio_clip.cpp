/*
 * Makes clips from .ogg files by joining what the file itself says with what Sounds.json says
 * about its name. Loading a path first looks up its name there, since the entry may send it to
 * another file, whose bytes then become the clip. No samples are decoded here.
 */
#include "engine/audio/audio_clip.h"

#include "engine/assets/asset_kind.h"
#include "engine/assets/assets.h"
#include "engine/audio/ogg_reader.h"
#include "engine/audio/sound_facts.h"
#include "engine/io/json.h"

namespace engine {

SoundFacts FactsOf(const std::string& name)
{
    using SoundIndex = OrderedMap<std::string, SoundFacts>;
    static PerRun<std::unique_ptr<SoundIndex>> index;
    // The index is made before the file is read, so if the file is missing it stays empty and
    // isn't looked for at each call.
    if (!*index) {
        *index = std::make_unique<SoundIndex>();
        if (auto file = Assets::Load<BytesAsset>("Sounds.json")) ReadJson(file->Text(), **index);
    }
    return (*index)->Get(name);
}

namespace {

std::shared_ptr<AudioClip> MakeClip(AssetFile& file)
{
    auto clip = std::make_shared<AudioClip>();
    OggFacts ogg = ReadOggFacts(file.bytes);
    SoundFacts facts = FactsOf(file.name);
    clip->name = file.name;
    clip->length = static_cast<float>(ogg.seconds);
    clip->channels = ogg.channels;
    clip->rate = ogg.rate;
    clip->vary = facts.vary;
    clip->quietensMusic = facts.class_ == "star";
    // A longer clip is left without `packed` and `samples`, which tells the output to stream it
    // from FileOf.
    if (clip->length <= longestInMemory) clip->packed = std::make_shared<const std::string>(std::move(file.bytes));
    return clip;
}

const AssetFiles<AudioClip> clips({".ogg"}, &MakeClip);

} // namespace

std::string FileOf(const AudioClip& clip)
{
    return clips.FileFor(clip.name).path;
}

AudioClip* AssetLoader<AudioClip>::Load(std::string_view path)
{
    std::string file = FactsOf(clips.NameOf(path)).file;
    return clips.Load(file.empty() ? path : file);
}

} // namespace engine

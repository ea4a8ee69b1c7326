#include "engine/audio/audio_clip.h"

#include "engine/assets/asset_kind.h"
#include "engine/assets/assets.h"
#include "engine/audio/ogg_reader.h"
#include "engine/io/json.h"

namespace engine {

namespace {

// What the content compiler knows of a sound beyond its file.
struct SoundFacts
{
    FIELDS(SoundFacts, void, class_, vary)
    std::string class_; // how loud it is; "star" matters most
    float vary = 0;
};

using SoundIndex = OrderedMap<std::string, SoundFacts>;

SoundFacts FindFacts(const std::string& name)
{
    static PerRun<std::unique_ptr<SoundIndex>> index;
    if (!*index) {
        *index = std::make_unique<SoundIndex>();
        if (auto file = Assets::Load<BytesAsset>("Sounds.json")) ReadJson(file->Text(), **index);
    }
    return (*index)->Get(name);
}

std::shared_ptr<AudioClip> MakeClip(AssetFile& file)
{
    auto clip = std::make_shared<AudioClip>();
    OggFacts ogg = ReadOggFacts(file.bytes);
    SoundFacts facts = FindFacts(file.name);
    clip->name = file.name;
    clip->length = static_cast<float>(ogg.seconds);
    clip->channels = ogg.channels;
    clip->rate = ogg.rate;
    clip->vary = facts.vary;
    clip->quietensMusic = facts.class_ == "star";
    clip->packed = std::make_shared<const std::string>(std::move(file.bytes));
    return clip;
}

const AssetFiles<AudioClip> clips({".ogg"}, &MakeClip);

} // namespace

AudioClip* AssetLoader<AudioClip>::Load(std::string_view path)
{
    return clips.Load(path);
}

} // namespace engine

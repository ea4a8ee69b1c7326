#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"

namespace engine {

// A sound. Its length and kind are known at once; its samples are only decoded to be heard.
class AudioClip : public Tracked
{
public:
    using Samples = std::vector<int16_t>; // of all channels in turn

    float Length() const { return length; } // s

    std::string name;
    float length = 0;
    int channels = 1, rate = 44100;
    float vary = 0;                            // each play at a random pitch within 1 ± this
    bool quietensMusic = false;                // while it plays
    std::shared_ptr<const std::string> packed; // an Ogg Vorbis file
    std::shared_ptr<const Samples> samples;    // of one that has no file
};

template<> struct AssetLoader<AudioClip>
{
    static AudioClip* Load(std::string_view path);
};

} // namespace engine

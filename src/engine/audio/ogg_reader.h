#pragma once

#include <string_view>

#include "engine/audio/audio_clip.h"

namespace engine {

struct OggFacts
{
    int channels = 0, rate = 0;
    double seconds = 0;
};

// Ogg Vorbis files in memory. Both raise when the bytes are none.
OggFacts ReadOggFacts(std::string_view bytes);
AudioClip::Samples DecodeOgg(std::string_view bytes); // on any thread

} // namespace engine

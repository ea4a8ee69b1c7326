#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/audio/audio_clip.h"

namespace engine {

struct OggFacts
{
    int channels = 0, rate = 0;
    double seconds = 0;
};

// Ogg Vorbis files in memory. Both raise an error for other bytes.
OggFacts ReadOggFacts(std::string_view bytes);
AudioClip::Samples DecodeOgg(std::string_view bytes); // on any thread

// Decodes a file piece by piece, and from its start again when it loops. One thread at a time.
class OggStream
{
public:
    OggStream(std::shared_ptr<const std::string> packed, double from, bool loops); // s
    ~OggStream();
    AudioClip::Samples Next(size_t least); // `least` samples or more; fewer at the end, then none

private:
    struct State;
    std::unique_ptr<State> m_state;
    bool m_loops;
};

} // namespace engine

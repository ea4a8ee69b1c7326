#pragma once

#include <string>

#include "engine/audio/audio_clip.h"

namespace engine {

// What the content compiler knows of a sound beyond its file.
struct SoundFacts
{
    FIELDS(SoundFacts, void, class_, vary, higher, file)
    std::string class_; // how loud it is; "star" matters most
    float vary = 0;
    std::string higher; // the sound that replaces it if it is played again at once
    std::string file;   // the sound for which this is another name
};

SoundFacts FactsOf(const std::string& name);

// Longer sounds are music. They aren't kept in memory, but read from their file while they play.
constexpr float longestInMemory = 10; // s
std::string FileOf(const AudioClip& clip);

} // namespace engine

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
    std::string higher; // takes its place when it comes again at once
    std::string file;   // what this is a further name of
};

SoundFacts FactsOf(const std::string& name);

// Longer ones are music. They have no bytes in memory: whatever plays them reads their file meanwhile.
constexpr float longestInMemory = 10; // s
std::string FileOf(const AudioClip& clip);

} // namespace engine

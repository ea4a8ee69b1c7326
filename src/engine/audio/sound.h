#pragma once

#include <string_view>

#include "engine/audio/audio_clip.h"
#include "engine/core/object.h"

namespace engine {

struct SoundOptions
{
    std::string_view group = "Sound";
    int priority = 0; // if there are too many sounds, the one with the least stops
    bool loops = false;
    float volume = 1;
    float fadeIn = 0;  // s
    float startAt = 0; // s
    float delay = 0;   // s
    float pitch = 1;
    float spatialBlend = 0; // 0 = the same everywhere, 1 = from its place
    float greatestDistance = 100;
    float doppler = 1;
    Ref<Object> follows;
    Vec3 position{0};
};

class AudioOutput;

// Plays clips. Without an output everything works but for the sound. Time is real time: it goes on while the game's
// stands still.
class Audio
{
public:
    // Returns a serial id, from 1 on; 0 if there is no such group, or if all voices play sounds of higher priority.
    static int Play(const AudioClip& clip, const SoundOptions& options = {});
    static void Stop(int id, float fadeOut = 0);
    static void StopAll(float fadeOut = 0);
    static void Pause(int id, float fadeOut = 0);
    static void Resume(int id, float fadeIn = 0);
    static bool IsPlaying(int id); // also while it waits for its delay or is paused
    static float Position(int id); // s
    static void SetVolume(int id, float volume);
    static void SetPitch(int id, float pitch);

    // "Music", "Sound", "UISound" and "Video" are there from the start. Any other group counts as muted, and can't be
    // changed.
    static bool HasGroup(std::string_view group);
    static void SetGroupVolume(std::string_view group, float volume);
    static void SetGroupMuted(std::string_view group, bool muted);
    static float GroupVolume(std::string_view group);
    static bool IsGroupMuted(std::string_view group);

    static constexpr int mostEffects = 10; // at once, beside music and videos

    static void SetOutput(std::unique_ptr<AudioOutput> output); // null = silence
};

} // namespace engine

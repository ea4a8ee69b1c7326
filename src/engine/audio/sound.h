#pragma once

#include <string_view>

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace engine {

class AudioClip : public Tracked
{
public:
    float Length() const { return length; } // s

    std::string name;
    float length = 0;
    int channels = 1, rate = 44100;
    bool loops = false; // made to be looped without a seam
    float vary = 0;     // each play at a random pitch within 1 ± this
    std::vector<int16_t> samples;
};

template<> struct AssetLoader<AudioClip>
{
    static AudioClip* Load(std::string_view path);
};

struct SoundOptions
{
    std::string_view group = "Sound";
    int priority = 0; // the least goes first when there are too many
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

// Plays clips. Without a device everything works but for the sound.
class Audio
{
public:
    static int Play(const AudioClip& clip, const SoundOptions& options = {}); // serial id, from 1
    static void Stop(int id, float fadeOut = 0);
    static void StopAll(float fadeOut = 0);
    static void StopGroup(std::string_view group, float fadeOut = 0);
    static void Pause(int id, float fadeOut = 0);
    static void Resume(int id, float fadeIn = 0);
    static bool IsPlaying(int id);
    static float Position(int id); // s
    static void SetVolume(int id, float volume);
    static void SetPitch(int id, float pitch);

    static void SetGroupVolume(std::string_view group, float volume);
    static void SetGroupMuted(std::string_view group, bool muted);
    static float GroupVolume(std::string_view group);
    static bool IsGroupMuted(std::string_view group);
};

} // namespace engine

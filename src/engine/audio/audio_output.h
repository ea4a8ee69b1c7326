#pragma once

#include <memory>

#include "engine/audio/audio_clip.h"
#include "engine/core/math.h"

namespace engine {

// Makes sounds audible. `Audio` decides what plays and how loud, and calls this. Tests use an output of their own.
class AudioOutput
{
public:
    virtual ~AudioOutput() = default;

    struct Voice
    {
        float volume = 1, pitch = 1;
        Vec3 position{0}, velocity{0};
        float spatialBlend = 0, greatestDistance = 100, doppler = 1;
        bool isPaused = false;
    };
    virtual void Start(int id, const AudioClip& clip, bool loops, double from, const Voice& voice) = 0;
    virtual void Change(int id, const Voice& voice) = 0; // every frame
    virtual void Stop(int id) = 0;
    virtual void Finish(int id) = 0; // it has reached its end, but may sound on until the device has played it out
    virtual void MoveListener(Vec3 position, Vec3 velocity) = 0;
    virtual void Pause(bool paused) = 0; // everything

    static std::unique_ptr<AudioOutput> OpenDevice(); // null where there is none
};

} // namespace engine

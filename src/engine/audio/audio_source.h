#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"

namespace engine {

// A place that plays one clip at a time: music, voices, pooled effects. It stops when its object becomes inactive.
class AudioSource : public Component
{
    FIELDS(AudioSource, Component, m_clip, m_volume, m_pitch, loops, playsAtStart, group)
public:
    Ptr<AudioClip> Clip() const { return m_clip; }
    void SetClip(Ptr<AudioClip> clip); // the same clip goes on playing
    void Play(float delay = 0);        // from the beginning
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const; // not while it is paused
    float Volume() const { return m_volume; }
    void SetVolume(float volume);
    float Pitch() const { return m_pitch; }
    void SetPitch(float pitch);

    bool loops = false, playsAtStart = false;
    std::string group = "Sound";

protected:
    void Activated() override;
    void Deactivated() override;

private:
    Ptr<AudioClip> m_clip;
    float m_volume = 1, m_pitch = 1;
    int m_sound = 0;
    bool m_isPaused = false;
};

} // namespace engine

#pragma once

#include "engine/audio/sound.h"

namespace engine {

// A place that plays one clip at a time: music, voices, pooled effects.
class AudioSource : public Component
{
    FIELDS(AudioSource, Component, m_clip, volume, pitch, loops, playsAtStart, group)
public:
    Ptr<AudioClip> Clip() const { return m_clip; }
    void SetClip(Ptr<AudioClip> clip); // the same clip goes on playing
    void Play(float delay = 0);
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const;
    void SetVolume(float value);

    float volume = 1, pitch = 1;
    bool loops = false, playsAtStart = false;
    std::string group = "Sound";

protected:
    void Activated() override;
    void Deactivated() override;

private:
    Ptr<AudioClip> m_clip;
    int m_sound = 0;
};

} // namespace engine

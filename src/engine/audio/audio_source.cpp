/*
 * Plays one sound at a time through `Audio` and remembers only its number, where 0 stands for
 * none. Volume and pitch are kept here and also passed to the sound that plays now, so they hold
 * for the next one too.
 */
#include "engine/audio/audio_source.h"

namespace engine {

REGISTER_TYPE(AudioSource);

// How many seconds a sound fades. Only music does, so that one piece gives way to the next.
static float FadeOf(const std::string& group)
{
    return group == "Music" ? 0.6f : 0;
}

void AudioSource::SetClip(Ptr<AudioClip> clip)
{
    if (clip == m_clip) return;
    Stop();
    m_clip = clip;
}

void AudioSource::Play(float delay)
{
    // The old sound goes even if nothing can follow it. Music fades out over 0.6 s while the next
    // piece fades in, so both are heard together.
    Stop();
    if (!m_clip || !IsRunning()) return;
    m_sound = Audio::Play(*m_clip, {.group = group,
                                    .loops = loops,
                                    .volume = m_volume,
                                    .fadeIn = FadeOf(group),
                                    .delay = delay,
                                    .pitch = m_pitch,
                                    .follows = Owner()});
}

void AudioSource::Stop()
{
    Audio::Stop(m_sound, FadeOf(group));
    m_sound = 0;
    m_isPaused = false;
}

void AudioSource::Pause()
{
    Audio::Pause(m_sound);
    m_isPaused = true;
}

void AudioSource::Resume()
{
    Audio::Resume(m_sound);
    m_isPaused = false;
}

bool AudioSource::IsPlaying() const
{
    // The number stays after a sound has ended by itself; `Audio` then no longer finds it.
    return !m_isPaused && Audio::IsPlaying(m_sound);
}

void AudioSource::SetVolume(float volume)
{
    m_volume = volume;
    Audio::SetVolume(m_sound, volume);
}

void AudioSource::SetPitch(float pitch)
{
    m_pitch = pitch;
    Audio::SetPitch(m_sound, pitch);
}

void AudioSource::Activated()
{
    if (playsAtStart) Play();
}

void AudioSource::Deactivated()
{
    Stop();
}

} // namespace engine

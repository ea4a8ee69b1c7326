/*
 * Stands in for the loudspeaker in tests by writing each call into a Recording that the test owns
 * and reads. A stopped sound leaves the map of current sounds, but its clip's name stays in the
 * list of started ones, in order.
 */
#pragma once

#include <map>
#include <vector>

#include "engine/audio/audio_output.h"

namespace engine {

// What the loudspeaker would play.
struct Recording
{
    struct Sound
    {
        std::string clip;
        double from;
        bool loops;
        AudioOutput::Voice voice;
    };
    std::map<int, Sound> sounds; // now
    std::vector<std::string> started;
    bool isPaused = false;
};

// Writes down what it should play. The recording must live longer than the output.
class RecordingOutput : public AudioOutput
{
public:
    explicit RecordingOutput(Recording& recording) : m_recording(recording) {}

    void Start(int id, const AudioClip& clip, bool loops, double from, const Voice& voice) override
    {
        m_recording.started.push_back(clip.name);
        m_recording.sounds[id] = {clip.name, from, loops, voice};
    }
    // An id that was not started or has already ended makes at() throw, whereas Stop and Finish
    // ignore it.
    void Change(int id, const Voice& voice) override { m_recording.sounds.at(id).voice = voice; }
    void Stop(int id) override { m_recording.sounds.erase(id); }
    void Finish(int id) override { m_recording.sounds.erase(id); }
    void MoveListener(Vec3, Vec3) override {}
    void Pause(bool paused) override { m_recording.isPaused = paused; }

private:
    Recording& m_recording;
};

} // namespace engine

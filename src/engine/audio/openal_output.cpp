/*
 * Plays sounds through OpenAL, with one source for each sound's number. Start gives the source
 * either a Buffer with the whole clip or, for a clip that holds no data itself, an OpenAlStream.
 * Change then sets the voice and begins the source as soon as its samples are there, which may be
 * some frames later, because decoding runs in the background and comes back through the main
 * thread. Stop frees a source at once; Finish only marks it, and a later Start frees it when it no
 * longer plays.
 */
#include <algorithm>
#include <map>
#include <utility>
#include <vector>

#include <al.h>
#include <alc.h>
#include <alext.h>

#include "engine/audio/audio_output.h"
#include "engine/audio/ogg_reader.h"
#include "engine/audio/openal_stream.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/ref.h"

namespace engine {

namespace {

// A clip's samples on the device, decoded beside the main thread.
class Buffer
{
public:
    Buffer() { alGenBuffers(1, &id); }
    ~Buffer() { alDeleteBuffers(1, &id); }
    Buffer(const Buffer&) = delete;

    static std::shared_ptr<Buffer> Of(const AudioClip& clip)
    {
        auto buffer = std::make_shared<Buffer>();
        // Shares the buffer, so that it lives until it is filled even if its sound is stopped
        // before. Channels and rate are copied because the clip itself may be gone by then.
        auto fill = [buffer, channels = clip.channels, rate = clip.rate](const AudioClip::Samples& samples) {
            alBufferData(buffer->id, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                         static_cast<ALsizei>(samples.size() * sizeof(int16_t)), rate);
            buffer->isFilled = true;
        };
        if (clip.samples) {
            fill(*clip.samples);
        } else if (clip.packed) {
            Background::Run([fill, packed = clip.packed] {
                MainThread::Post([fill, samples = DecodeOgg(*packed)] { fill(samples); });
            });
        }
        return buffer;
    }

    ALuint id = 0;
    bool isFilled = false;
};

class OpenAlOutput final : public AudioOutput
{
public:
    OpenAlOutput(ALCdevice* device, ALCcontext* context) : m_device(device), m_context(context)
    {
        alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
        // Null where the device lacks this extension; Pause then leaves the device running.
        m_pause = reinterpret_cast<LPALCDEVICEPAUSESOFT>(alcGetProcAddress(device, "alcDevicePauseSOFT"));
        m_resume = reinterpret_cast<LPALCDEVICERESUMESOFT>(alcGetProcAddress(device, "alcDeviceResumeSOFT"));
    }
    ~OpenAlOutput() override
    {
        // The order matters: OpenAL doesn't delete a buffer that a source still uses, so the
        // sources go first, then both holders of buffers, and the context only after them.
        for (auto& [id, playing] : m_playing) alDeleteSources(1, &playing.source);
        m_playing.clear();
        m_kept.clear();
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(m_context);
        alcCloseDevice(m_device);
    }

    void Start(int id, const AudioClip& clip, bool loops, double from, const Voice& voice) override
    {
        FreeFinished();
        Playing playing{.from = from};
        alGenSources(1, &playing.source);
        if (alGetError() != AL_NO_ERROR) return;
        if (!clip.packed && !clip.samples) {
            playing.stream = std::make_shared<OpenAlStream>(playing.source, clip, loops, from);
        } else {
            playing.buffer = BufferOf(clip);
            // Only for whole buffers; a stream loops by decoding its file from the start again.
            alSourcei(playing.source, AL_LOOPING, loops);
        }
        m_playing.emplace(id, playing);
        Change(id, voice);
    }

    void Change(int id, const Voice& voice) override
    {
        auto found = m_playing.find(id);
        if (found == m_playing.end()) return;
        Playing& playing = found->second;
        ALuint source = playing.source;
        bool isPlaced = voice.spatialBlend > 0;
        alSourcef(source, AL_GAIN, voice.volume);
        alSourcef(source, AL_PITCH, voice.pitch);
        // A sound without spatial blend is placed on the listener itself, so it is equally loud
        // wherever the listener goes.
        alSourcei(source, AL_SOURCE_RELATIVE, !isPlaced);
        Set(source, AL_POSITION, isPlaced ? voice.position : Vec3(0));
        Set(source, AL_VELOCITY, isPlaced ? voice.velocity : Vec3(0));
        // With the linear model and a reference distance of 0, the blend is the share of the
        // volume that distance can take away. At a blend of 0.5 and a greatest distance of 100, a
        // sound 50 away has a gain of 1 - 0.5 * 50 / 100 = 0.75, and from 100 on it stays at 0.5.
        alSourcef(source, AL_ROLLOFF_FACTOR, voice.spatialBlend);
        alSourcef(source, AL_REFERENCE_DISTANCE, 0);
        alSourcef(source, AL_MAX_DISTANCE, voice.greatestDistance);
        alSourcef(source, AL_DOPPLER_FACTOR, voice.doppler);
        // Comes before the source is begun again: it takes back the pieces that were heard, so a
        // source that ran dry waits for new ones and doesn't repeat the old.
        if (playing.stream) playing.stream->Feed();
        if (voice.isPaused) {
            if (playing.isHeard) alSourcePause(source);
            playing.isHeard = false;
        } else if (!playing.isHeard || HasRunDry(playing)) {
            Begin(playing);
        }
    }

    void Stop(int id) override
    {
        auto found = m_playing.find(id);
        if (found == m_playing.end()) return;
        // The source goes before the entry, whose buffers can only be deleted when no source uses
        // them.
        alDeleteSources(1, &found->second.source);
        m_playing.erase(found);
    }

    // The device runs a little behind the game's clock, so the sound isn't cut off here.
    void Finish(int id) override
    {
        if (auto found = m_playing.find(id); found != m_playing.end()) found->second.isOver = true;
    }

    void MoveListener(Vec3 position, Vec3 velocity) override
    {
        alListener3f(AL_POSITION, position.x, position.y, -position.z);
        alListener3f(AL_VELOCITY, velocity.x, velocity.y, -velocity.z);
    }

    void Pause(bool paused) override
    {
        if (paused && m_pause) m_pause(m_device);
        if (!paused && m_resume) m_resume(m_device);
    }

private:
    struct Playing
    {
        ALuint source = 0;
        std::shared_ptr<Buffer> buffer;       // of a short sound
        std::shared_ptr<OpenAlStream> stream; // of a long one
        double from = 0;
        bool hasBuffer = false, isHeard = false, isOver = false;
    };

    struct Kept
    {
        Ref<const AudioClip> clip;
        std::shared_ptr<Buffer> buffer;
        double lastHeard;
    };

    // In the game z points away from the viewer, in OpenAL towards the viewer.
    static void Set(ALuint source, ALenum what, Vec3 value) { alSource3f(source, what, value.x, value.y, -value.z); }

    void FreeFinished()
    {
        std::erase_if(m_playing, [](auto& entry) {
            const Playing& playing = entry.second;
            ALint state = AL_STOPPED;
            alGetSourcei(playing.source, AL_SOURCE_STATE, &state);
            // A source that was never begun isn't playing either, so a sound whose samples came
            // too late is freed unheard.
            bool isDone = playing.isOver && state != AL_PLAYING;
            if (isDone) alDeleteSources(1, &playing.source);
            return isDone;
        });
    }

    // Whether music has stopped because the game stood still for longer than the part that was decoded ahead.
    static bool HasRunDry(const Playing& playing)
    {
        // Stays so for a sound with a whole buffer: one that has stopped at its end must not be
        // begun again.
        ALint state = AL_PLAYING;
        if (playing.stream) alGetSourcei(playing.source, AL_SOURCE_STATE, &state);
        return state == AL_STOPPED;
    }

    static void Begin(Playing& playing)
    {
        if (playing.stream) {
            if (!playing.stream->HasSamples()) return; // soon
        } else if (!playing.hasBuffer) {
            if (!playing.buffer->isFilled) return; // soon
            // Done once for each source. After a pause only alSourcePlay is called, which goes on
            // from where the source was paused instead of from `from`.
            alSourcei(playing.source, AL_BUFFER, static_cast<ALint>(playing.buffer->id));
            alSourcef(playing.source, AL_SEC_OFFSET, static_cast<float>(playing.from));
            playing.hasBuffer = true;
        }
        alSourcePlay(playing.source);
        playing.isHeard = true;
    }

    // Keeps the samples of effects for a while, so that they are ready if the effect comes again soon.
    std::shared_ptr<Buffer> BufferOf(const AudioClip& clip)
    {
        constexpr double longestKept = 60; // s
        double now = Clock::RealNow();
        // Old entries are dropped only when another buffer is asked for. A source that still plays
        // one has its own share in it, so it isn't cut off.
        std::erase_if(m_kept, [now](const Kept& kept) { return !kept.clip || now - kept.lastHeard > longestKept; });
        auto known = std::ranges::find(m_kept, &clip, [](const Kept& kept) { return kept.clip.Get(); });
        if (known != m_kept.end()) {
            known->lastHeard = now;
            return known->buffer;
        }
        auto buffer = Buffer::Of(clip);
        // Kept even before it is filled, so a second start of the clip waits for the same
        // decoding.
        if (clip.packed) m_kept.push_back({&clip, buffer, now}); // a video's sound is only heard once
        return buffer;
    }

    ALCdevice* m_device;
    ALCcontext* m_context;
    LPALCDEVICEPAUSESOFT m_pause;
    LPALCDEVICERESUMESOFT m_resume;
    std::map<int, Playing> m_playing;
    std::vector<Kept> m_kept;
};

} // namespace

std::unique_ptr<AudioOutput> AudioOutput::OpenDevice()
{
    ALCdevice* device = alcOpenDevice(nullptr);
    ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
    // From here on the output owns the device and the context; if this fails, both are released
    // below.
    if (context && alcMakeContextCurrent(context)) return std::make_unique<OpenAlOutput>(device, context);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    Log::Info("there is no sound device: the game plays silently");
    return nullptr;
}

} // namespace engine

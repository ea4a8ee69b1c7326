/*
 * Decides which sounds play, how far each has come and how loud it is, and keeps doing so even
 * without an output. `Audio` passes its calls to one Mixer. Play only adds a Sound to its list,
 * and stopping or pausing only sets a fade; the frame hook's Update does the rest. It works out
 * the state of the music and of the crowd of effects first, since the loudness of each sound
 * depends on them, then advances the sounds, sends them to the output and removes those that are
 * over.
 */
#include "engine/audio/sound.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/assets/assets.h"
#include "engine/audio/audio_output.h"
#include "engine/audio/sound_facts.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"
#include "engine/core/random.h"
#include "engine/render/camera.h"

namespace engine {

namespace {

// Some sounds make the music quieter while they play.
constexpr float quietBy = 9;                                // dB
constexpr float quietWithin = 0.1f, loudAgainWithin = 0.8f; // s
constexpr double together = 0.06;                           // s; equal effects within it are heard as one
constexpr double inARow = 0.35;       // s; a sound that comes again within it is replaced by its next higher one
constexpr float mostAtFullVolume = 2; // effects at once; more of them share this
constexpr float ringing = 0.3f;       // s, until one counts half
constexpr float shortestFade = 0.02f; // s; a sound that is cut off clicks

struct Group
{
    std::string_view name;
    bool holdsEffects; // of which there is a greatest number
    float volume = 1;
    bool isMuted = false;
};

enum class AfterFade
{
    GoOn,
    Stop,
    Pause
};

struct Sound
{
    int id;
    Ref<const AudioClip> clip;
    // Points into the mixer's array of groups, which never grows or moves.
    Group* group;
    int priority;
    bool loops, quietensMusic;
    double length, position, delay;
    float volume, pitch, vary;
    Ref<Object> follows;
    AudioOutput::Voice voice;
    float fade = 1, fadeTo = 1, fadeRate = 0; // a second
    AfterFade afterFade = AfterFade::GoOn;
    // The delay is included, so this may lie in the future.
    double begins = 0; // in real time, s
    bool hasStarted = false, isOut = false;

    // Such a sound stays in the list while it fades out, but its number no longer finds it.
    bool IsLeaving() const { return afterFade == AfterFade::Stop; }
    void Fade(float to, float seconds, AfterFade then)
    {
        fadeTo = to;
        // The rate is for the whole way between 0 and 1, so a fade that sets out from 0.5 takes
        // half the time. Zero seconds become 0.02, a rate of 50 a second.
        fadeRate = 1 / std::max(seconds, shortestFade);
        afterFade = then;
    }
};

float Approach(float value, float target, float step)
{
    return value < target ? std::min(value + step, target) : std::max(value - step, target);
}

// How fast something went from one frame to the next.
Vec3 Velocity(Vec3 from, Vec3 to, double seconds)
{
    return seconds > 0 ? (to - from) / static_cast<float>(seconds) : Vec3(0);
}

// Null for the highest sound. Callers follow this chain until then, so it must not lead back to an
// earlier sound.
const AudioClip* HigherThan(const AudioClip& clip)
{
    std::string higher = FactsOf(clip.name).higher;
    return higher.empty() ? nullptr : Assets::Load<AudioClip>(higher).Get();
}

class Mixer
{
public:
    int Play(const AudioClip& clip, const SoundOptions& options)
    {
        Group* group = FindGroup(options.group);
        // MakeRoom comes last because it stops another sound, which must not happen for one that
        // is then refused. The 0 returned is the number of no sound, as they begin at 1.
        if (!group || (group->holdsEffects && (IsHeardAlready(clip, options) || !MakeRoom(options.priority)))) return 0;
        const AudioClip& step = StepOf(clip, options);

        // Not from the game's own source of chance: whether there is sound must not change a level.
        m_chance = m_chance * 1664525 + 1013904223;
        // The upper 24 bits divided by 2^23 give 0 to just under 2, and less 1 a number from -1 to
        // 1. A `vary` of 0.1 so leads to a factor between 0.9 and 1.1.
        float vary = 1 + step.vary * (static_cast<float>(m_chance >> 8) / (1 << 23) - 1);
        Sound sound{.id = ++m_lastId,
                    .clip = &step,
                    .group = group,
                    .priority = options.priority,
                    .loops = options.loops,
                    .quietensMusic = step.quietensMusic,
                    .length = step.length,
                    .position = options.startAt,
                    .delay = options.delay,
                    .volume = options.volume,
                    .pitch = options.pitch,
                    .vary = vary,
                    .follows = options.follows};
        sound.begins = Clock::RealNow() + options.delay;
        // Set before the first frame, so that the first velocity isn't measured from the origin.
        sound.voice.position = options.follows ? options.follows->Position() : options.position;
        sound.voice.spatialBlend = options.spatialBlend;
        sound.voice.greatestDistance = options.greatestDistance;
        sound.voice.doppler = options.doppler;
        if (options.fadeIn > 0) {
            sound.fade = 0;
            sound.Fade(1, options.fadeIn, AfterFade::GoOn);
        }
        m_sounds.push_back(sound);
        return sound.id;
    }

    Sound* Find(int id)
    {
        auto found = std::ranges::find(m_sounds, id, &Sound::id);
        return found == m_sounds.end() || found->IsLeaving() ? nullptr : &*found;
    }

    template<class Which> void Stop(float fadeOut, Which which)
    {
        for (Sound& sound : m_sounds) {
            // Sounds that are leaving already are passed over, so a second call can't draw out
            // their fade.
            if (!sound.IsLeaving() && which(sound)) sound.Fade(0, fadeOut, AfterFade::Stop);
        }
    }

    Group* FindGroup(std::string_view name)
    {
        auto found = std::ranges::find(m_groups, name, &Group::name);
        return found == m_groups.end() ? nullptr : &*found;
    }

    void SetOutput(std::unique_ptr<AudioOutput> output)
    {
        m_output = std::move(output);
        // The next Update starts them in the new output at the position they have reached.
        for (Sound& sound : m_sounds) sound.isOut = false;
    }

    void Update()
    {
        // The frame in which the pause begins or ends only passes this on; no sound advances in
        // it.
        if (Frame::IsPaused() != m_isPaused) return Pause(!m_isPaused);
        if (m_isPaused) return;
        // The first frame after a pause has all of it in its time.
        double seconds = std::exchange(m_wasPaused, false) ? 0 : Clock::RealDelta();

        MoveListener(seconds);
        QuietenMusic(static_cast<float>(seconds));
        // Four effects that start together at full volume make a crowd of 4 and get 2 / 4 = 0.5
        // each. Without effects the division gives infinity, and the share is 1.
        m_share = std::min(1.0f, mostAtFullVolume / Crowd());
        for (Sound& sound : m_sounds) Advance(sound, seconds);
        std::erase_if(m_sounds, [this](const Sound& sound) { return IsOver(sound); });
    }

private:
    void Pause(bool paused)
    {
        m_isPaused = paused;
        m_wasPaused = true;
        if (m_output) m_output->Pause(paused);
    }

    bool Began(const AudioClip& clip, const SoundOptions& options, double within) const
    {
        double begins = Clock::RealNow() + options.delay;
        return std::ranges::any_of(m_sounds, [&](const Sound& sound) {
            // Looping sounds and those outside the effect groups never count as a repetition.
            // Beginnings are compared with their delays, so effects planned for different times
            // don't hinder each other.
            return sound.clip == &clip && sound.group->holdsEffects && !sound.loops && !sound.IsLeaving() &&
                   std::abs(begins - sound.begins) < within;
        });
    }

    // Equal sounds at once add up to one that is five times as loud.
    bool IsHeardAlready(const AudioClip& clip, const SoundOptions& options) const
    {
        if (options.loops) return false;
        const AudioClip* higher = HigherThan(clip);
        // Looks up the whole chain, because the earlier call may have been played as one of the
        // higher sounds.
        return Began(clip, options, together) || (higher && IsHeardAlready(*higher, options));
    }

    // The sound to play: the next higher one after the last that was heard, or the highest.
    const AudioClip& StepOf(const AudioClip& clip, const SoundOptions& options) const
    {
        const AudioClip *step = &clip, *each = &clip;
        while (const AudioClip* higher = HigherThan(*each)) {
            // Take a chain of a, b and c, with a asked for every 0.2 s. The second call finds a
            // and plays b. The third finds b, begun 0.2 s ago, and goes on to c. The fourth finds
            // only c, which has none above it, and plays c again. After 0.35 s without any of them
            // it starts over with a.
            if (Began(*each, options, inARow) || Began(*higher, options, inARow)) step = higher;
            each = higher;
        }
        return *step;
    }

    // Stops the least important effect if there are too many. False if all that play matter more.
    bool MakeRoom(int priority)
    {
        Sound* least = nullptr;
        int count = 0;
        for (Sound& sound : m_sounds) {
            if (!sound.group->holdsEffects || sound.IsLeaving()) continue;
            ++count;
            // Among equals the first in the list is kept, which is the one that started earliest.
            if (!least || sound.priority < least->priority) least = &sound;
        }
        if (count < Audio::mostEffects) return true;
        // At equal priority the new sound wins and the old one gives way.
        if (least->priority > priority) return false;
        least->Fade(0, 0, AfterFade::Stop);
        return true;
    }

    void MoveListener(double seconds)
    {
        auto camera = Camera::Main();
        if (!m_output || !camera) return;
        Vec3 place = camera->Owner().Position();
        m_output->MoveListener(place, Velocity(std::exchange(m_listener, place), place, seconds));
    }

    void QuietenMusic(float seconds)
    {
        bool isQuiet = std::ranges::any_of(m_sounds, [](const Sound& sound) {
            // Only what can really be heard counts: a sound that still waits, is paused, muted or
            // at volume 0 leaves the music as it is.
            return sound.quietensMusic && sound.delay <= 0 && !sound.IsLeaving() && !sound.voice.isPaused &&
                   !sound.group->isMuted && sound.group->volume * sound.volume > 0;
        });
        // 9 dB within 0.1 s is 90 dB a second on the way down; within 0.8 s it is 11.25 on the way
        // back.
        float rate = quietBy / (isQuiet ? quietWithin : loudAgainWithin);
        m_quieter = Approach(m_quieter, isQuiet ? quietBy : 0, rate * seconds);
    }

    // How many effects sound at once, counting less what is fading away.
    float Crowd() const
    {
        float crowd = 0;
        for (const Sound& sound : m_sounds) {
            double age = Clock::RealNow() - sound.begins;
            if (!sound.group->holdsEffects || sound.group->isMuted || age < -dueEarly) continue;
            // An effect counts with its full volume at its start, half after 0.3 s and a quarter
            // after 0.6 s. Long ones thus soon leave room for new ones.
            crowd += sound.volume * std::exp2(static_cast<float>(-age) / ringing);
        }
        return crowd;
    }

    void Advance(Sound& sound, double seconds)
    {
        // Nothing of it was heard yet, so there is nothing to fade, and IsOver removes it in this
        // same frame.
        if (!sound.hasStarted && sound.IsLeaving()) return static_cast<void>(sound.fade = 0);
        if (sound.delay > 0) {
            sound.delay -= seconds;
            if (sound.delay > dueEarly) return;
            sound.delay = 0;
        }
        sound.fade = Approach(sound.fade, sound.fadeTo, sound.fadeRate * static_cast<float>(seconds));
        // The output is paused only when the fade has reached 0, so the sound doesn't click; until
        // then its position moves on.
        sound.voice.isPaused = sound.afterFade == AfterFade::Pause && sound.fade == 0;
        sound.voice.pitch = sound.pitch * sound.vary;
        sound.voice.volume = Loudness(sound);
        if (sound.follows) {
            Vec3 place = sound.follows->Position();
            sound.voice.velocity = Velocity(std::exchange(sound.voice.position, place), place, seconds);
        }
        // In its first frame a sound doesn't move, so that the output starts it exactly at the
        // position asked for.
        if (std::exchange(sound.hasStarted, true) && !sound.voice.isPaused) Move(sound, seconds);
        Send(sound);
    }

    float Loudness(const Sound& sound) const
    {
        const Group& group = *sound.group;
        // Turns decibels into a factor: at 9 dB it is 10^(-0.45), about 0.35.
        float quieter = group.name == "Music" ? std::pow(10.0f, -m_quieter / 20) : 1;
        return sound.volume * sound.fade * group.volume * quieter * (group.holdsEffects ? m_share : 1);
    }

    // Muted sounds go on without being sent to the output, so they take no memory.
    void Send(Sound& sound)
    {
        if (!m_output) return;
        // A volume of 0 counts as muted as well. When the sound becomes audible again, it is
        // started anew at the position it has reached by then.
        bool isMuted = sound.group->isMuted || sound.group->volume * sound.volume == 0;
        if (sound.isOut && isMuted) {
            m_output->Stop(sound.id);
            sound.isOut = false;
        } else if (sound.isOut) {
            m_output->Change(sound.id, sound.voice);
        } else if (sound.clip && !isMuted) {
            m_output->Start(sound.id, *sound.clip, sound.loops, sound.position, sound.voice);
            sound.isOut = true;
        }
    }

    static void Move(Sound& sound, double seconds)
    {
        // At a pitch of 2, half a second of real time covers one second of the clip.
        sound.position += seconds * sound.voice.pitch;
        // 10.2 s in a loop of 10 s becomes 0.2 s. The check of the length avoids a remainder by 0,
        // which is no number.
        if (sound.loops && sound.length > 0) sound.position = std::fmod(sound.position, sound.length);
    }

    bool IsOver(const Sound& sound) const
    {
        bool isStopped = sound.IsLeaving() && sound.fade == 0;
        bool hasEnded = sound.hasStarted && !sound.loops && sound.position + dueEarly >= sound.length;
        if (!isStopped && !hasEnded) return false;
        // A stopped sound has faded to silence and can be cut off, while one at its end may still
        // be sounding on the device. `isOut` is only set with an output and cleared when that
        // changes, so there is one here.
        if (sound.isOut) isStopped ? m_output->Stop(sound.id) : m_output->Finish(sound.id);
        return true;
    }

    std::array<Group, 4> m_groups{{{"Music", false}, {"Sound", true}, {"UISound", true}, {"Video", false}}};
    std::vector<Sound> m_sounds; // in order of start
    std::unique_ptr<AudioOutput> m_output;
    int m_lastId = 0;
    uint32_t m_chance = 1;
    float m_quieter = 0; // dB
    float m_share = 1;
    Vec3 m_listener{0};
    bool m_isPaused = false, m_wasPaused = false;
};

PerRun<Mixer> mixer;

const FrameHook hear(FrameStep::Sound, [] { mixer->Update(); });

} // namespace

int Audio::Play(const AudioClip& clip, const SoundOptions& options)
{
    return mixer->Play(clip, options);
}

void Audio::Stop(int id, float fadeOut)
{
    mixer->Stop(fadeOut, [id](const Sound& sound) { return sound.id == id; });
}

void Audio::StopAll(float fadeOut)
{
    mixer->Stop(fadeOut, [](const Sound&) { return true; });
}

void Audio::Pause(int id, float fadeOut)
{
    // Find passes over sounds that are leaving, so neither this nor Resume can bring a stopped
    // sound back.
    if (Sound* sound = mixer->Find(id)) sound->Fade(0, fadeOut, AfterFade::Pause);
}

void Audio::Resume(int id, float fadeIn)
{
    // Sets out from the present fade, so a sound that is still on its way into a pause just turns
    // around.
    if (Sound* sound = mixer->Find(id)) sound->Fade(1, fadeIn, AfterFade::GoOn);
}

bool Audio::IsPlaying(int id)
{
    return mixer->Find(id);
}

float Audio::Position(int id)
{
    Sound* sound = mixer->Find(id);
    return sound ? static_cast<float>(sound->position) : 0;
}

void Audio::SetVolume(int id, float volume)
{
    // Heard from the next Update on, which works out the loudness anew.
    if (Sound* sound = mixer->Find(id)) sound->volume = volume;
}

void Audio::SetPitch(int id, float pitch)
{
    if (Sound* sound = mixer->Find(id)) sound->pitch = pitch;
}

bool Audio::HasGroup(std::string_view group)
{
    return mixer->FindGroup(group);
}

void Audio::SetGroupVolume(std::string_view group, float volume)
{
    if (Group* found = mixer->FindGroup(group)) found->volume = volume;
}

void Audio::SetGroupMuted(std::string_view group, bool muted)
{
    if (Group* found = mixer->FindGroup(group)) found->isMuted = muted;
}

float Audio::GroupVolume(std::string_view group)
{
    Group* found = mixer->FindGroup(group);
    return found ? found->volume : 0;
}

bool Audio::IsGroupMuted(std::string_view group)
{
    Group* found = mixer->FindGroup(group);
    // An unknown group counts as muted, in keeping with its volume of 0.
    return !found || found->isMuted;
}

void Audio::SetOutput(std::unique_ptr<AudioOutput> output)
{
    mixer->SetOutput(std::move(output));
}

} // namespace engine

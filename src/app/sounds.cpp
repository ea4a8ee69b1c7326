/*
 * Plays clips by path and gives out a serial id for each request. Play puts an entry with sound 0
 * into m_playing and starts the load; the load's callback finds the entry by its id and fills in
 * the voice that Audio returned. Stopping a sound that still loads just removes its entry, and the
 * callback then does nothing. Group settings live in Audio and are reached only for the known
 * names.
 */
#include "app/sounds.h"

#include <algorithm>
#include <array>

#include "engine/assets/assets.h"
#include "engine/core/log.h"

namespace app {

using namespace engine;

static constexpr std::array<std::string_view, 3> groups = {"Music", "Sound", "UISound"};

bool Sounds::HasGroup(std::string_view name) const
{
    return std::find(groups.begin(), groups.end(), name) != groups.end();
}

bool Sounds::IsMuted(std::string_view group) const
{
    return HasGroup(group) && Audio::IsGroupMuted(group);
}

void Sounds::SetMuted(std::string_view group, bool muted)
{
    if (HasGroup(group)) Audio::SetGroupMuted(group, muted);
}

float Sounds::Volume(std::string_view group) const
{
    return HasGroup(group) ? Audio::GroupVolume(group) : 0;
}

void Sounds::SetVolume(std::string_view group, float volume)
{
    if (HasGroup(group)) Audio::SetGroupVolume(group, volume);
}

int Sounds::Play(std::string_view assetPath, std::string_view group, int loadPriority, const PlaySoundParams& params,
                 Any userData)
{
    // Ids count up from 1, so 0 tells the caller that nothing was asked for.
    if (!HasGroup(group)) return 0;
    // Clears out the sounds that have ended, so that the list doesn't grow with each one played.
    // Entries that still load have no voice to ask about and stay.
    std::erase_if(m_playing, [](const Playing& each) { return each.sound && !Audio::IsPlaying(each.sound); });
    int serialId = ++m_lastSerialId;
    // It must be listed before the load starts, because the callback takes a missing entry for a
    // stopped sound.
    m_playing.push_back({serialId, 0});
    // The group is copied, since the caller's view may be gone by the time the clip is there.
    auto start = [this, serialId, params, group = std::string(group)](Ptr<AudioClip> clip, const AssetAnswer& answer) {
        auto playing =
            std::find_if(m_playing.begin(), m_playing.end(), [&](auto& each) { return each.serialId == serialId; });
        if (playing == m_playing.end()) return; // stopped before it was there
        if (!clip) {
            Log::Warning("The sound {0} can't be played: {1}", answer.path, answer.error);
            m_playing.erase(playing);
            return;
        }
        playing->sound = Audio::Play(*clip, {.group = group,
                                             .priority = params.priority,
                                             .loops = params.loop,
                                             .volume = params.volumeInSoundGroup,
                                             .fadeIn = params.fadeInSeconds,
                                             .startAt = params.time,
                                             .pitch = params.pitch,
                                             .spatialBlend = params.spatialBlend,
                                             .greatestDistance = params.maxDistance,
                                             .doppler = params.dopplerLevel,
                                             .follows = params.follows});
        // Left at 0, the entry would go on counting as loading.
        if (!playing->sound) m_playing.erase(playing); // all voices play sounds of higher priority
    };
    Assets::LoadLater<AudioClip>(assetPath, Bind(this, start), loadPriority, std::move(userData));
    return serialId;
}

bool Sounds::IsLoading(int serialId) const
{
    return std::any_of(m_playing.begin(), m_playing.end(),
                       [&](const Playing& each) { return each.serialId == serialId && !each.sound; });
}

bool Sounds::Stop(int serialId, float fadeOutSeconds)
{
    auto playing =
        std::find_if(m_playing.begin(), m_playing.end(), [&](auto& each) { return each.serialId == serialId; });
    if (playing == m_playing.end()) return false;
    if (playing->sound) Audio::Stop(playing->sound, fadeOutSeconds);
    m_playing.erase(playing);
    return true;
}

// Assets isn't told, so the loads go on; without their entries the clips just don't start.
void Sounds::StopAllLoading()
{
    std::erase_if(m_playing, [](const Playing& each) { return !each.sound; });
}

// Sounds that still load keep their entries and start later.
void Sounds::StopAllLoaded(float fadeOutSeconds)
{
    for (const Playing& each : m_playing) {
        if (each.sound) Audio::Stop(each.sound, fadeOutSeconds);
    }
    std::erase_if(m_playing, [](const Playing& each) { return each.sound != 0; });
}

} // namespace app

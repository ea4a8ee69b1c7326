/*
 * Plays music and sounds by table id and manages mute and volume of the sound groups. A DRSound
 * row says how to play, and its AssetId leads to the file; if either is missing, nothing plays.
 * The serial ids of the latest music and sound stay in a shared state, so that they can be stopped
 * later and the music started again. Volume changes and lasting mutes go to the sound component
 * first and then into the saved settings.
 */
#include "game/data/sound_extension.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "game/data/asset_table.h"
#include "game/data/rows/dr_sound.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

namespace {

// Music uses this fixed value instead of the Priority column of its row.
constexpr int musicPriority = 64;
constexpr int64_t repeatWindow = 29; // ms

// What must outlive a call: serial ids for stopping, and the last ids for replaying music and
// dropping repeats. A lastMusicId of 0 means there is nothing to replay.
struct State
{
    std::optional<int> music, sound; // serial ids
    int lastMusicId = 0;
    Any lastUserData;
    int64_t lastSoundTime = 0; // Unix ms
    int lastSoundId = 0;
};

PerRun<State> state;

struct Found
{
    Ptr<DRSound> row;
    Ptr<const AssetInfo> asset;
    explicit operator bool() const { return row && asset; }
};

Found Find(int soundId)
{
    auto row = GameEntry::DataTable()->Get<DRSound>().Find(soundId);
    // The asset can be looked up only through the row, so without a row both stay null.
    return {row, row ? AssetTable::AssetInfoByAssetID(row->AssetId) : nullptr};
}

// Turns 0 into an empty optional, so that the stopping methods can simply test for a value.
std::optional<int> SerialId(int id)
{
    return id ? std::optional(id) : std::nullopt;
}

} // namespace

std::optional<int> SoundExtension::PlayMusic(int musicId, Any userData)
{
    // The old music stops even if the new id turns out to be unknown.
    StopMusic();
    auto found = Find(musicId);
    if (!found) return std::nullopt;
    // Noted only after both lookups succeed, so an unknown id leaves the previous piece for
    // EnsureMusic.
    state->lastMusicId = musicId;
    state->lastUserData = userData;
    state->music = SerialId(GameEntry::Sound()->Play(found.asset->ProjectPath(), found.row->SoundGroup,
                                                     Constant::AssetPriority::MusicAsset,
                                                     {.priority = musicPriority,
                                                      .loop = found.row->Loop,
                                                      .volumeInSoundGroup = found.row->Volume,
                                                      .fadeInSeconds = FadeVolumeDuration,
                                                      .spatialBlend = found.row->SpatialBlend},
                                                     userData));
    return state->music;
}

void SoundExtension::StopMusic()
{
    // The exchange clears the id while reading it, so a second call does nothing. The last music
    // id stays for EnsureMusic.
    if (auto music = std::exchange(state->music, std::nullopt)) GameEntry::Sound()->Stop(*music, FadeVolumeDuration);
}

void SoundExtension::EnsureMusic()
{
    // PlayMusic stops what is running first, so this starts the piece anew.
    if (state->lastMusicId) PlayMusic(state->lastMusicId, state->lastUserData);
}

std::optional<int> SoundExtension::PlaySound(int soundId)
{
    int64_t now = WallClock::UnixMilliseconds();
    int64_t passed = now - state->lastSoundTime; // less than 0 when the clock was set back
    // A dropped call does not move the stored time: one id at 1000, 1020 and 1040 ms plays at 1000
    // and 1040, as the last is 40 ms after the first. Without the test for 0, a clock set back
    // would silence that id until the clock caught up.
    if (soundId == state->lastSoundId && passed >= 0 && passed <= repeatWindow) return std::nullopt;
    state->lastSoundId = soundId;
    state->lastSoundTime = now;

    auto found = Find(soundId);
    if (!found) return std::nullopt;
    // Only the newest serial id is kept, so StopSound can't reach sounds started before it.
    state->sound = SerialId(GameEntry::Sound()->Play(found.asset->ProjectPath(), found.row->SoundGroup,
                                                     Constant::AssetPriority::SoundAsset,
                                                     {.priority = found.row->Priority,
                                                      .loop = found.row->Loop,
                                                      .volumeInSoundGroup = found.row->Volume,
                                                      .time = found.row->Time,
                                                      .pitch = found.row->Pitch,
                                                      .spatialBlend = found.row->SpatialBlend,
                                                      .maxDistance = found.row->MaxDistance,
                                                      .dopplerLevel = found.row->DopplerLevel}));
    return state->sound;
}

// Takes an asset id, not a row id, so the caller supplies volume and loop. The serial id goes to
// the caller alone: StopSound doesn't know it, and the repeat window doesn't apply.
std::optional<int> SoundExtension::PlaySound(int assetId, float volume, bool loop, Ref<Object> follows, Any userData)
{
    auto asset = AssetTable::AssetInfoByAssetID(assetId);
    if (!asset) return std::nullopt;
    return SerialId(GameEntry::Sound()->Play(asset->ProjectPath(), "Sound", Constant::AssetPriority::SoundAsset,
                                             {.loop = loop, .volumeInSoundGroup = volume, .follows = follows},
                                             userData));
}

// Forgets the last music as well, so that `EnsureMusic` has nothing to play again.
void SoundExtension::StopSound()
{
    auto sound = std::exchange(state->sound, std::nullopt);
    // Without a tracked sound the last music stays remembered.
    if (!sound) return;
    GameEntry::Sound()->Stop(*sound, FadeVolumeDuration);
    state->lastMusicId = 0;
    state->lastUserData = {};
}

bool SoundExtension::IsMuted(std::string_view soundGroup)
{
    // An unknown group counts as muted, and the order keeps IsMuted from being asked about it.
    return !GameEntry::Sound()->HasGroup(soundGroup) || GameEntry::Sound()->IsMuted(soundGroup);
}

void SoundExtension::Mute(std::string_view soundGroup, bool mute, bool temporary)
{
    if (!GameEntry::Sound()->HasGroup(soundGroup)) return;
    MuteWithoutSave(soundGroup, mute);
    // A temporary mute leaves the saved setting as it was.
    if (temporary) return;
    GameEntry::Setting()->SetBool(Format(Constant::Setting::SoundGroupMuted, soundGroup), mute);
    GameEntry::Setting()->Save();
}

// Passes the group on without the check that Mute makes beforehand.
void SoundExtension::MuteWithoutSave(std::string_view soundGroup, bool mute)
{
    GameEntry::Sound()->SetMuted(soundGroup, mute);
}

float SoundExtension::GetVolume(std::string_view soundGroup)
{
    return GameEntry::Sound()->Volume(soundGroup);
}

void SoundExtension::SetVolume(std::string_view soundGroup, float volume)
{
    // Returning here also keeps an unknown group out of the saved settings.
    if (!GameEntry::Sound()->HasGroup(soundGroup)) return;
    GameEntry::Sound()->SetVolume(soundGroup, volume);
    GameEntry::Setting()->SetFloat(Format(Constant::Setting::SoundGroupVolume, soundGroup), volume);
    GameEntry::Setting()->Save();
}

} // namespace NerioGame

/*
 * Plays short clips through pooled players and stores the switches for sound and music. A request
 * by name is checked for quick repeats and loaded, then goes to the overload for clips, which
 * checks the mute setting and takes a player. The player starts the clip and sends itself home by
 * a timer.
 */
#include "game/match3/board/sound_manager.h"

#include "engine/assets/assets.h"
#include "engine/audio/audio_source.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/background_music.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(SoundFx);

static constexpr int64_t repeatWindow = 29; // ms
static constexpr std::string_view soundEnabledKey = "sound_enabled", musicEnabledKey = "music_enabled";

void SoundFx::Play(Ptr<AudioClip> clip, bool loop)
{
    if (!clip) return;
    auto source = Get<AudioSource>();
    source->SetClip(clip);
    source->loops = loop;
    source->Play();
    // A clip of 2 s frees its player after 2.1 s.
    CallLater(clip->Length() + 0.1f, Bind(this, &SoundFx::DisableSoundFx));
}

void SoundFx::DisableSoundFx()
{
    Get<PooledObject>()->GoHome();
}

void SoundManager::Created()
{
    auto make = [](Object& home) -> Ref<Object> {
        auto player = Object::Build("Sound");
        player->Add<AudioSource>();
        player->Add<SoundFx>();
        // Switched off before it is woken, so that a player lies idle until it is taken.
        player->SetActive(false);
        return Object::Wake(std::move(player), home);
    };
    soundPool.Fill(Owner(), make, 20);
}

void SoundManager::PlaySound(std::string_view soundName, bool loop)
{
    int64_t now = WallClock::UnixMilliseconds();
    int64_t passed = now - duringTime; // below 0 when somebody has set the clock back
    // The same name 20 ms later is dropped, 30 ms later it plays. A dropped request leaves the
    // time alone, so a steady stream of repeats is still heard again once the window is over. Only
    // the last name is remembered: two names in turn both pass.
    if (soundName == dirSoundstr && passed >= 0 && passed <= repeatWindow) return;
    dirSoundstr = soundName;
    duringTime = now;
    if (auto clip = Assets::Load<AudioClip>(Format("CandySounds/{0}", soundName))) PlaySound(clip, loop);
}

void SoundManager::PlaySound(Ptr<AudioClip> clip, bool loop)
{
    auto board = Board::Instance();
    bool isTest = board && board->TestMode;
    // Test mode is checked first, so the setting is not asked for there.
    if (!clip || (!isTest && GameEntry::Setting()->GetBool(Constant::Setting::SoundMuted, true))) return;
    soundPool.Take()->Play(clip, loop);
}

void SoundManager::SetSoundEnabled(bool soundEnabled)
{
    Preferences::SetInt(soundEnabledKey, soundEnabled);
}

void SoundManager::ToggleSound()
{
    SetSoundEnabled(Preferences::GetInt(soundEnabledKey) == 0);
}

bool SoundManager::IsMusicEnabled()
{
    return Preferences::GetInt(musicEnabledKey) != 0;
}

void SoundManager::SetMusicEnabled(bool musicEnabled)
{
    Preferences::SetInt(musicEnabledKey, musicEnabled);
    // There may be no music object; the stored switch is written either way.
    if (auto music = BackgroundMusic::Instance()) music->SetMuted(!musicEnabled);
}

void SoundManager::ToggleMusicOnlyState()
{
    Preferences::SetInt(musicEnabledKey, !IsMusicEnabled());
}

} // namespace MatchGame::Common

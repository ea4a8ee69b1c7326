#pragma once

#include <string>
#include <string_view>

#include "engine/audio/audio_clip.h"
#include "engine/core/pool.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace MatchGame::Common {

// Plays one clip and gives its object back to the pool.
class SoundFx : public Component
{
    FIELDS(SoundFx, Component)
public:
    void Play(Ptr<AudioClip> clip, bool loop);
    void DisableSoundFx();
};

// The short sounds of a level, by their names in "CandySounds". The same one again within 29 ms is dropped: many pieces
// break in one frame.
class SoundManager : public MonoSingleton<SoundManager>
{
public:
    void PlaySound(std::string_view soundName, bool loop = false);
    void PlaySound(Ptr<AudioClip> clip, bool loop);

    // The switches of the puzzle alone
    static void SetSoundEnabled(bool soundEnabled);
    static void ToggleSound();
    static bool IsMusicEnabled();
    static void SetMusicEnabled(bool musicEnabled);
    static void ToggleMusic() { SetMusicEnabled(!IsMusicEnabled()); }
    static void ToggleMusicOnlyState(); // heard from the next scene on

protected:
    void Created() override;

private:
    Pool<SoundFx> soundPool;
    std::string dirSoundstr; // the last one played
    int64_t duringTime = 0;  // Unix ms; 0 before the first
};

} // namespace MatchGame::Common

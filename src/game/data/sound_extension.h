#pragma once

#include <optional>
#include <string_view>

#include "engine/core/any.h"
#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Music and effects by their id in the sound table. It remembers what it started, and drops an effect that is asked for
// again within a few milliseconds.
struct SoundExtension
{
    static constexpr float FadeVolumeDuration = 1; // s

    static std::optional<int> PlayMusic(int musicId, Any userData = {});
    static void StopMusic();
    static void EnsureMusic(); // the last music again
    static std::optional<int> PlaySound(int soundId);
    // Past the table: these take the id of the clip itself.
    static std::optional<int> PlaySound(int assetId, bool loop) { return PlaySound(assetId, 1, loop, nullptr, {}); }
    static std::optional<int> PlaySound(int assetId, float volume, bool loop, Ref<Object> follows, Any userData);
    static void StopSound();

    // An unknown group counts as muted, and nothing is stored for it.
    static bool IsMuted(std::string_view soundGroup);
    static void Mute(std::string_view soundGroup, bool mute, bool temporary = false);
    static void MuteWithoutSave(std::string_view soundGroup, bool mute);
    static float GetVolume(std::string_view soundGroup);
    static void SetVolume(std::string_view soundGroup, float volume);
};

} // namespace NerioGame

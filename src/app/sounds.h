#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/events.h"
#include "engine/audio/sound.h"
#include "engine/core/component.h"

namespace app {

struct PlaySoundParams
{
    int priority = 0;
    bool loop = false;
    float volumeInSoundGroup = 1;
    float fadeInSeconds = 0;
    float time = 0; // where in the clip it starts, s
    float pitch = 1;
    float spatialBlend = 0;
    float maxDistance = 100;
    float dopplerLevel = 1;
    engine::Ref<engine::Object> follows;
};

// Sounds by path in named groups. "Music", "Sound" and "UISound" exist from the start; for any other name nothing
// happens and nothing is stored.
class Sounds : public engine::Component
{
public:
    bool HasGroup(std::string_view name) const;
    bool IsMuted(std::string_view group) const;
    void SetMuted(std::string_view group, bool muted);
    float Volume(std::string_view group) const;
    void SetVolume(std::string_view group, float volume);

    int Play(std::string_view assetPath, std::string_view group, int loadPriority = 0,
             const PlaySoundParams& params = {}, engine::Any userData = {}); // serial id; it sounds once it has loaded
    bool IsLoading(int serialId) const;
    bool Stop(int serialId, float fadeOutSeconds = 0); // also one that is still loading
    void StopAllLoading();
    void StopAllLoaded(float fadeOutSeconds = 0);

private:
    struct Playing
    {
        int serialId;
        int sound; // 0 while it loads
    };
    std::vector<Playing> m_playing;
    int m_lastSerialId = 0;
};

} // namespace app

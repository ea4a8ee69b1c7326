#include "game/match3/board/background_music.h"

#include "engine/core/per_run.h"
#include "game/match3/board/sound_manager.h"

namespace MatchGame::Common {

REGISTER_TYPE(BackgroundMusic);

static PerRun<Ref<BackgroundMusic>> playing;

Ref<BackgroundMusic> BackgroundMusic::Instance()
{
    return *playing;
}

void BackgroundMusic::Created()
{
    if (*playing) return Owner().Destroy();
    *playing = this;
    Owner().KeepAcrossScenes();
}

void BackgroundMusic::Started()
{
    SetMuted(!SoundManager::IsMusicEnabled());
    Get<AudioSource>()->Play();
}

} // namespace MatchGame::Common

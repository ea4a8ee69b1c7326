/*
 * Keeps a single music source alive across scenes and, when it starts, sets its volume from the
 * music setting before playing.
 */
#include "game/match3/board/background_music.h"

#include "game/match3/board/sound_manager.h"

namespace MatchGame::Common {

REGISTER_TYPE(BackgroundMusic);

void BackgroundMusic::Created()
{
    InScene::Created();
    if (Instance() != this) return Owner().Destroy();
    Owner().KeepAcrossScenes();
}

void BackgroundMusic::Started()
{
    SetMuted(!SoundManager::IsMusicEnabled());
    Get<AudioSource>()->Play();
}

} // namespace MatchGame::Common

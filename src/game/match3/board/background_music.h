#pragma once

#include "engine/audio/audio_source.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace MatchGame::Common {

// The puzzle's music, beside its `AudioSource`. The first one stays through all scenes; later ones go at once.
class BackgroundMusic : public InScene<BackgroundMusic>
{
    FIELDS(BackgroundMusic, Component)
public:
    void SetMuted(bool muted) { Get<AudioSource>()->SetVolume(muted ? 0 : 1); }

protected:
    void Created() override;
    void Started() override;
};

} // namespace MatchGame::Common

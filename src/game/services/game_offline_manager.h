#pragma once

#include <cstdint>

#include "engine/core/date_time.h"
#include "engine/core/fields.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Measures how long the game was away, tells it a second after each return, and sums up how long it was played.
class GameOfflineManager : public InScene<GameOfflineManager, Stays::First, Manager>
{
    FIELDS(GameOfflineManager, Manager)
public:
    TimeSpan allTimeSinceFirstTime;

protected:
    void Started() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationQuitting() override { Leave(); }

private:
    enum class State
    {
        Close,
        Pause,
        Open
    };

    void Open();
    void Leave();
    Routine Check();
    void UpdateTotal();

    State state = State::Close;
    int32_t lastGameTime = 0; // s
};

} // namespace NerioGame

#pragma once

#include <cstdint>

#include "engine/core/date_time.h"
#include "game/framework/scene_singletons.h"

namespace NerioGame {

// Measures how long the game was away, tells it a second after each return, and sums up how long it was played.
class GameOfflineManager : public Manager
{
    FIELDS(GameOfflineManager, Manager)
public:
    static engine::Ref<GameOfflineManager> Instance(); // the first that was created

    engine::TimeSpan allTimeSinceFirstTime;

protected:
    void Created() override;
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
    engine::Routine Check();
    void UpdateTotal();

    State m_state = State::Close;
    int32_t m_lastGameTime = 0; // s
};

} // namespace NerioGame

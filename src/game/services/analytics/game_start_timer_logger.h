#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/listening.h"

namespace NerioGame {

// Reports every scene that has loaded, but for the first one of a run. It stands in the launch scene.
class GameStartTimerLogger : public Component
{
    FIELDS(GameStartTimerLogger, Component)
public:
    static void StartLoadScene() {}
    static void StopLoadScene(); // as if a scene had loaded

protected:
    void Created() override;
    void Started() override;
    void Destroyed() override { listening.End(); }

private:
    void OnSceneLoaded();
    Routine RecordColdStart();

    Listening listening;
    bool skipNextSceneLoad = true;
};

} // namespace NerioGame

#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Begins the game from the launch scene, and passes on what the phone says to the program as a whole.
class GameStart : public Component
{
    FIELDS(GameStart, Component)
public:
    static void Prepare(); // reads the first pictures while the window is being made
    static void Launch();  // builds the launch scene; the game begins with the next frame

protected:
    void Started() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationFocused(bool focused) override;
    void ApplicationQuitting() override;

private:
    void LateUpdate() override;
    void OnSceneLoaded();
    void WarnOnceWhenNothingIsSaved();

    bool hasWarned = false;
};

} // namespace NerioGame

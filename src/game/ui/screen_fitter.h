#pragma once

#include "engine/render/screen.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Fits something to the screen when it starts, and again whenever the window changes.
class ScreenFitter : public Component
{
    FIELDS(ScreenFitter, Component)
protected:
    void Started() override
    {
        Fit();
        Screen::Listen(Bind(this, &ScreenFitter::Fit));
    }
    void Destroyed() override { Screen::StopListening(Bind(this, &ScreenFitter::Fit)); }

    virtual void Fit() = 0;
};

} // namespace NerioGame

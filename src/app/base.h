#pragma once

#include "app/localization.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace app {

// Settings of the program itself.
class Base : public engine::Component
{
    FIELDS(Base, Component, resourceMode, editorLanguage)
public:
    int resourceMode = 1; // 1 = through `Resources`, others read files directly
    Language editorLanguage = Language::Unspecified;

    float GameSpeed() const;
    void SetGameSpeed(float speed); // scales the game's time
    void ResetNormalGameSpeed() { SetGameSpeed(1); }
    int FrameRate() const;
    void SetFrameRate(int framesPerSecond);
};

} // namespace app

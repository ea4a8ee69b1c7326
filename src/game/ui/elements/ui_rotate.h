#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Turns its element, clockwise when `speed` is negative.
class UIRotate : public Component
{
    FIELDS(UIRotate, Component, speed)
public:
    float speed = 360; // degrees a second

private:
    void Update() override;
};

} // namespace NerioGame

#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace NerioGame {

// Turns its element, clockwise when `speed` is negative.
class UIRotate : public engine::Component
{
    FIELDS(UIRotate, Component, speed)
public:
    float speed = 360; // degrees a second

private:
    void Update() override;
};

} // namespace NerioGame

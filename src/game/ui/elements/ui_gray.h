#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/material.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Takes the colours out of the pictures on its object and below. Those that come later stay coloured.
class UIGray : public Component
{
    FIELDS(UIGray, Component, isGray)
public:
    bool IsGray() const { return isGray; }
    void SetIsGray(bool gray); // nothing when it is so already
    void SetGray(bool gray);   // the pictures alone
    static Ptr<Material> GrayMaterial();

private:
    bool isGray = false;
};

} // namespace NerioGame

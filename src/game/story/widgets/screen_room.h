#pragma once

#include "engine/core/component.h"

namespace NerioGame {

// The screen around an element, in units of the interface, and the one that it was made for.
struct ScreenRoom
{
    explicit ScreenRoom(const engine::Component& element);

    engine::Vec2 size, reference;
};

} // namespace NerioGame

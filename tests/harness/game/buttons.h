#pragma once

#include <string>
#include <vector>

#include "engine/core/object.h"

namespace NerioGame {

struct ButtonOnScreen
{
    std::string name;
    engine::Vec2 middle; // in pixels
};
std::vector<ButtonOnScreen> ButtonsInReach(); // buttons and switches with nothing lying over them

} // namespace NerioGame

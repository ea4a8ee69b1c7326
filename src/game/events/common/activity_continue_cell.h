#pragma once

#include <string>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What of an event would be lost with the level
class ActivityContinueCell : public Component
{
    FIELDS(ActivityContinueCell, Component)
public:
    void UpdateUI() {}

    std::string ItemName; // may hold markup
};

} // namespace NerioGame

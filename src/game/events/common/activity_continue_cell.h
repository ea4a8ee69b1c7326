#pragma once

#include <string>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What of an event would be lost with the level, as the player is asked to go on. Each event's own cell refreshes
// itself and its name.
class ActivityContinueCell : public Component
{
    FIELDS(ActivityContinueCell, Component)
public:
    virtual void UpdateUI() {}

    std::string ItemName; // in the player's language; may hold markup
};

} // namespace NerioGame

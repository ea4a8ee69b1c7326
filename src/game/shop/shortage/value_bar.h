#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Keeps lives and diamonds in sight of a dialog that sells for them: home's own counters, raised above the dialog, or
// itself where home isn't there.
class ValueBar : public Component
{
    FIELDS(ValueBar, Component, diamondCellIcon)
public:
    void ShowOver(int depth); // of the dialog
    void Leave();
    Ref<Object> Diamonds() const; // from which a price flies

private:
    Ref<Object> diamondCellIcon;
};

} // namespace NerioGame

#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Says that a purchase brings 300 crystals. No screen shows it: offers say their own number.
class PurchaseAddCrystalView : public Component
{
    FIELDS(PurchaseAddCrystalView, Component, txtNum, obj)
protected:
    void Started() override;

private:
    Ref<Text> txtNum;
    Ref<Object> obj; // hidden from the start
};

} // namespace NerioGame

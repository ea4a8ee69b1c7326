#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/object.h"
#include "engine/core/routine.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A finger that taps at the button of an advert from time to time
class AdIconFingerAction : public Component
{
    FIELDS(AdIconFingerAction, Component, finger)
protected:
    void Activated() override;
    void Deactivated() override;

private:
    Routine Point();

    Ref<Object> finger;
};

} // namespace NerioGame

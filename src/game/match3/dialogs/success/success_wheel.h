#pragma once

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A pointer that runs to and fro over factors. Where it stops, it multiplies.
class SuccessWheel : public Component
{
    FIELDS(SuccessWheel, Component, ArrowImage)
public:
    void StartPointShake(Action<int> onFactor); // told whenever the pointer reaches another one
    void Stop() { shake.Pause(); }
    int Factor() const;

    static int DoubledMultipe(float x); // the factor under the pointer, which stands so far from the middle

private:
    void Moved();

    Ref<Object> ArrowImage;
    Tween shake;
    Action<int> onFactor;
    int shownFactor = 0;
};

} // namespace NerioGame

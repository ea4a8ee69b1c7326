#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the silver coins that jump to their counter: they are there at once.
class AddSliverCoinAnim : public Component
{
    FIELDS(AddSliverCoinAnim, Component)
public:
    void ShowAnim(int /*count*/, Action<> jumpcallBack = {}, Action<> completeCallBack = {})
    {
        jumpcallBack();
        completeCallBack();
    }
};

} // namespace NerioGame

#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// "+2" on the button of a rewarded advert, once those bring silver coins, too.
class AdAddSliverView : public Component
{
    FIELDS(AdAddSliverView, Component, txtNum, obj)
protected:
    void Created() override;
    void Activated() override;

private:
    Ref<Text> txtNum;
    Ref<Object> obj; // the badge
};

} // namespace NerioGame

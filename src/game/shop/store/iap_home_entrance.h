#pragma once

#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The home page's way into the shop, with a red point while today's free diamonds wait.
class IAPHomeEntrance : public Component
{
    FIELDS(IAPHomeEntrance, Component, redPoint)
    ACTIONS(ClickBtn)
public:
    void ClickBtn();

protected:
    void Activated() override;
    void Deactivated() override { listening.End(); }

private:
    void Refresh();

    Ref<Object> redPoint;
    Listening listening;
};

} // namespace NerioGame

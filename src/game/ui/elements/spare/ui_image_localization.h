#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shows the picture of the player's language in the image on its object, where there is one.
class UIImageLocalization : public Component
{
    FIELDS(UIImageLocalization, Component, localizationKey, isNeedNativeSize, scaleFactor)
public:
    void RefreshUI();

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    std::string localizationKey; // the picture's name
    bool isNeedNativeSize = false;
    float scaleFactor = 1;
    Listening listening;
};

} // namespace NerioGame

#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Touches that begin on its element, or on anything below, reach the scene all the same.
class UIIgnoreRaycase : public Component
{
    FIELDS(UIIgnoreRaycase, Component)
protected:
    void Started() override;
    void Destroyed() override;

private:
    std::vector<Ref<Object>> graphics;
};

} // namespace NerioGame

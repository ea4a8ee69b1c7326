#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace NerioGame {

// Touches that begin on its element, or on anything below, reach the scene all the same.
class UIIgnoreRaycase : public engine::Component
{
    FIELDS(UIIgnoreRaycase, Component)
protected:
    void Started() override;
    void Destroyed() override;

private:
    std::vector<engine::Ref<engine::Object>> graphics;
};

} // namespace NerioGame

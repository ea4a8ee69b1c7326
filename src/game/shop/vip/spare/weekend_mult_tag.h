#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// "x1.5": how much more something brings.
class WeekendMultTag : public Component
{
    FIELDS(WeekendMultTag, Component, m_mult)
public:
    float Multiply() const { return m_Multiply; }
    void SetMultiply(float multiply, int xSize); // with the "x" in a size of its own

private:
    Ref<Text> m_mult;
    float m_Multiply = 0;
};

} // namespace NerioGame

#pragma once

#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// "x1.5": how much more something brings.
class WeekendMultTag : public Component
{
    FIELDS(WeekendMultTag, Component, m_mult)
public:
    float Multiply() const { return m_Multiply; }
    void SetMultiply(float multiply, int xSize) // the size of the "x"
    {
        m_Multiply = multiply;
        m_mult->SetText(Format("<size={0}>x</size>{1}", xSize, multiply));
    }

private:
    Ref<Text> m_mult;
    float m_Multiply = 0;
};

} // namespace NerioGame

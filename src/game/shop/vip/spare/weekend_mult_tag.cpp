/*
 * Writes a multiplier to a label: 1.5 with an xSize of 40 gives an x of size 40, then 1.5.
 */
#include "game/shop/vip/spare/weekend_mult_tag.h"

#include "engine/core/format.h"

namespace NerioGame {

REGISTER_TYPE(WeekendMultTag);

void WeekendMultTag::SetMultiply(float multiply, int xSize)
{
    m_Multiply = multiply;
    m_mult->SetText(Format("<size={0}>x</size>{1}", xSize, multiply));
}

} // namespace NerioGame

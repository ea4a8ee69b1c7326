#include "game/data/rows/dr_shop.h"

#include "engine/core/text.h"

namespace NerioGame {

// The table writes a line break as two characters.
void DRShop::GeneratePropertyArray()
{
    for (std::string* label :
         {&LeftDiscountString, &RightDiscountString, &DiscountStringEntrance, &DiscountStringPopup})
        *label = Replace(*label, "\\n", "\n");
}

} // namespace NerioGame

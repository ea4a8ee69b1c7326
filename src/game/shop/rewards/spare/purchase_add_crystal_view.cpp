/*
 * Hides obj and writes a fixed "+300" when the component starts.
 */
#include "game/shop/rewards/spare/purchase_add_crystal_view.h"

namespace NerioGame {

REGISTER_TYPE(PurchaseAddCrystalView);

void PurchaseAddCrystalView::Started()
{
    obj->SetActive(false);
    txtNum->SetText("+300");
}

} // namespace NerioGame

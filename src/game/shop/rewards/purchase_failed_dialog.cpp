/*
 * Registers a dialog that adds nothing to its base class.
 */
#include "game/shop/rewards/purchase_failed_dialog.h"

namespace NerioGame {

REGISTER_TYPE(PurchaseFailedDialog);

} // namespace NerioGame

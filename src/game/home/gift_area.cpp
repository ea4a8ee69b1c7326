#include "game/home/gift_area.h"

namespace NerioGame {

REGISTER_TYPE(GiftArea);

} // namespace NerioGame

#include "game/events/vip/add_sliver_coin_anim.h"

// Components of events that are still to come: templates know them already.
namespace NerioGame {

REGISTER_TYPE(AddSliverCoinAnim);

} // namespace NerioGame

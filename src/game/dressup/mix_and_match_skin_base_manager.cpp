/*
 * Registers the figure's class as a type and does nothing else.
 */
#include "game/dressup/mix_and_match_skin_base_manager.h"

namespace NerioGame {

REGISTER_TYPE(MixAndMatchSkinBaseManager);

}

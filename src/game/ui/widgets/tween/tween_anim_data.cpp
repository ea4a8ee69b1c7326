/*
 * Registers the two settings types, which hold data and no behaviour.
 */
#include "game/ui/widgets/tween/tween_anim_data.h"

namespace NerioGame {

REGISTER_TYPE(TweenAnimData);
REGISTER_TYPE(JumpAnimData);

} // namespace NerioGame

/*
 * Registers the component types that a figure's template can name.
 */
#include "game/dressup/spare/figure_parts.h"

namespace NerioGame {

REGISTER_TYPE(EmmaSkinManager);
REGISTER_TYPE(RoleSkinManager);
REGISTER_TYPE(SetSpineMatShader);
REGISTER_TYPE(SpineParticle);

} // namespace NerioGame

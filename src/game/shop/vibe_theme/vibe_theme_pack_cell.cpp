/*
 * Chooses background and title style by the look of the current week, whatever row is shown.
 */
#include "game/shop/vibe_theme/vibe_theme_pack_cell.h"

#include "game/shop/vibe_theme/vibe_theme_manager.h"

namespace NerioGame {

REGISTER_TYPE(VibeThemePackCell);

size_t VibeThemePackCell::LookOf(const DRShop& /*newRow*/) const
{
    return static_cast<size_t>(VibeThemeManager::Instance().GetPos());
}

} // namespace NerioGame

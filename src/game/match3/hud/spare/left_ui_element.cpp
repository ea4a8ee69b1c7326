/*
 * Puts the amount into the localized text "30087", whose {number} mark lets each language place it
 * where it fits.
 */
#include "game/match3/hud/spare/left_ui_element.h"

#include "engine/core/text.h"
#include "game/framework/game_entry.h"

namespace MatchGame::UI {

REGISTER_TYPE(LeftUIElement);

std::string LeftUIElement::GetAmountText(const CandyGoal& /*goal*/, int amount) const
{
    return Replace(GameEntry::Localization()->Get("30087"), "{number}", std::to_string(amount));
}

} // namespace MatchGame::UI

/*
 * Shows either the coin cell or the diamond cell when the form opens, depending on the kind in its
 * open data.
 */
#include "game/home/simple_value_area_ui.h"

namespace NerioGame {

REGISTER_TYPE(SimpleValueAreaUI);

void SimpleValueAreaUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    ValueKind kind = userData.As<SimpleValueAreaOpenData>().Kind;
    CoinCurrentCell->SetActive(kind == ValueKind::Coin);
    DiamondCurrentCell->SetActive(kind == ValueKind::Diamond);
}

} // namespace NerioGame

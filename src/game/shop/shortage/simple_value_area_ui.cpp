/*
 * Shows either the coin or the diamond counter in a form of its own, which other screens open and
 * close through ValueArea. ValueArea remembers the one form it opened, and Show closes that before
 * it opens another.
 */
#include "game/shop/shortage/simple_value_area_ui.h"

#include <utility>

#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(SimpleValueAreaUI);

void SimpleValueAreaUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    Show(userData.As<SimpleValueAreaOpenData>().Kind);
}

void SimpleValueAreaUI::Show(ValueKind kind)
{
    CoinCurrentCell->SetActive(kind == ValueKind::Coin);
    DiamondCurrentCell->SetActive(kind == ValueKind::Diamond);
}

void ValueArea::Show(ValueKind kind)
{
    Hide();
    form = UIExtension::OpenUIForm(UIFormType::SimpleValueAreaUI, SimpleValueAreaOpenData{kind});
}

void ValueArea::Hide()
{
    // Emptied at once, so a second Hide does nothing.
    auto shown = std::exchange(form, {});
    if (shown && GameEntry::UI()) GameEntry::UI()->Close(*shown);
}

} // namespace NerioGame

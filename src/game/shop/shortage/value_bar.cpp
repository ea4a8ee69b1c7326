/*
 * Chooses between home's counters and this bar. ShowOver raises home's lives and diamonds one step
 * above the dialog and shows the bar only without the main page; Leave must follow to take the
 * highlights off.
 */
#include "game/shop/shortage/value_bar.h"

#include "game/ui/home_page.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ValueBar);

void ValueBar::ShowOver(int depth)
{
    Owner().SetActive(!UIExtension::HasUIForm(UIFormType::MainPageUI));
    for (auto item : {HomePage::lives, HomePage::diamonds}) HomePage::HighlightTopBarItem(depth + 1, item);
}

void ValueBar::Leave()
{
    for (auto item : {HomePage::lives, HomePage::diamonds}) HomePage::RemoveHighlightTopBarItem(item);
}

Ref<Object> ValueBar::Diamonds() const
{
    auto ofHome = HomePage::At(HomePage::diamonds);
    return ofHome ? ofHome : diamondCellIcon;
}

} // namespace NerioGame

#include "game/shop/shortage/value_bar.h"

#include "game/home/main_page_ui.h"

namespace NerioGame {

REGISTER_TYPE(ValueBar);

void ValueBar::ShowOver(int depth)
{
    auto page = MainPageUI::Current();
    Owner().SetActive(!page);
    if (page) page->HighlightLiveAndDiamondBar(depth + 1);
}

void ValueBar::Leave()
{
    if (auto page = MainPageUI::Current()) page->RemoveHighlightOfLiveAndDiamondBar();
}

Ref<Object> ValueBar::Diamonds() const
{
    auto page = MainPageUI::Current();
    return page ? page->Owner().Find("ValueArea/DiamondCurrentCell/Diamond") : diamondCellIcon;
}

} // namespace NerioGame

#include "game/shop/shortage/value_bar.h"

#include "game/home/main_page_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ValueBar);

static Ref<MainPageUI> HomePage()
{
    return UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
}

void ValueBar::ShowOver(int depth)
{
    auto page = HomePage();
    Owner().SetActive(!page);
    if (page) page->HighlightLiveAndDiamondBar(depth + 1);
}

void ValueBar::Leave()
{
    if (auto page = HomePage()) page->RemoveHighlightOfLiveAndDiamondBar();
}

Ref<Object> ValueBar::Diamonds() const
{
    auto page = HomePage();
    return page ? page->Owner().Find("ValueArea/DiamondCurrentCell/Diamond") : diamondCellIcon;
}

} // namespace NerioGame

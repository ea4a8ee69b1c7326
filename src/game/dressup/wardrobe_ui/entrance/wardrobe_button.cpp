#include "game/dressup/wardrobe_ui/entrance/wardrobe_button.h"

#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

Ref<Object> WardrobeButton()
{
    auto page = UIExtension::GetUIForm(UIFormType::MainPageUI);
    return page ? page->Owner().Find("BottomMainArea/NewDressModeBar/wardrobeBtn") : nullptr;
}

void FlyToWardrobeButton(Ref<Object> from, Action<> landed)
{
    TrailPlayUI::Instance().ShowBombTrail(from, WardrobeButton(), 0.8f, std::move(landed));
}

} // namespace NerioGame

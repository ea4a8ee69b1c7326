/*
 * Finds counters in the open shop dialog and builds the callbacks that announce a changed amount.
 * Find gives `otherwise` both when the shop isn't open and when it has no such counter.
 */
#include "game/shop/rewards/shop_counters.h"

#include "game/framework/event_manager.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

bool ShopCounters::AreShown()
{
    return UIExtension::HasUIForm(UIFormType::ShopDialog);
}

Ref<Object> ShopCounters::Find(std::string_view counter, Ref<Object> otherwise)
{
    auto shop = UIExtension::GetUIForm(UIFormType::ShopDialog);
    auto found = shop ? shop->Owner().Find(counter) : nullptr;
    return found ? found : otherwise;
}

Action<> ShopCounters::Announcing(EventId<> changed)
{
    return Bind(&TrailPlayUI::Instance(), [changed] { EventManager::Instance().NotifyEvent(changed); });
}

} // namespace NerioGame

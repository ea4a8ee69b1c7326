/*
 * One tab of the wardrobe, which talks to the rest through WardrobeManager and events. A click
 * stores the tab's part in ShowTabId and notifies; the tab paints itself when WardrobeTab arrives,
 * by comparing its own part with that shared value.
 */
#include "game/dressup/wardrobe_ui/wardrobe_tab_item.h"

#include "game/data/rows/dr_characters.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeTabItem);

using Event = Constant::Event;

void WardrobeTabItem::Created()
{
    listening.To(Event::WardrobeTab, Bind(this, &WardrobeTabItem::OnWardrobeTab));
    listening.To(Event::ChangeWardrobeRole, Bind(this, &WardrobeTabItem::OnChangeWardrobe));
}

void WardrobeTabItem::OnClickWardrobeTab()
{
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.RemoveSkinRedData(static_cast<int32_t>(ButtonType));
    // Set before the events go out, so that their listeners find the new tab.
    wardrobe.ShowTabId = static_cast<int32_t>(ButtonType);
    EventManager::Instance().NotifyEvent(Event::UpdateWardrobeList);
    EventManager::Instance().NotifyEvent(Event::ShowWardrobeBottom);
}

void WardrobeTabItem::OnWardrobeTab()
{
    constexpr Color icon{0.8392157f, 0.7372549f, 0.50980395f}, background{1, 0.7019608f, 0.3647059f, 0};
    auto& wardrobe = WardrobeManager::Instance();
    auto part = static_cast<int32_t>(ButtonType);
    bool isOpen = part == wardrobe.ShowTabId;
    // The hundreds of a part give its type: 203 would show while type 2 is open. Rooms need no
    // unlocked part.
    Owner().SetActive(wardrobe.OpenTapType == part / 100 &&
                      (wardrobe.GetUnlockPart(part) || ButtonType == WardrobePart::DressBg));
    bgImg->SetTint(isOpen ? Color(1) : background);
    iconImg->SetTint(isOpen ? Color(1) : icon);
}

void WardrobeTabItem::OnChangeWardrobe()
{
    auto character = WardrobeManager::Instance().GetCurrentDRCharacter();
    // With no current character the icon stays as it was.
    if (IsSexualRelevant && character) iconImg->SetSprite(character->IsFemale == 1 ? FemaleIcon : MaleIcon);
}

} // namespace NerioGame

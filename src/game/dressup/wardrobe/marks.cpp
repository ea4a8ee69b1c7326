/*
 * Adds, removes and looks up the red dots for characters, tabs, single parts and rooms, each kind
 * in its own list of the wardrobe data. Methods that call Tell do so after changing the list, so
 * that listeners find the new state. Some leave the saving, or the event as well, to their caller.
 */
#include <algorithm>

#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/lists.h"

// What is new in the wardrobe. The marks of tabs and of single parts are saved with whatever comes next.
namespace NerioGame {

static void Tell()
{
    EventManager::Instance().NotifyEvent(Constant::Event::RefreshRedDot);
}

// --- Characters

void WardrobeManager::AddCharaRedData(int32_t charaID)
{
    // If the character is marked already, there is neither an event nor a save.
    if (!AddOnce(Data().redDotCharaList, charaID)) return;
    Tell();
    Save();
}

void WardrobeManager::RemoveCharaRedData(int32_t charaID)
{
    if (!RemoveFrom(Data().redDotCharaList, charaID)) return;
    Tell();
    Save();
}

void WardrobeManager::CharacterRedDot(int32_t id, bool add)
{
    if (add)
        AddOnce(Data().redCharactersList, id);
    else
        RemoveFrom(Data().redCharactersList, id);
    // Unlike the two methods above, this one tells and saves even if the list didn't change.
    Tell();
    Save();
}

// --- Parts

void WardrobeManager::AddSkinRedData(int32_t charaID, int32_t partID)
{
    // The index creates the character's entry at her first mark. Neither event nor save happens
    // here; UnlockPart does both after it has listed its parts.
    AddOnce(Data().redDotSkinDict[std::to_string(charaID)], partID);
}

void WardrobeManager::RemoveSkinRedData(int32_t partID)
{
    // Looks only at the character on show, and Find adds no empty entry for one without marks.
    auto* marked = Data().redDotSkinDict.Find(std::to_string(ShowCharcterId));
    if (!marked || !RemoveFrom(*marked, partID)) return;
    Tell();
    Save();
}

void WardrobeManager::RecordWardrobePartInfo(const WardrobePartItem& item)
{
    // Stores a copy, so a later change of the part's state in unlockWardrobeList doesn't show
    // here.
    Data().redDotWardrobeIdList.push_back(item);
}

void WardrobeManager::RemoveWardrobePartInfo(int32_t id)
{
    auto& marked = Data().redDotWardrobeIdList;
    auto found = std::ranges::find(marked, id, &WardrobePartItem::Id);
    if (found == marked.end()) return;
    marked.erase(found);
    // Tells listeners but doesn't save.
    Tell();
}

bool WardrobeManager::GetRedDotWardrobeId(int32_t id) const
{
    return std::ranges::count(Data().redDotWardrobeIdList, id, &WardrobePartItem::Id) > 0;
}

bool WardrobeManager::GetRedDotWardrobePart(int32_t id, int32_t part) const
{
    return std::ranges::any_of(Data().redDotWardrobeIdList, [&](auto& item) {
        // A part that the wardrobe doesn't show has charm 0 and so puts no dot on its tab, though
        // GetRedDotWardrobeId still finds it.
        return item.CharacterId == id && item.Part == part && item.Charm != 0;
    });
}

// --- Rooms

bool WardrobeManager::ShowBgRed(int32_t id) const
{
    return Contains(Data().unlockWardrobeBgRedList, id);
}

void WardrobeManager::ClickBgItem(int32_t id)
{
    if (!RemoveFrom(Data().unlockWardrobeBgRedList, id)) return;
    auto& records = Data().unlockWardrobeBg;
    // Without this, RefreshBackgroundRecords would mark the room again as soon as the list of
    // marks is empty.
    if (auto found = std::ranges::find(records, id, &WardrobeBgItem::Id); found != records.end()) found->isSelect = 1;
    Tell();
    Save();
}

} // namespace NerioGame

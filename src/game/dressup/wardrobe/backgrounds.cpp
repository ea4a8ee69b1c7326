/*
 * Keeps the player's record of rooms in step with the table and answers which rooms are on offer,
 * owned or in use. The two getters first run RefreshBackgroundRecords, then ForgetRoomsOfOthers,
 * so reading may also change the saved data. The order matters, since the first may mark rooms for
 * both sexes as new and the second takes away those that don't suit the character on show.
 */
#include <algorithm>

#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/game_entry.h"

// The rooms that characters stand in.
namespace NerioGame {

namespace {

app::TableOf<DRWardrobeBackground> Rooms()
{
    return GameEntry::DataTable()->Get<DRWardrobeBackground>();
}

} // namespace

// Every room has a record, also those that come with an update.
void WardrobeManager::RefreshBackgroundRecords()
{
    auto& records = Data().unlockWardrobeBg;
    size_t before = records.size();
    for (DRWardrobeBackground* row : Rooms().Rows()) {
        if (std::ranges::count(records, row->Id, &WardrobeBgItem::Id) > 0) continue;
        // A free room starts as owned and already looked at, so it never gets a mark here; one
        // with a price starts with 0 for both.
        int32_t isFree = row->Price == 0;
        records.push_back({.Id = row->Id, .State = isFree, .IsFemale = row->IsFemale, .isSelect = isFree});
    }
    if (records.size() > before) Save();

    auto& marked = Data().unlockWardrobeBgRedList;
    // Marks are filled in only when none are left. Rooms the player has looked at stay out because
    // ClickBgItem sets their isSelect.
    if (!marked.empty()) return;
    for (auto& record : records) {
        if (record.isSelect == 0) marked.push_back(record.Id);
    }
}

void WardrobeManager::ForgetRoomsOfOthers()
{
    auto character = GetCurrentDRCharacter();
    for (auto& record : Data().unlockWardrobeBg) {
        // Without a current character there is no sex to compare, and all marks stay.
        if (character && record.IsFemale != character->IsFemale) std::erase(Data().unlockWardrobeBgRedList, record.Id);
    }
}

std::vector<Ptr<DRWardrobeBackground>> WardrobeManager::GetDRWardrobeBackgrounds()
{
    RefreshBackgroundRecords();
    ForgetRoomsOfOthers();
    std::vector<Ptr<DRWardrobeBackground>> offered;
    auto character = GetCurrentDRCharacter();
    if (!character) return offered;
    for (auto& record : Data().unlockWardrobeBg) {
        auto row = Rooms().Find(record.Id);
        // Records whose row is gone from the table are passed over. In the closet, only owned
        // rooms remain.
        if (row && record.IsFemale == character->IsFemale && (!Closet || record.State == 1)) offered.push_back(row);
    }
    return offered;
}

int32_t WardrobeManager::GetWardrobeBgId()
{
    RefreshBackgroundRecords();
    ForgetRoomsOfOthers();
    auto character = GetCurrentDRCharacter();
    // The usual room applies until UpdateSelectBg has stored one for this character. It is the
    // male one when no character is found.
    int32_t usual = character && character->IsFemale == 1 ? Data().SelectFemaleBgId : Data().SelectMaleBgId;
    return Data().CharmUsingWardrobeBg.Get(std::to_string(ShowCharcterId), usual);
}

void WardrobeManager::UpdateBgState(int32_t id)
{
    for (auto& record : Data().unlockWardrobeBg) {
        if (record.Id == id) record.State = 1;
    }
    // Saves even if no record has this id.
    Save();
}

int32_t WardrobeManager::GetUnlockBgState(int32_t id) const
{
    auto& records = Data().unlockWardrobeBg;
    auto found = std::ranges::find(records, id, &WardrobeBgItem::Id);
    // An unknown room gives 0, the same as one that isn't owned.
    return found == records.end() ? 0 : found->State;
}

void WardrobeManager::UpdateSelectBg(int32_t bgId)
{
    // Kept per character under the number as text, the key GetWardrobeBgId looks up. The usual
    // rooms for both sexes stay unchanged.
    Data().CharmUsingWardrobeBg[std::to_string(ShowCharcterId)] = bgId;
    Save();
}

} // namespace NerioGame

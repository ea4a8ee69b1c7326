/*
 * Records the outfit of each character as a map from part to worn item, with both numbers of the
 * key path kept as texts. Putting something on clears the slots whose items exclude that part,
 * which SlotsAgainst finds by way of ExclusivePart. The same search can also be asked beforehand,
 * without changing the outfit.
 */
#include "game/dressup/wardrobe/wardrobe_manager.h"

// What characters wear, by the wardrobe's own record.
namespace NerioGame {

void WardrobeManager::RecordCharacterSkin(int32_t charaID, int32_t partID, int32_t skinID)
{
    auto& outfit = Data().characterSkinDict[std::to_string(charaID)];
    outfit[std::to_string(partID)] = skinID;
    // Taking something off, with skin 0, can't clash and clears no other slot. If item 70 in slot
    // 1 excludes part 3, putting something on part 3 sets slot 1 to 0.
    if (skinID != 0 && partID != 0) {
        // The slots come back as copies, so changing the outfit in this loop doesn't disturb the
        // search.
        for (auto& slot : SlotsAgainst(charaID, partID)) outfit[slot] = 0;
    }
    Save();
}

// The slots in which she wears something that can't be worn with this part.
std::vector<std::string> WardrobeManager::SlotsAgainst(int32_t charaID, int32_t partID)
{
    std::vector<std::string> slots;
    auto* outfit = Data().characterSkinDict.Find(std::to_string(charaID));
    auto* others = ExclusivePart(partID);
    // No outfit yet, or no item that excludes this part, means no clash.
    if (!outfit || !others) return slots;
    for (int32_t id : *others) {
        for (auto& [slot, worn] : *outfit) {
            if (worn == id) slots.push_back(slot);
        }
    }
    return slots;
}

std::vector<int32_t> WardrobeManager::ExclusivePartBylock(int32_t charaID, int32_t partID, int32_t skinID)
{
    std::vector<int32_t> parts;
    if (partID == 0 || skinID == 0) return parts;
    // The keys were written with std::to_string; std::stoi would throw on a text that isn't a
    // number.
    for (auto& slot : SlotsAgainst(charaID, partID)) parts.push_back(std::stoi(slot));
    return parts;
}

std::vector<int32_t> WardrobeManager::GetChartacterSkinList(int32_t charaID) const
{
    std::vector<int32_t> worn;
    if (auto* outfit = Data().characterSkinDict.Find(std::to_string(charaID))) {
        // Cleared slots are included as 0, so the list can be longer than what she really wears.
        for (auto& [slot, id] : *outfit) worn.push_back(id);
    }
    return worn;
}

bool WardrobeManager::ShowSelcet(int32_t id) const
{
    return std::ranges::count(GetChartacterSkinList(ShowCharcterId), id) > 0;
}

} // namespace NerioGame

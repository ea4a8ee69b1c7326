/*
 * Keeps the record of claimed charm rewards and works out charm and level from what the player
 * owns. InitCharmData fills gaps in the saved records, and GetCharmDatas runs it before each
 * lookup, so the other methods can rely on it. CanGetCharmReward joins both halves: the claim must
 * be open and the charm high enough. GetCharacterCharm sums the charm, and CharmLevel places that
 * sum on the ladder.
 */
#include <algorithm>

#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/charm/charm_ladder.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/saturated.h"

// Charm isn't stored, but added up whenever it is needed. Only the rewards that were taken are recorded.
namespace NerioGame {

static constexpr int32_t everybody = 0, owned = static_cast<int32_t>(UnlockPartState::Own), taken = 1;

// --- What was taken

// Adds records for levels and characters that an update has brought. Existing records stay.
void WardrobeManager::InitCharmData()
{
    auto& records = Data().charmDataList;
    bool isChanged = false;
    for (int32_t id : CharmCharacterId) {
        if (std::ranges::count(records, id, &CharmData::characterId) > 0) continue;
        records.push_back({.characterId = id});
        isChanged = true;
    }
    for (DRCharmReward* row : GameEntry::DataTable()->Get<DRCharmReward>().Rows()) {
        auto record = std::ranges::find(records, row->Type, &CharmData::characterId);
        // Records are made just for the ids in CharmCharacterId. Rewards of another Type get no
        // state, and so can't be recorded as taken.
        if (record == records.end()) continue;
        if (std::ranges::count(record->charmItemStates, row->Level, &CharmItemState::level) > 0) continue;
        record->charmItemStates.push_back({.level = row->Level});
        isChanged = true;
    }
    // This runs on every lookup, so it saves only if something was added.
    if (isChanged) Save();
}

Ptr<CharmData> WardrobeManager::GetCharmDatas(int32_t characterId)
{
    InitCharmData();
    auto& records = Data().charmDataList;
    auto found = std::ranges::find(records, characterId, &CharmData::characterId);
    // Points into charmDataList; don't keep it across a call that may add records, as the list may
    // then move its elements.
    return found == records.end() ? nullptr : &*found;
}

void WardrobeManager::RecordCharmReward(int32_t characterId, int32_t level)
{
    auto record = GetCharmDatas(characterId);
    if (!record) return;
    for (auto& item : record->charmItemStates) {
        if (item.level != level) continue;
        item.state = taken;
        Save();
    }
}

bool WardrobeManager::CheckCharmRewardIsHaveGot(int32_t characterId, int32_t level)
{
    auto record = GetCharmDatas(characterId);
    if (!record) return false;
    auto item = std::ranges::find(record->charmItemStates, level, &CharmItemState::level);
    return item != record->charmItemStates.end() && item->state == taken;
}

bool WardrobeManager::CanGetCharmReward(const DRCharmReward& reward)
{
    // The ladder of all together belongs to no character, so it needs no unlocking.
    bool isThere = reward.Type == everybody || IsUnlockCharacters(reward.Type);
    return isThere && !CheckCharmRewardIsHaveGot(reward.Type, reward.Level) &&
           reward.Charm <= GetCharacterCharm(reward.Type);
}

bool WardrobeManager::CheckHaveAnyCharmRewardCanGet(int32_t characterId)
{
    int32_t charm = GetCharacterCharm(characterId);
    return std::ranges::any_of(CharmLadder(characterId), [this, charm](const DRCharmReward* row) {
        // The sum above is made once. Comparing with it first spares CanGetCharmReward, which adds
        // up the charm anew, for rows that are out of reach.
        return row->Charm <= charm && CanGetCharmReward(*row);
    });
}

// --- How charming they are

// Each part counts with the charm that it had when the player got it, even if the table has changed since.
int32_t WardrobeManager::GetCharacterCharm(int32_t characterId)
{
    // Id 0 lets every character count; another id only its own parts and record.
    auto counts = [characterId](int32_t id) { return characterId == everybody || id == characterId; };
    auto parts = GameEntry::DataTable()->Get<DRWardrobe>();
    // Summed in 64 bits, so that many parts can't overflow before the result is narrowed at the
    // end.
    int64_t charm = 0;
    for (auto& item : Data().unlockWardrobeList) {
        if (item.State != owned || !counts(item.CharacterId)) continue;
        auto row = parts.Find(item.Id);
        // Owned parts without a table row, or whose Show isn't 1, add nothing.
        if (row && row->Show == 1) charm += item.Charm;
    }
    InitCharmData();
    for (auto& record : Data().charmDataList) {
        if (counts(record.characterId)) charm += record.tempCharm;
    }
    return Saturated(charm);
}

void WardrobeManager::AddTempCharm(int32_t id, int32_t charm)
{
    auto record = GetCharmDatas(id);
    if (!record) return;
    // Widened before the addition, which could overflow in 32 bits.
    record->tempCharm = Saturated(int64_t{record->tempCharm} + charm);
    Save();
}

CharacterCharmData WardrobeManager::CharmLevel(int32_t characterId)
{
    CharacterCharmData reached{.id = characterId, .nowValue = GetCharacterCharm(characterId)};
    auto ladder = CharmLadder(characterId);
    if (ladder.empty()) return reached;
    // Needs a ladder that rises in Charm, with levels one apart. If levels 0, 1 and 2 need 0, 100
    // and 300, a charm of 150 stops at level 2, giving level 1 and value 300. From 300 on no row
    // is left, so the last level is reached and value stays 300. Below the first row the level is
    // 0.
    auto next = std::ranges::find_if(ladder, [&](auto* row) { return row->Charm > reached.nowValue; });
    if (next == ladder.end()) {
        reached.level = ladder.back()->Level;
        reached.value = ladder.back()->Charm;
    } else {
        reached.level = next == ladder.begin() ? 0 : (*next)->Level - 1;
        reached.value = (*next)->Charm;
    }
    return reached;
}

} // namespace NerioGame

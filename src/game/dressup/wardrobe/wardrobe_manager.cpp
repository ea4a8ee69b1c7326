/*
 * Keeps the records of parts and characters, joins them by id with the wardrobe table, and opens
 * the wardrobe's dialog. A new character goes through UnlockCharacters, BestPartsOf, UnlockPart
 * and List, which leaves her parts listed with the state None until they are bought. Buying turns
 * the state to owned and reports the new charm. All of this works on the one model of the wardrobe
 * proxy, so changes last only once Save has passed them on. Outfits, rooms and marks use the same
 * model.
 */
#include "game/dressup/wardrobe/wardrobe_manager.h"

#include <algorithm>

#include "engine/core/random.h"
#include "engine/core/routine.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_characters_bubble.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/dressup/tasks/task_feedback.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/time_util.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/wardrobe_events.h"
#include "game/ui/read_ahead.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

using Event = Constant::Event;

namespace {

constexpr int32_t owned = static_cast<int32_t>(UnlockPartState::Own);
constexpr int32_t notSold = -1, mostStars = 3;

app::TableOf<DRWardrobe> Parts()
{
    return GameEntry::DataTable()->Get<DRWardrobe>();
}

// The part's first record, or a new one.
WardrobePartItem RecordOf(int32_t id, const std::vector<WardrobePartItem>& records)
{
    auto found = std::ranges::find(records, id, &WardrobePartItem::Id);
    // The empty record makes the getters below return 0 for a part that isn't listed.
    return found == records.end() ? WardrobePartItem() : *found;
}

} // namespace

WardrobeData& WardrobeManager::Data()
{
    return ProxyManager::WardrobeProxy()->Model();
}

// Changes made through Data() are already in the model; this has the proxy take note of them.
// Methods that change several things call it last.
void WardrobeManager::Save()
{
    ProxyManager::WardrobeProxy()->UpdateData();
}

// --- Parts

void WardrobeManager::UnlockPart(const std::vector<int32_t>& unlockList, UnlockPartState state)
{
    auto& records = Data().unlockWardrobeList;
    for (int32_t id : unlockList) {
        // Searched anew for each id, because List appends to this vector and may invalidate
        // earlier iterators.
        auto listed = std::ranges::find(records, id, &WardrobePartItem::Id);
        auto row = Parts().Find(id);
        if (listed != records.end()) {
            // A listed part can only rise to owned. Asking for None again, or for owned twice,
            // changes nothing, so repeated calls add no duplicates.
            if (state != UnlockPartState::Own || listed->State == owned) continue;
            listed->State = owned;
            // An id found in neither the records nor the table is passed over without a word.
            RecordCharmChange(listed->CharacterId);
        } else if (row) {
            List(*row, state);
        }
    }
    // Sent once for the whole list, after all parts are in. This also covers the marks that List
    // sets without telling anyone.
    EventManager::Instance().NotifyEvent(Event::RefreshRedDot);
    EventManager::Instance().NotifyEvent(Event::UpdateWardrobeCharm);
    Save();
}

void WardrobeManager::List(const DRWardrobe& row, UnlockPartState state)
{
    WardrobePartItem item{.Id = row.Id,
                          .State = static_cast<int32_t>(state),
                          .CharacterId = row.CharacterID,
                          .Part = row.Part,
                          .Time = TimeUtil::GetUnixNow(true)};
    // Only a part that the wardrobe shows brings charm and a mark on its tab; for the others Charm
    // stays 0.
    if (row.Show == 1) {
        item.Charm = row.Charm;
        AddSkinRedData(row.CharacterID, row.Part);
    }
    bool isOwned = state == UnlockPartState::Own;
    // Decides on a mark for the single part: it needs three stars, and a part that isn't sold gets
    // one only if it arrives as owned. The copy has to be taken after Charm is set, as
    // GetRedDotWardrobePart tests it.
    if (row.StarLevel == mostStars && (row.PriceType != notSold || isOwned)) RecordWardrobePartInfo(item);
    Data().unlockWardrobeList.push_back(item);
    // Comes after the append, so that the charm is worked out with the new part in the list.
    if (isOwned) RecordCharmChange(row.CharacterID);
}

void WardrobeManager::LockPart(int32_t id)
{
    // Removes every record of this id, whatever its state. Its marks stay, and no event is sent.
    std::erase_if(Data().unlockWardrobeList, [id](auto& item) { return item.Id == id; });
    Save();
}

void WardrobeManager::UpdatePartOwnState(int32_t id)
{
    for (auto& item : Data().unlockWardrobeList) {
        if (item.Id != id) continue;
        // The state is set before the charm is reported, so the figures include this part. An id
        // that isn't listed changes nothing, yet the event below still goes out.
        item.State = owned;
        Save();
        RecordCharmChange(item.CharacterId);
    }
    EventManager::Instance().NotifyEvent(Event::UpdateWardrobeCharm);
}

void WardrobeManager::RecordCharmChange(int32_t characterId)
{
    AnalyticsRecorder::RecordCharmChange(characterId, GetCharacterCharm(0), GetCharacterCharm(characterId));
}

bool WardrobeManager::HasWardrobeId(int32_t id) const
{
    return std::ranges::count(Data().unlockWardrobeList, id, &WardrobePartItem::Id) > 0;
}

int32_t WardrobeManager::GetUnlockPartState(int32_t id) const
{
    // Gives 0 for a part without a record; HasWardrobeId tells whether there is one.
    return RecordOf(id, Data().unlockWardrobeList).State;
}

int64_t WardrobeManager::GetWardrodeTime(int32_t id) const
{
    return RecordOf(id, Data().unlockWardrobeList).Time;
}

std::vector<Ptr<DRWardrobe>> WardrobeManager::GetPartByWardrobeType(int32_t characterId, int32_t part) const
{
    std::vector<Ptr<DRWardrobe>> parts;
    for (auto& item : Data().unlockWardrobeList) {
        // In the closet only owned parts count; elsewhere listed ones are enough.
        if (item.CharacterId != characterId || item.Part != part || (Closet && item.State != owned)) continue;
        auto row = Parts().Find(item.Id);
        // The table has the last word: a part without a row, or one not to be shown, is left out.
        if (row && row->Show == 1) parts.push_back(row);
    }
    return parts;
}

bool WardrobeManager::GetUnlockPart(int32_t part) const
{
    return std::ranges::any_of(Data().unlockWardrobeList, [&](auto& item) {
        if (item.CharacterId != ShowCharcterId || item.Part != part) return false;
        auto row = Parts().Find(item.Id);
        return Closet ? item.State == owned : row && row->Show == 1;
    });
}

// --- What the table says

Ptr<DRWardrobe> WardrobeManager::DefaultPartSkin(int32_t characterId, int32_t part) const
{
    // Takes the first match in the table, and gives null if the character has no default for this
    // part.
    return Parts().First([&](const DRWardrobe& row) {
        return row.CharacterID == characterId && row.DefaultSkin != 0 && row.Part == part;
    });
}

// The mark is a pointer to a column of the row, so one loop serves both DefaultSkin and
// ShadowSkin. Any value but 0 counts as marked.
static std::vector<Ptr<DRWardrobe>> PartsOf(int32_t characterId, int32_t DRWardrobe::*mark)
{
    std::vector<Ptr<DRWardrobe>> parts;
    for (DRWardrobe* row : Parts().Rows()) {
        if (row->CharacterID == characterId && row->*mark != 0) parts.push_back(row);
    }
    return parts;
}

std::vector<Ptr<DRWardrobe>> WardrobeManager::DefaultSkin(int32_t characterId) const
{
    return PartsOf(characterId, &DRWardrobe::DefaultSkin);
}

std::vector<Ptr<DRWardrobe>> WardrobeManager::ShadowSkin(int32_t characterId) const
{
    return PartsOf(characterId, &DRWardrobe::ShadowSkin);
}

const std::vector<int32_t>* WardrobeManager::ExclusivePart(int32_t part)
{
    constexpr auto first = static_cast<int32_t>(WardrobePart::Dress),
                   last = static_cast<int32_t>(WardrobePart::DressBg);
    // Builds the index on the first call only: the exchange sets the flag and returns its old
    // value. Later calls just look up.
    if (!std::exchange(hasExclusivePartDict, true)) {
        for (DRWardrobe* row : Parts().Rows()) {
            auto& excluded = row->ExclusivePart;
            // The first entry decides for the whole row; the entries after it aren't checked
            // against the range.
            if (excluded.empty() || excluded.front() < first || excluded.front() > last) continue;
            // Turns the table around, from item to excluded parts into part to excluding items. If
            // row 70 excludes 3 and 4, both keys 3 and 4 list 70. SlotsAgainst relies on getting
            // item ids here, not parts.
            for (int32_t other : excluded) ExclusivePartDict[other].push_back(row->Id);
        }
    }
    return ExclusivePartDict.Find(part);
}

// --- Characters

// The parts that come with a character: all with the most stars, but for those that can't be bought.
static std::vector<int32_t> BestPartsOf(int32_t characterId)
{
    std::vector<int32_t> ids;
    for (DRWardrobe* row : Parts().Rows()) {
        bool isSold = row->PriceType != notSold;
        if (row->CharacterID == characterId && row->StarLevel == mostStars && isSold) ids.push_back(row->Id);
    }
    return ids;
}

void WardrobeManager::UnlockCharacters(int32_t id)
{
    constexpr int32_t alwaysThere = 2001;
    // Everything below runs only when the character is new to the list, which makes repeated calls
    // harmless.
    if (!AddOnce(Data().unlockCharactersList, id)) return;
    if (id != alwaysThere) {
        auto& news = WardrobeExperimentManager::Instance();
        // There is room for one pending character. When several are unlocked in a row, the last
        // one is presented.
        news.HasPendingCharacterUnlock = true;
        news.PendingUnlockCharacterId = id;
    }
    ProxyManager::userProxy()->ResetModel(id);
    // Saves in any case, and with it the longer list of characters from above.
    CharacterRedDot(id, true);
    AddCharaRedData(id);
    // Her parts are listed but not owned yet; they can be bought from then on.
    UnlockPart(BestPartsOf(id), UnlockPartState::None);
}

bool WardrobeManager::IsUnlockCharacters(int32_t id) const
{
    return Contains(Data().unlockCharactersList, id);
}

void WardrobeManager::CheckAddSkins()
{
    // Brings in parts that the table has gained since a character was unlocked; UnlockPart skips
    // those already listed. The loop runs over a copy, so it doesn't depend on the list while
    // UnlockPart notifies others.
    std::vector<int32_t> characters = Data().unlockCharactersList;
    for (int32_t id : characters) UnlockPart(BestPartsOf(id), UnlockPartState::None);
}

Ptr<DRCharacters> WardrobeManager::GetCurrentDRCharacter() const
{
    return GameEntry::DataTable()->Get<DRCharacters>().Find(ShowCharcterId);
}

// --- Purchases

void WardrobeManager::PurchaseSkin(const DRWardrobe& data)
{
    int32_t& count = Data().skinBuyCount[std::to_string(data.CharacterID)];
    // The count goes up in any case, as it stands first in the condition. The first purchase for a
    // character and any three-star part always call for a bubble; otherwise the draw has to fall
    // below 50.
    bool saysSomething = ++count == 1 || data.StarLevel == mostStars || Random::Range(0, 100) < 50;
    if (saysSomething) OnBubble();
    Save();
}

void WardrobeManager::OnBubble()
{
    auto row =
        curCharacter ? GameEntry::DataTable()->Get<DRCharactersBubble>().Find(curCharacter->characterID) : nullptr;
    // No character on show, or none with a row of sayings, means no bubble.
    if (!row) return;
    int32_t chance = Random::Range(0, row->BubbleRate1 + row->BubbleRate2 + row->BubbleRate3);
    // The rates are weights and needn't add up to 100. With 20, 30 and 50, a draw of 45 is past 20
    // but below 50, so the second text is taken.
    const std::string& key = chance < row->BubbleRate1                      ? row->BubbleString1
                             : chance < row->BubbleRate1 + row->BubbleRate2 ? row->BubbleString2
                                                                            : row->BubbleString3;
    UIExtension::OpenUIForm(UIFormType::TaskFeedBack,
                            TaskFeedbackData{GameEntry::Localization()->Get(key), row->Sprite, {}});
}

// --- The way in

static Routine OpenBehindDoors(int32_t characterId)
{
    // The dialog opens only behind shut doors, so the player doesn't see the scene change.
    co_await Until([] { return SceneTransition::Instance().AreDoorsShut(); });
    EventManager::Instance().NotifyEvent(Event::UpdateCatState, false);
    UIExtension::OpenUIForm(UIFormType::WardrobeDialog, characterId);
    // Waits until the form has finished opening; ending the transition earlier could reveal it
    // half built.
    co_await Until([] { return !UIExtension::IsOpening(UIFormType::WardrobeDialog); });
    SceneTransition::Instance().WardrobePerformTransitionFinish();
}

void WardrobeManager::OpenDialogAfterLoadAsset(int32_t characterId)
{
    SceneTransition& doors = SceneTransition::Instance();
    // Also keeps a second tap from starting another transition while one runs.
    if (doors.IsUnderWay()) return; // the player is in there already, or has gone elsewhere
    doors.WardrobePerformTransition(true, {});
    ReadAhead(UIFormType::WardrobeDialog);
    // The doors are closing by now, so each way out has to finish the transition, or the player
    // would stay behind them. This one serves both a missing row and a failed load.
    auto fail = [] {
        constexpr std::string_view didntWork = "30123";
        SceneTransition::Instance().WardrobePerformTransitionFinish();
        UIManager::Toast(GameEntry::Localization()->Get(didntWork));
    };
    // Runs only after the character's prefab has loaded. The routine belongs to CoroutineHelper
    // and still waits for the doors, since loading may be faster than they are.
    auto open = [characterId] { CoroutineHelper::Instance().StartRoutine(OpenBehindDoors(characterId)); };
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(characterId);
    if (!row) return fail();
    AssetUtility::LoadGameObjectAsync(row->PrefabPath, Bind(this, open), {}, Bind(this, fail));
}

} // namespace NerioGame

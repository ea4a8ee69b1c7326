/*
 * Builds the one mixed skin that the figure shows. `UpdateSkinByModel` copies an outfit into the
 * worn slots, `FindOverlays` collects what lies on top of her, and `UpdataSkins` merges body,
 * clothes, overlays and tools into a fresh skin and hands it to the skeleton. These steps share
 * the slots, `extraFaceSkins` and `needToRemoveFaceExtraSkin`, which must be up to date before
 * `UpdataSkins` runs; changing them alone draws nothing. The questions about what she wears read
 * the same slots, plus the list of carried-over clothes that the last mix left behind.
 */
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"

#include <algorithm>

#include "engine/animation/skeleton_content.h"
#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(MixAndMatchSkinBaseManager);

void MixAndMatchSkinBaseManager::Created()
{
    skeletonAnimation = Get<SkeletonRenderer>();
    ParticleManager = Get<HouseParticleManager>();
    FindPoints(Owner());
}

void MixAndMatchSkinBaseManager::Started()
{
    if (!skeletonAnimation) return;
    skeletonAnimation->ListenComplete(Bind(this, &MixAndMatchSkinBaseManager::SpineAnimationCompletion));
    skeletonAnimation->ListenEvent(Bind(this, &MixAndMatchSkinBaseManager::SpineEventHandle));
}

// Forgets the callbacks of her last change: those who waited for it are gone, too.
void MixAndMatchSkinBaseManager::OnSpawn(PrefabPoolManager& ppm)
{
    ActivatablePoolPrefabBase::OnSpawn(ppm);
    changing = nullptr;
    animationCompletion = {};
    PlayMakeUpCompletion = {};
    EndQueue();
    // Cleared before `UpdateRoleInfo`, whose mix reads `isPending`: if it were still set, the
    // types bared by her last change would keep carried-over clothes off her.
    isPending = isMeditating = false;
    UpdateRoleInfo();
}

// --- The outfit

MixAndMatchSkinBaseManager::Outfit MixAndMatchSkinBaseManager::Character()
{
    // Fetched once and then kept. `ResetLastSkins` drops it to ask the player's record again, and
    // `RedrawWithCharacterModel` puts another outfit in its place.
    if (!character) character = ProxyManager::userProxy()->GetCharacter(characterID);
    return character;
}

void MixAndMatchSkinBaseManager::UpdateSkinByModel(const CharacterModel& outfit, const Replace& replace)
{
    for (const SkinSlot& slot : SkinSlot::All()) {
        // A slot without a saved skin becomes an empty path. `replace` is called for those, too,
        // so it can also fill an empty slot.
        std::string saved = (outfit.*slot.saved).value_or("");
        this->*slot.worn = replace ? replace(saved) : saved;
    }
    dressChooseType = outfit.dressChooseType;
    dressDyeType = outfit.dressDyeType;
    dressFabricType = outfit.dressFabricType;
    needToRemoveFaceExtraSkin = outfit.needRemoveExtraSkinList;
}

void MixAndMatchSkinBaseManager::ResetLastSkins()
{
    character = nullptr;
    UpdateSkinByModel(*Character());
    UpdataSkins();
}

// Neither fetches the outfit again nor draws; the caller has to mix afterwards.
void MixAndMatchSkinBaseManager::ResetLastSkinsInner(const Replace& replace)
{
    UpdateSkinByModel(*Character(), replace);
}

void MixAndMatchSkinBaseManager::RedrawWithCharacterModel(Outfit model)
{
    character = std::move(model);
    UpdateSkinByModel(*Character());
    UpdataSkins();
}

void MixAndMatchSkinBaseManager::UpdateStorySkins(const Replace& replace, const Additional& additional,
                                                  Outfit characterModel, std::string baseSkin)
{
    // Comes first because it refills `extraFaceSkins`. Outside of a talk it also resets the slots,
    // which `UpdateSkinByModel` then overwrites.
    UpdateRoleInfo();
    if (characterModel) extraFaceSkins.clear(); // an outfit of the past is shown without today's snow
    UpdateSkinByModel(characterModel ? *characterModel : *Character(), replace);
    UpdataSkins({.additional = additional, .baseSkin = std::move(baseSkin)});
}

void MixAndMatchSkinBaseManager::UpdateRoleInfo(bool)
{
    // Without the table or the player's record, overlays and outfit stay as they are.
    if (!GameEntry::DataTable()->Get<DRCharacters>() || !ProxyManager::userProxy()) return;
    FindOverlays();
    // In a talk the slots are left alone, as `UpdateStorySkins` sets them right after this.
    if (!isStoryMode) ResetLastSkins();
}

const std::optional<DressUpChapterConfigModel>& MixAndMatchSkinBaseManager::Chapter() const
{
    auto& chapters = DressUpManager::Instance();
    return isStoryMode ? chapters.ChapterInTalks() : chapters.CurrentConfigModel;
}

// Whether this is the chapter's own character. A talk may show others, too, who don't share her mud and wet hair.
bool MixAndMatchSkinBaseManager::IsOf(const DressUpChapterConfigModel& chapter) const
{
    return chapter.characterID == characterID;
}

void MixAndMatchSkinBaseManager::FindOverlays()
{
    extraFaceSkins.clear();
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(characterID);
    // The list is already empty at this point, so a character with another wardrobe, or any
    // character during a replay, ends up without overlays.
    if (!row || row->Wardrobe != 0 || StoryDirectoryModel::Instance().ReplayChapterId != -1) return;

    const CharacterModel& current = *ProxyManager::userProxy()->GetCharacter(characterID);
    auto skins = GameEntry::DataTable()->Get<DRSkins>();
    if (auto& chapter = Chapter(); chapter && IsOf(*chapter)) {
        for (int32_t id : chapter->extraSkins) {
            if (auto skin = skins.Find(id)) extraFaceSkins.push_back(skin->SkinPath);
        }
        // The mask needs both the chapter's entry and `isInMasking` in the record. When either is
        // missing, `InFaceSkinPath` keeps its last value.
        if (auto mask = chapter->inFaceSkin > 0 ? skins.Find(chapter->inFaceSkin) : nullptr;
            mask && current.isInMasking)
            extraFaceSkins.push_back(InFaceSkinPath = mask->SkinPath);
    }
    // Added after those of the chapter, so they win where both draw the same part. They count even
    // when there is no chapter or it belongs to someone else.
    extraFaceSkins.insert(extraFaceSkins.end(), current.cacheEquipSkinList.begin(), current.cacheEquipSkinList.end());
}

// Takes off all that she wears. Nails stay, and so does the room.
void MixAndMatchSkinBaseManager::showDefaultSkin(bool fromFinishStage)
{
    for (const SkinSlot& slot : SkinSlot::All()) {
        if (slot.IsOnBody() && slot.worn != &WornSkins::nailSkin) (this->*slot.worn).clear();
    }
    // With this list empty, the chapter's overlays and first clothes that had been taken off can
    // show again.
    needToRemoveFaceExtraSkin.clear();
    // Removes by path what the record lists as equipped; the chapter's other overlays stay.
    for (auto& equipped : ProxyManager::userProxy()->Model().CurrentCharacter->cacheEquipSkinList)
        std::erase(extraFaceSkins, equipped);
    UpdataSkins({.fromFinishStage = fromFinishStage});
}

std::string MixAndMatchSkinBaseManager::CurrentDefaultSkin(bool putUpHand) const
{
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(characterID);
    // An empty result is no error: `UpdataSkins` then mixes without a body.
    return !row ? "" : putUpHand ? row->BasePutUpHandSkin : row->BaseEmptySkin;
}

// --- Questions

bool MixAndMatchSkinBaseManager::HasSkinPath(std::string_view skinPath) const
{
    // An open choice counts as worn, but only by the first of its skins.
    if (isPending && !TempSkinPathList.empty() && TempSkinPathList[0] == skinPath) return true;
    return std::ranges::any_of(SkinSlot::All(),
                               [&](auto& slot) { return slot.IsOnBody() && this->*slot.worn == skinPath; }) ||
           std::ranges::find(carriedOver, skinPath) != carriedOver.end();
}

bool MixAndMatchSkinBaseManager::HasSkinPath(int32_t sceneType, int32_t skinType) const
{
    auto* slot = SkinSlot::Find(sceneType, skinType);
    if (!slot || !slot->IsOnBody()) return false;
    // A dress answers for both of its halves: with `dressSkin` set and `clothSkin` empty, asking
    // for the top still gives true.
    return !(this->*slot->worn).empty() || (slot->IsHalfOfDress() && !dressSkin.empty());
}

// Each choice builds on those made before: a dress has the type, dye and fabric that she chose, or none of that yet.
std::optional<std::vector<Ptr<DRSkins>>> MixAndMatchSkinBaseManager::GetMixResultDressSkin(const DRTasks& task) const
{
    bool isVariant = task.Type == DressUpTypeChooseDressType || task.Type == DressUpTypeDyeDress ||
                     task.Type == DressUpTypeChooseFabric;
    // `SkinsArr` is read here as a range, its first id and its last, both included, so it needs
    // two entries.
    if (task.SceneType != ChangeSectionTypeDressUp || !isVariant || task.SkinsArr.size() < 2) return std::nullopt;

    const CharacterModel& current = *ProxyManager::userProxy()->Model().CurrentCharacter;
    const struct
    {
        int32_t task, DRSkins::*id;
        int32_t chosen;
    } choices[] = {
        {DressUpTypeChooseDressType, &DRSkins::AssistId1, current.dressChooseType},
        {DressUpTypeDyeDress, &DRSkins::AssistId2, current.dressDyeType},
        {DressUpTypeChooseFabric, &DRSkins::AssistId3, current.dressFabricType},
    };
    auto isOffered = [&](const DRSkins& skin) {
        if (skin.Id < task.SkinsArr[0] || skin.Id > task.SkinsArr[1]) return false;
        return std::ranges::all_of(choices, [&](auto& choice) {
            int32_t id = skin.*choice.id;
            // Example: for a dyeing task, with type 3 chosen and no fabric yet, a dress is offered
            // if `AssistId1` is 3, `AssistId2` is above 0 and `AssistId3` is -1. A row must hold
            // -1, not 0, for a choice that hasn't been made.
            return choice.task == task.Type ? id > 0 : id == (choice.chosen > 0 ? choice.chosen : -1);
        });
    };
    std::vector<Ptr<DRSkins>> offered;
    for (DRSkins* skin : GameEntry::DataTable()->Get<DRSkins>().Rows()) {
        if (isOffered(*skin)) offered.push_back(skin);
    }
    return offered;
}

void MixAndMatchSkinBaseManager::ReadAhead(std::string_view skinPath) const
{
    auto data = skeletonAnimation ? skeletonAnimation->Data() : nullptr;
    auto skin = data ? data->FindSkin(skinPath) : nullptr;
    if (!skin) return;
    for (auto& [slot, name] : skin->Keys()) {
        // Parts without a sprite have no picture to load.
        if (auto* part = skin->Find(slot, name); part->sprite) Assets::ReadAhead(part->sprite->name);
    }
}

void MixAndMatchSkinBaseManager::ReadAhead(const DressUpTaskItem& item) const
{
    for (auto& choice : item.Skins) {
        ReadAhead(choice->SkinPath);
        ReadAhead(choice->AnimationSkinPath);
    }
    for (auto& tool : {item.Task->AnimationSkinPath, item.Task->AnimationSkinPath2, item.Task->AnimationSkinPath3})
        ReadAhead(tool);
}

// --- Mixing: the lowest first, because a later skin wins where both draw something

void MixAndMatchSkinBaseManager::UpdataSkins(const Look& look)
{
    if (!skeletonAnimation || !skeletonAnimation->Data()) return;
    // Each mix starts from an empty skin, so whatever she took off disappears simply by not being
    // merged again.
    characterSkin = std::make_shared<Skin>("character-base");
    carriedOver.clear();

    // A given base skin also overrides `putUpHand`.
    std::string body = look.baseSkin.empty() ? CurrentDefaultSkin(look.putUpHand) : look.baseSkin;
    if (HasSkin(body)) AddSkin(body);

    auto characters = GameEntry::DataTable()->Get<DRCharacters>();
    auto row = characters.Find(characterID);
    // Without the table she is treated like a character of wardrobe 0. If the table is there but
    // lacks her row, neither branch runs and only body, slots and extras are mixed.
    if (!characters || (row && row->Wardrobe == 0)) {
        AddDefaultSkinType();
        AddOverlays(false);
        AddForceUnderTakeSkin(look.fromFinishStage);
        // This may change the slot itself, so it has to come before `AddSlots`; the substitute
        // then counts as worn, too.
        PutOnAnother(&WornSkins::dressSkin, "dress", "Dress");
        PutOnAnother(&WornSkins::clothSkin, "cloth", "Cloth");
    } else if (row && row->Wardrobe == 1) {
        FillFromWardrobe();
    }
    AddSlots();
    for (auto& tool : look.AnimationToolSkinPath) AddSkin(tool);
    for (auto& skin : look.additional()) AddSkin(skin, "UpdataSkins_AdditionalSkin_null_{0}");

    if (characterSkin->Keys().empty()) return; // a figure without skins stays as it was drawn
    // Merged last, so that it wins over the eye make-up from the slots.
    AddClosedEyes();
    skeletonAnimation->SetSkin(characterSkin);
    // Has to follow `SetSkin`: each slot goes back to its setup part, now looked up in the new
    // skin. Otherwise a slot could go on showing a part of the old one.
    skeletonAnimation->SetSlotsToSetup();
}

bool MixAndMatchSkinBaseManager::HasSkin(std::string_view skin) const
{
    // Needs a skeleton with data. `HasSkin` and `AddSkin` rely on the check at the top of
    // `UpdataSkins`.
    return !skin.empty() && skeletonAnimation->Data()->FindSkin(skin);
}

void MixAndMatchSkinBaseManager::AddSkin(std::string_view skin, std::string_view complaint)
{
    // An empty path just means an empty slot; an unknown one is logged and the mix goes on without
    // it.
    if (skin.empty()) return;
    if (auto found = skeletonAnimation->Data()->FindSkin(skin))
        characterSkin->Merge(*found);
    else
        Log::Error(complaint, skin);
}

// Whether she wears nothing in this slot. A dress also fills the slots of top and trousers, and these two fill that of
// the dress.
bool MixAndMatchSkinBaseManager::IsFree(int32_t section, int32_t type) const
{
    auto* slot = SkinSlot::Find(section, type);
    if (!slot) return true;
    // With only a top on, the slot of the dress is still free; it takes top and trousers together
    // to cover it.
    bool isCovered = slot->IsHalfOfDress()
                         ? !dressSkin.empty()
                         : slot->worn == &WornSkins::dressSkin && !clothSkin.empty() && !pantsSkin.empty();
    return (this->*slot->worn).empty() && !isCovered;
}

// Adds the clothes with which the chapter begins, where she wears nothing else.
void MixAndMatchSkinBaseManager::AddDefaultSkinType()
{
    auto replayed = DressUpManager::LoadReplayChapterConfig();
    // `chapter` may refer to the local `replayed`, which therefore has to live as long as it does.
    // A replayed chapter goes before the current one.
    auto& chapter = replayed ? replayed : Chapter();
    if (!chapter) return;
    for (int32_t id : chapter->defaultSkin) {
        auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(id);
        // `IsFree` looks at the slots, not at what this loop has added: two first skins for the
        // same slot are both merged, the later one on top.
        if (!skin || !HasSkin(skin->SkinPath) || !IsFree(skin->SceneType, skin->Type)) continue;
        bool isOff = std::ranges::find(needToRemoveFaceExtraSkin, skin->SkinPath) != needToRemoveFaceExtraSkin.end();
        if (!isOff) AddSkin(skin->SkinPath);
    }
}

// Called with `false` before the slots are merged and with `true` from `AddSlots`, right after the
// hair. Merged any earlier, wet hair would be covered by the hair she wears.
void MixAndMatchSkinBaseManager::AddOverlays(bool hair)
{
    for (auto& skin : extraFaceSkins) {
        bool isOff = std::ranges::find(needToRemoveFaceExtraSkin, skin) != needToRemoveFaceExtraSkin.end();
        if (!isOff && HasSkin(skin) && OutfitChange::IsHair(skin) == hair) AddSkin(skin);
    }
}

// What she wore at the end of an earlier chapter, until something covers it or she takes it off.
void MixAndMatchSkinBaseManager::AddForceUnderTakeSkin(bool fromFinishStage)
{
    constexpr int32_t lastDressed = 22; // characters after this one begin every chapter in their own clothes
    auto& chapter = Chapter();
    auto user = ProxyManager::userProxy();
    if (!chapter || !IsOf(*chapter) || !user) return;
    auto add = [&](int32_t section, const DressUpChapterConfigModel::ChapterOfSlot& slots, std::vector<int32_t> bare) {
        for (auto& [key, chapterId] : slots) {
            // The keys are slot types written as text: "3" with the value 5 asks for what she wore
            // in type 3 in chapter 5.
            int32_t type = std::atoi(key.c_str());
            std::string skin =
                user->GetSkinPath(characterID, section, type, user->GetCharacterModelInChapter(chapterId));
            if (!HasSkin(skin) || !IsFree(section, type) || std::ranges::find(bare, type) != bare.end()) continue;
            AddSkin(skin);
            // Her slots stay empty for these clothes, so this list is how `HasSkinPath` knows that
            // she has them on.
            carriedOver.push_back(skin);
        }
    };
    // `saved` is a copy, so an open choice never touches the record: saved {2} and chosen {5} give
    // {2, 5} while the choice is pending, and {2} again once it is dropped.
    auto bare = [&](std::vector<int32_t> saved, const std::vector<int32_t>& chosen) {
        if (isPending) saved.insert(saved.end(), chosen.begin(), chosen.end());
        return saved;
    };
    const CharacterModel& current = *user->GetCharacter(characterID);
    // At the finish stage the list of bared dress types is ignored, so clothes she had taken off
    // return. Make-up follows its list even then, and it is carried over for later characters,
    // too.
    if (characterID <= lastDressed)
        add(ChangeSectionTypeDressUp, chapter->DressUnderTakeType,
            fromFinishStage ? std::vector<int32_t>() : bare(current.needRemoveUnderTakeDressType, change.baresDress));
    add(ChangeSectionTypeMakeUp, chapter->MakeUpUnderTakeType,
        bare(current.needRemoveUnderTakeMakeUpType, change.baresMakeUp));
}

// Replaces a skin that this figure doesn't have by another one of its kind.
void MixAndMatchSkinBaseManager::PutOnAnother(Slot slot, std::string_view word, std::string_view capitalWord)
{
    std::string& worn = this->*slot;
    if (worn.empty() || HasSkin(worn)) return;
    Log::Error("skin {0} not found, auto change other {1}", worn, word);
    auto& skins = skeletonAnimation->Data()->Skins();
    // Takes the first match in the skeleton's order, with the word anywhere in the name. If there
    // is none, the slot keeps its path and `AddSlots` logs it once more.
    auto other = std::ranges::find_if(skins, [&](auto& skin) {
        return skin->Name().find(word) != std::string::npos || skin->Name().find(capitalWord) != std::string::npos;
    });
    if (other != skins.end()) worn = (*other)->Name();
}

void MixAndMatchSkinBaseManager::AddSlots()
{
    for (const SkinSlot& slot : SkinSlot::All()) {
        const std::string& skin = this->*slot.worn;
        if (slot.section == SkinSlot::none) continue;
        // A hat that the skeleton lacks is passed over without a log entry, unlike the skins of
        // other slots.
        if (slot.worn != &WornSkins::hatSkin) {
            AddSkin(skin);
        } else if (HasSkin(skin)) {
            AddSkin(skin);
            // For example, "hat/HB3" leads to "hat/back3". A path without "HB" comes back
            // unchanged, and the comparison keeps it from being merged twice.
            std::string back = engine::Replace(skin, "HB", "back"); // of a hat with a brim
            if (back != skin && HasSkin(back)) AddSkin(back);
        }
        if (slot.worn == &WornSkins::hairSkin) AddOverlays(true);
    }
}

void MixAndMatchSkinBaseManager::AddClosedEyes()
{
    constexpr std::string_view closed = "eyeShadow/eyecloseddefault";
    // Looked up only during a mix: a blink that begins later gets this skin with the next
    // `UpdataSkins`.
    std::string now = skeletonAnimation->Playing();
    if ((now == "wink" || now == "wink_eyeshadow") && HasSkin(closed)) AddSkin(closed);
}

} // namespace NerioGame

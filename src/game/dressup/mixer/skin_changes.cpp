/*
 * Turns a choice or a task into one OutfitChange, shows it on the figure and writes it to the
 * saved outfit. The members change and isPending are shared by all steps: while a change is
 * pending it is worn over the figure, and once it is confirmed the figure is drawn from the saved
 * outfit again. Single skins go through ChangeSkin, whole sets through MultiChangeSkin, and both
 * fill the change with AddToChange and AddChoice. ConfirmSkin saves what is pending and
 * CancelChange drops it. Wardrobe outfits are written straight to the saved outfit instead.
 */
#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/mixer/change_kind.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

// Trying on, buying and saving.
namespace NerioGame {

// Sets up the whole state of the change before anything is shown, because the routine, the hooks
// of the kind and ConfirmSkin read it from members. The routine is started last, after the change
// has been built and, for a bought skin, saved.
void MixAndMatchSkinBaseManager::ChangeSkin(int32_t sceneType, int32_t skinType, Skins skinPaths,
                                            Action<> animationComletion, Ptr<DRTasks> task,
                                            std::string_view animationSkinPath, bool isFromDebug, Ptr<DRSkins> skinData)
{
    EndChange(); // whoever waits for the last one still hears of its end
    const Kind& kind = Kind::Of(sceneType, skinType);
    TempSceneType = sceneType;
    TempSkinType = skinType;
    TempSkinPathList = std::move(skinPaths);
    TempTask = task;
    change = {};
    AddToChange(sceneType, skinType, TempSkinPathList);
    if (skinData) AddChoice(*skinData);
    // Must be set before ConfirmSkin below, which does nothing unless a change is pending.
    isPending = true;
    // A task without a skin row leaves nothing to choose, so its skin is saved at once. With a row
    // it is a choice and waits for ConfirmSkin.
    isBought = task && !skinData;

    animationCompletion = std::move(animationComletion);
    changing = &kind;
    endsElsewhere = isMeditating = false;
    careLook = {};
    play = isFromDebug ? Play() : TaskPlay(kind);
    auto camera = CameraManager::Instance();
    if (camera && kind.manner.view && task && task->TaskCameraPos != Vec3(0)) // the task says where the camera stands
        camera->ChangeViewPortType(*kind.manner.view, {}, task->TaskCameraPos);
    if (kind.manner.begins) (this->*kind.manner.begins)();
    if (isBought) ConfirmSkin(characterID);
    if (kind.way == Kind::Way::AtOnce) {
        // A bought skin is no longer pending here, so the figure is drawn from the saved outfit. A
        // choice is still pending and is worn over what she has on.
        ShowChange();
        UpdataSkins({.AnimationToolSkinPath = {std::string(animationSkinPath)}});
    }
    // She is inactive, so there is no animation.
    if (kind.way != Kind::Way::Own && !StartRoutine(PlayChange(), changeRoutine)) EndChange();
}

// Adds to the change and clears nothing, so it can be called once for each skin of a set. The
// rules of the kind name skins by their index in the list, and an index that is negative or past
// the end is passed over: with one skin given, a piece that asks for skin 1 puts nothing on.
void MixAndMatchSkinBaseManager::AddToChange(int32_t section, int32_t type, const Skins& skins)
{
    const Kind& kind = Kind::Of(section, type);
    const Kind::Result& result = kind.result;
    auto has = [&](int skin) { return skin >= 0 && skin < static_cast<int>(skins.size()); };
    auto takeOff = [&](const std::string& overlay) {
        // Only overlays that she has now are recorded as taken off.
        if (IsOverlay(overlay)) AddOnce(change.takesOff, overlay);
    };
    auto put = [&](Slot slot, int skin) {
        if (has(skin)) change.puts.push_back({slot, skins[skin]});
    };
    // The slot is looked up by section and type only when the kind changes at once and lists no
    // pieces itself. Otherwise the pieces say where each skin goes.
    bool isOwnSlot = kind.way == Kind::Way::AtOnce && result.wears.size() == 0;
    auto* own = isOwnSlot ? SkinSlot::Find(section, type) : nullptr;
    if (own) put(own->worn, 0);
    for (auto& piece : result.wears) put(piece.slot, piece.skin);
    // With the skins {""}, a kind with its own slot empties just that slot. A kind without one
    // empties the listed slots whatever the skins are.
    if (!own || (has(0) && !skins[0].empty())) { // taking something off (an empty skin) empties no other slots
        for (Slot slot : result.empties) change.puts.push_back({slot, ""});
    }
    if (result.takesOff == Kind::all) std::ranges::for_each(skins, takeOff);
    if (has(result.takesOff)) takeOff(skins[result.takesOff]);
    if (has(result.equips)) change.equips.push_back(skins[result.equips]);
    if (own && own->worn == &WornSkins::dressSkin) takeOff(ShoesUnderDress());

    constexpr int32_t lastDressed = 22; // characters with greater ids wear no clothes of earlier chapters
    // The limit is for clothes alone; make-up slots are bared for any character.
    if (characterID <= lastDressed) change.baresDress.insert(change.baresDress.end(), result.baresDress);
    change.baresMakeUp.insert(change.baresMakeUp.end(), result.baresMakeUp);
    // One skin of a set is enough to wash the face, whereas for the mask the last skin that has a
    // say decides.
    change.washesFace |= result.washesFace;
    if (result.masks) change.masks = result.masks;
}

// One chapter's dress has shoes of its own.
std::string MixAndMatchSkinBaseManager::ShoesUnderDress() const
{
    bool hasOwn = characterID == 9 && ProxyManager::userProxy()->Model().ChapterID == 46;
    return hasOwn ? "shoes/shoes1-01" : "";
}

// A choice can take other kinds of things off: a ball gown goes without beret and skates.
void MixAndMatchSkinBaseManager::TakeOffKinds(const std::vector<std::string_view>& kinds)
{
    // The kind is the part of the path before the first slash, so "shoes/shoes1-01" is of the kind
    // "shoes"; a path without a slash is compared whole. It looks at what the figure wears now,
    // not at what the change is about to put on.
    for (const SkinSlot& slot : SkinSlot::All()) {
        std::string_view worn = this->*slot.worn;
        if (!worn.empty() && Contains(kinds, worn.substr(0, worn.find('/')))) change.puts.push_back({slot.worn, ""});
    }
}

// Adds what a row of the skin table says beyond its slot: kinds that have to go, an overlay to
// take off and, for a dress in a task, the variant it stands for. RemoveSkinPath is read in two
// ways, as kinds separated by spaces and as the path of one overlay.
void MixAndMatchSkinBaseManager::AddChoice(const DRSkins& row)
{
    TakeOffKinds(Split(row.RemoveSkinPath, ' '));
    if (row.SceneType != ChangeSectionTypeDressUp) return;
    if (IsOverlay(row.RemoveSkinPath)) AddOnce(change.takesOff, row.RemoveSkinPath);
    if (row.Type != DressUpTypeDress || !TempTask) return;

    const struct
    {
        int32_t task, id, DressChoices::*choice;
    } choices[] = {
        {DressUpTypeChooseDressType, row.AssistId1, &DressChoices::dressChooseType},
        {DressUpTypeDyeDress, row.AssistId2, &DressChoices::dressDyeType},
        {DressUpTypeChooseFabric, row.AssistId3, &DressChoices::dressFabricType},
    };
    for (auto& [task, id, choice] : choices) {
        if (TempTask->Type != task || id <= 0) continue;
        // Starts from the variants chosen so far, so that only one of them changes. In a dyeing
        // task, a row whose AssistId2 is 3 sets dressDyeType to 3 and keeps the type and the
        // fabric.
        change.choices = *this;
        (*change.choices).*choice = id;
    }
}

// Goes by the list of overlays on the figure, not by the form of the path, so the answer for the
// same skin changes as overlays come and go.
bool MixAndMatchSkinBaseManager::IsOverlay(const std::string& skin) const
{
    return std::ranges::find(extraFaceSkins, skin) != extraFaceSkins.end();
}

// --- Choices

// Each choice is tried on over the saved outfit. Otherwise parts of the last choice would stay on her without being
// saved.
void MixAndMatchSkinBaseManager::BeginChoice()
{
    // The running change and the queue are ended first, so that neither goes on over the figure
    // that is drawn anew below.
    EndChange();
    EndQueue();
    FindOverlays();
    UpdateSkinByModel(*Character());
}

void MixAndMatchSkinBaseManager::SingleChangeSkin(Ptr<DRSkins> skinData, Ptr<DRTasks> task)
{
    BeginChoice();
    // Handing over the row keeps the change pending until ConfirmSkin, even when there is a task.
    ChangeSkin(skinData->SceneType, skinData->Type, {skinData->SkinPath}, {}, task, {}, false, skinData);
    if (!IsNone(skinData->SkinAnimationName)) AnimationSkinModels.push_back(skinData);
}

// Tries on a whole set without ChangeSkin, so it fills the temporary members itself. Skins of the
// set that aren't in the table are left out, and TempSceneType and TempSkinType end up as those of
// the last one found.
void MixAndMatchSkinBaseManager::MultiChangeSkin(Ptr<DRSkins> skinlist, Ptr<DRTasks> task)
{
    if (!skinlist->IsMultiSkin) return;
    // Comes before BeginChoice, which draws the saved outfit and so shows her already undressed.
    if (task) UndressFor(*task);
    BeginChoice();
    TempTask = task;
    TempSkinPathList.clear();
    change = {};
    isBought = false;
    for (int32_t id : skinlist->MultiSkins) {
        auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(id);
        if (!skin) continue;
        TempSceneType = skin->SceneType;
        TempSkinType = skin->Type;
        TempSkinPathList.push_back(skin->SkinPath);
        // An overlay in a set stands for one to take off, so it goes into no slot.
        if (IsOverlay(skin->SkinPath)) {
            AddOnce(change.takesOff, skin->SkinPath);
            continue;
        }
        AddToChange(skin->SceneType, skin->Type, {skin->SkinPath});
        AddChoice(*skin);
        if (!IsNone(skin->SkinAnimationName)) AnimationSkinModels.push_back(skin);
    }
    WearChange();
    // The puts have been worn by now and are replaced by a full list of her slots, empty ones
    // included. Saving the set therefore also clears what she no longer wears. Slots of the room,
    // and the one without a section, are left as they are saved.
    change.puts.clear();
    for (const SkinSlot& slot : SkinSlot::All()) { // all that she wears now belongs to the choice
        if (slot.IsOnBody() && slot.section != SkinSlot::none) change.puts.push_back({slot.worn, this->*slot.worn});
    }
    isPending = true;
    UpdataSkins();
}

// A task may begin with nothing on, or without make-up.
void MixAndMatchSkinBaseManager::UndressFor(const DRTasks& task)
{
    // Works on the saved outfit, not on the pending change, so it lasts even if the choice that
    // follows is cancelled. Other tasks return early and neither redraw her nor report progress.
    auto user = ProxyManager::userProxy();
    if (task.SceneType != ChangeSectionTypeDressUp && task.Type == MakeUpTypeRemoveMakeUp) {
        OutfitChange{.washesFace = true}.WriteTo(*user->GetCharacter(characterID));
        user->Save();
        if (auto around = ParticlesManager::Instance()) around->PlayDressEndPartParticle(HeadParticleTransform);
    } else if (task.SceneType == ChangeSectionTypeDressUp && task.Type == DressUpTypeRemoveSuite) {
        user->ClearEquipmentSkinData(characterID);
    } else {
        return;
    }
    UpdateRoleInfo();
    EventManager::Instance().NotifyEvent(Constant::Event::UpdateHomeTaskProgress);
}

void MixAndMatchSkinBaseManager::CancelChange()
{
    // The choice was never written to the saved outfit, so it is enough to forget it and draw her
    // again.
    isPending = false;
    change = {};
    TempSkinPathList.clear();
    EndQueue();
    UpdateRoleInfo();
    Assets::ReleaseUnused();
}

// --- Wearing and saving

void MixAndMatchSkinBaseManager::WearChange()
{
    // The puts are applied in order and the last one for a slot wins: a skin followed by an empty
    // one leaves the slot bare.
    for (auto& [slot, skin] : change.puts) this->*slot = skin;
    for (auto& skin : change.takesOff) AddOnce(needToRemoveFaceExtraSkin, skin);
    // Comes after takesOff, so an overlay named in both lists stays on, as it does in
    // OutfitChange::WriteTo.
    for (auto& skin : change.equips) {
        AddOnce(extraFaceSkins, skin);
        RemoveFrom(needToRemoveFaceExtraSkin, skin);
    }
    if (change.choices) static_cast<DressChoices&>(*this) = *change.choices;
}

void MixAndMatchSkinBaseManager::ShowChange()
{
    // Only a pending change is laid over the figure. Otherwise the saved outfit is the truth, so
    // SaveChange has to come before this call.
    if (isPending) return WearChange();
    FindOverlays();
    UpdateSkinByModel(*Character());
}

void MixAndMatchSkinBaseManager::ConfirmSkin(int32_t outfit)
{
    // Clears the flag as it tests it, so a second call saves nothing. The change itself is kept,
    // as an animation may still have to show it.
    if (!std::exchange(isPending, false)) return;
    SaveChange(outfit);
    if (!isBought && !ShouldPlayMakeUpAnimation()) Assets::ReleaseUnused(); // the other choices
}

void MixAndMatchSkinBaseManager::SaveChange(int32_t outfit)
{
    auto user = ProxyManager::userProxy();
    change.WriteTo(*user->GetCharacter(outfit));
    // Just the first skin is recorded then, under the section and type last set.
    if (change.puts.empty() && !TempSkinPathList.empty()) // some kinds only change the player's record
        user->SetSkinPath(outfit, TempSceneType, TempSkinType, TempSkinPathList[0]);
    user->Save();
}

// Rebuilds the saved outfit from the wardrobe's list instead of from the change. The old skins are
// cleared first, so a slot that the list doesn't fill stays cleared. Skins are assigned directly,
// without being put aside as in WriteTo.
void MixAndMatchSkinBaseManager::ConfirmWardrobeSkin(int32_t outfit)
{
    auto user = ProxyManager::userProxy();
    auto skins = GameEntry::DataTable()->Get<DRSkins>();
    user->ClearSkinData(outfit);
    CharacterModel& saved = *user->GetCharacter(outfit);
    auto put = [&](int32_t section, int32_t type, const std::string& skin) {
        // A section and type without a slot are passed over.
        if (auto* slot = SkinSlot::Find(section, type)) saved.*slot->saved = skin;
    };
    for (int32_t id : WardrobeManager::Instance().GetChartacterSkinList(outfit)) {
        auto part = GameEntry::DataTable()->Get<DRWardrobe>().Find(id);
        auto skin = skins.Find(id);
        // The same id is looked up in both tables. A set is split into its members, each with the
        // path in its own row, while a single piece takes its path from the wardrobe row. If it
        // has no skin row, the section is the wardrobe type less one, so type 1 is saved under
        // section 0.
        if (skin && skin->IsMultiSkin) {
            for (int32_t member : skin->MultiSkins) {
                if (auto one = skins.Find(member)) put(one->SceneType, one->Type, one->SkinPath);
            }
        } else if (part) {
            put(skin ? skin->SceneType : part->Type - 1,
                skin ? skin->Type : DressUpManager::GetWardrobeTypeBySkinType(part->Part), part->SkinPathWardrobe);
        }
    }
    user->Save();
    isPending = false;
    ResetLastSkins();
}

// Gives characters of the wardrobe their default clothes where they wear nothing.
void MixAndMatchSkinBaseManager::FillFromWardrobe()
{
    auto isBare = [this](Slot slot) { return !HasSkin(this->*slot); };
    auto fill = [this](Slot slot, int32_t part) {
        auto own = WardrobeManager::Instance().DefaultPartSkin(characterID, part);
        // Without a usable default the slot stays as it was.
        if (own && HasSkin(own->SkinPathWardrobe)) this->*slot = own->SkinPathWardrobe;
    };
    constexpr int32_t dress = 101, top = 102, trousers = 103, shoes = 105, hair = 201;
    // The dress is settled first, because top and trousers are filled in only if there is none. A
    // dress slot that isn't empty but that HasSkin doesn't count gets no default dress, yet still
    // lets top and trousers be filled.
    if (dressSkin.empty()) fill(&WornSkins::dressSkin, dress);
    if (isBare(&WornSkins::dressSkin)) {
        if (isBare(&WornSkins::clothSkin)) fill(&WornSkins::clothSkin, top);
        if (isBare(&WornSkins::pantsSkin)) fill(&WornSkins::pantsSkin, trousers);
    }
    if (isBare(&WornSkins::hairSkin)) fill(&WornSkins::hairSkin, hair);
    if (isBare(&WornSkins::shoesSkin)) fill(&WornSkins::shoesSkin, shoes);
}

// --- Special tasks

void MixAndMatchSkinBaseManager::UnderTakeSpecialClickTask(const DRTasks& task)
{
    if (task.Type != SpecialClickTaskBag) return;
    // No task is passed on, so ChangeSkin leaves the bag pending and it has to be confirmed here.
    ChangeSkin(ChangeSectionTypeDressUp, DressUpTypeBag, {"Bag/Bag7-01"});
    ConfirmSkin(characterID);
}

// Puts on the clothes that were mended in the task's own dialog.
void MixAndMatchSkinBaseManager::AfterSpecialSpineAction(const DressUpTaskItem& item)
{
    bool mends = item.Task->SceneType == ChangeSectionTypeDressUp && item.Task->Type == DressUpTypeRepairHoles;
    // The top is the second skin and the trousers are the third, so fewer than three can't be
    // used.
    if (!mends || item.Skins.size() < 3) return;
    change = {
        .puts = {{&WornSkins::clothSkin, item.Skins[1]->SkinPath}, {&WornSkins::pantsSkin, item.Skins[2]->SkinPath}}};
    SaveChange(characterID);
    // Has to be cleared before ShowChange, which then draws her from the outfit just saved.
    isPending = false;
    ShowChange();
    resetWinkAnimation(true);
}

MixAndMatchSkinBaseManager::Outfit MixAndMatchSkinBaseManager::CombineHeraHangModel(const CharacterModel& Hera,
                                                                                    const CharacterModel& Hanger,
                                                                                    int32_t targetChapter)
{
    // Works on a copy of her outfit, so Hera itself isn't altered here. The dress goes because top
    // and trousers take its place. All five slots are copied even where the hanger has nothing: if
    // it holds no belt, hers is lost too.
    auto both = Hera.Clone();
    both->dressSkin = "";
    for (auto slot : {&CharacterModel::clothSkinPath, &CharacterModel::pantsSkinPath, &CharacterModel::featherSkin,
                      &CharacterModel::beltSkin, &CharacterModel::jewelrySkin})
        (*both).*slot = Hanger.*slot;
    auto user = ProxyManager::userProxy();
    user->AddCharacterInChapter(targetChapter, *both);
    // The player's record is given the same object that is returned, whereas the chapter is handed
    // the outfit by reference.
    user->SetCharacter(Hera.characID, both);
    return both;
}

} // namespace NerioGame

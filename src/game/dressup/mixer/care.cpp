/*
 * Carries a change on a figure from its animation and particles to the moment when the new skins
 * show and the caller is told. PlayChange starts what TaskPlay picked, animation events set off
 * particles or show the result early, and EndChange closes the change. Routines, particles, a
 * dryer or a dialog may all call EndChange, and `changing` is emptied by the first call so that
 * later ones do nothing. `once` names the animation being waited for, and `careLook` holds the
 * tools in use. Confirmed skins run through a queue with a completion of its own.
 */
#include <algorithm>
#include <array>

#include "engine/assets/assets.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/sound_extension.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/effects/dry_machine.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/minitasks/book_dinner_dialog_data.h"
#include "game/dressup/mixer/change_kind.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"

// The animations of a change: she is washed or brushed, and what is new appears.
namespace NerioGame {

// --- At rest she blinks

void MixAndMatchSkinBaseManager::Blink()
{
    // A running blink is left alone, so that winkCurrentFrame goes on counting with it instead of
    // starting from 0 in the middle.
    if (skeletonAnimation->Playing() == "wink") return;
    skeletonAnimation->Play("wink", true);
    winkCurrentFrame = 0;
}

bool MixAndMatchSkinBaseManager::IsEyeClose() const
{
    // Both ends are outside the span: for {14, 20} her eyes count as closed in frames 15 to 19,
    // and as open in 14 and 20.
    static constexpr std::array<std::pair<int, int>, 5> closed = {{{14, 20}, {47, 53}, {60, 66}, {70, 77}, {90, 97}}};
    return std::ranges::any_of(
        closed, [this](auto& span) { return winkCurrentFrame > span.first && winkCurrentFrame < span.second; });
}

// Callers that pass false either have steps left before the completion, as AfterWashFace has, or
// have already run or dropped it.
void MixAndMatchSkinBaseManager::resetWinkAnimation(bool invokeAminationCompletion)
{
    Blink();
    UpdataSkins();
    Assets::ReleaseUnused(); // tools, and what she wore before
    if (invokeAminationCompletion) RunCompletion();
}

void MixAndMatchSkinBaseManager::RunCompletion()
{
    // Taken out before it is called. A completion that begins another change can then set a new
    // one, which would be wiped if the clearing came afterwards.
    auto completed = std::exchange(animationCompletion, {});
    completed();
}

// --- One change

MixAndMatchSkinBaseManager::Play MixAndMatchSkinBaseManager::TaskPlay(const Kind& kind) const
{
    // An animation named by the kind goes before the task's and needs no task, as "wink_eyeshadow"
    // for eye shadow.
    if (!kind.manner.plays.empty()) return {.animation = std::string(kind.manner.plays)};
    // A change that isn't care borrows the task's animation only when it finishes a room. The null
    // test must stay in front, because FinishesRoom reads TempTask.
    if (!TempTask || (kind.way != Kind::Way::Care && !FinishesRoom())) return {};
    Play own{TempTask->AnimationName,
             {TempTask->AnimationSkinPath, TempTask->AnimationSkinPath2, TempTask->AnimationSkinPath3},
             kind.manner.raisesArm};
    if (TempSceneType == ChangeSectionTypeMakeUp && TempSkinType == MakeUpTypeDarkFacialMask)
        own.tools.push_back(MaskChosenBefore());
    return own;
}

bool MixAndMatchSkinBaseManager::FinishesRoom() const
{
    // Testing isBought first also keeps TempTask from being read while something is only tried on.
    return isBought && (TempTask->TaskType == TaskTypeRoomFinish || TempTask->TaskType == TaskTypeHangFinish);
}

// In one chapter the mask that she mixed herself stays under the dark one.
std::string MixAndMatchSkinBaseManager::MaskChosenBefore() const
{
    const UserModel& player = ProxyManager::userProxy()->Model();
    if (player.ChapterID != 77 || player.CurrentCharacter->characID != 14) return {};
    auto rows = GameEntry::DataTable()->Get<DRSpecialTaskSkin>().Rows();
    // The order of her chosen skins decides, not that of the table: the first one whose row has an
    // UndertakeSkin is taken, and the others are passed over.
    for (auto& chosen : player.CurrentCharacter->cacheSpecialSpineSkinList) {
        auto row = std::ranges::find(rows, chosen, &DRSpecialTaskSkin::SkinPath);
        if (row != rows.end() && !IsNone((*row)->UndertakeSkin)) return (*row)->UndertakeSkin;
    }
    return {};
}

bool MixAndMatchSkinBaseManager::Start(const Play& wanted)
{
    auto data = skeletonAnimation->Data();
    // Nothing has been touched yet when this fails, so PlayChange and PlayQueue can simply go on
    // without an animation.
    if (!data || !data->HasAnimation(wanted.animation)) return false;
    careLook = {.AnimationToolSkinPath = wanted.tools, .putUpHand = wanted.raisesArm};
    std::erase_if(careLook.AnimationToolSkinPath, [](auto& tool) { return IsNone(tool); });
    skeletonAnimation->ClearTracks();
    // The tools are put on before the animation starts, so they are there from its beginning. The
    // look is kept in careLook, because the "after" event has to put the same tools on again.
    if (!careLook.AnimationToolSkinPath.empty()) UpdataSkins(careLook);
    skeletonAnimation->Play(wanted.animation, false);
    once = wanted.animation;
    return true;
}

// Whether the animation that is to play once still does. Another one may have replaced it.
bool MixAndMatchSkinBaseManager::IsPlayingOnce() const
{
    return !once.empty() && skeletonAnimation->Playing() == once;
}

// Kinds with opensEyes hold the start back while the blink has her eyes shut: from frame 50 they
// wait until frame 53. The wait further down ends when the animation completes, and also when
// another one has replaced it, so a replaced animation doesn't leave the change open.
Routine MixAndMatchSkinBaseManager::PlayChange()
{
    while (changing->manner.opensEyes && IsEyeClose()) co_await EndOfFrame();
    // Without an animation a frame still passes, so that the end of the change comes after the
    // call that started it.
    if (Start(play))
        co_await Until([this] { return !IsPlayingOnce(); });
    else
        co_await NextFrame();
    // Particles or a dryer will call EndChange later in this case. Until then she only blinks.
    if (endsElsewhere)
        Blink();
    else
        EndChange();
}

// Ends a change that has no animation to wait for, one frame later rather than inside the method
// that begins it.
Routine MixAndMatchSkinBaseManager::EndSoon()
{
    co_await NextFrame();
    EndChange();
}

void MixAndMatchSkinBaseManager::EndChange()
{
    // Several parties may report the same end, and only the first finds a change here. This also
    // lets PlayMakeUpAnimation call the method without knowing whether one is open.
    auto* ended = std::exchange(changing, nullptr);
    if (!ended) return;
    // When a dialog or particles end the change, the routine may still be waiting and must not go
    // on by itself.
    StopRoutine(changeRoutine);
    once.clear();
    // The meditation animation goes on after its change has ended, so there is no return to
    // blinking here. MeditateAniamtionCompletion does that.
    if (isMeditating) return RunCompletion();
    if (!isBought && ended->way != Kind::Way::Care) { // it is only tried on
        Blink();
        return RunCompletion();
    }
    // Care gets here even if it isn't bought, while other kinds that are only tried on have
    // returned above.
    ShowChange();
    if (ended->sparkles) ended->sparkles(*this);
    if (FinishesRoom())
        FinishRoom();
    else
        resetWinkAnimation(true);
}

// Sparkles over the finished room, then opens the list of tasks again.
void MixAndMatchSkinBaseManager::FinishRoom()
{
    constexpr float greeting = 2.5f;
    // The caller's completion is dropped, since a finished room leads back to the tasks instead.
    animationCompletion = {};
    resetWinkAnimation(false);
    endTask();
    // A hang finish goes back at once, without the particles and the 2.5 seconds of greeting that
    // a room finish gets.
    if (TempTask->TaskType == TaskTypeHangFinish) return ShowTasksAgain();
    if (ParticleManager) ParticleManager->PlayEndParticle();
    CallLater(greeting, Bind(this, &MixAndMatchSkinBaseManager::ShowTasksAgain));
}

void MixAndMatchSkinBaseManager::ShowTasksAgain()
{
    if (!DressUpManager::Instance().CheckNeedSwitchTaskList(true, true)) showTasks();
}

// --- A confirmed choice, each of its skins with an animation of its own

void MixAndMatchSkinBaseManager::PlayMakeUpAnimation(Action<> CompletionHandle)
{
    // An empty queue changes nothing, and CompletionHandle is neither kept nor called.
    if (AnimationSkinModels.empty()) return;
    // An open change is closed first, because the queue uses the same `once` and the same
    // skeleton.
    EndChange();
    ConfirmSkin(characterID); // saved before the animations that will show it
    PlayMakeUpCompletion = std::move(CompletionHandle);
    // All new skins are hidden before the first animation, so that a later one can't be seen ahead
    // of its turn.
    for (auto& row : AnimationSkinModels) ShowQueued(*row, false);
    // If the routine can't start, EndQueue shows everything and still reports to the caller.
    if (!StartRoutine(PlayQueue(), queueRoutine)) EndQueue();
}

Routine MixAndMatchSkinBaseManager::PlayQueue()
{
    for (size_t i = 0; i < AnimationSkinModels.size(); ++i) {
        Ptr<DRSkins> row = AnimationSkinModels[i];
        // Shown before Start is tried, so a row without a playable animation just appears and the
        // loop goes straight on. With rows A, B and C where only B has none, B appears together
        // with the start of C.
        ShowQueued(*row, true);
        if (!Start({.animation = row->SkinAnimationName, .tools = {row->AnimationSkinPath}})) continue;
        co_await Until([this] { return !IsPlayingOnce(); });
        if (ParticleManager) ParticleManager->PlayEndParticle();
    }
    co_await NextFrame();
    ShowChange();
    if (auto sparkles = Kind::Of(TempSceneType, TempSkinType).sparkles) sparkles(*this);
    // Runs animationCompletion if it is set up to do so, before EndQueue passes on to the handler
    // given to PlayMakeUpAnimation.
    resetWinkAnimation(true);
    EndQueue();
}

void MixAndMatchSkinBaseManager::EndQueue()
{
    StopRoutine(queueRoutine);
    // Every row is shown again, whether or not its turn came, so no slot is left with alpha 0. The
    // queue is emptied before the handler runs, which may fill it anew.
    for (auto& row : std::exchange(AnimationSkinModels, {})) ShowQueued(*row, true);
    auto completed = std::exchange(PlayMakeUpCompletion, {});
    completed();
}

// Hides a new skin until its own animation begins, unless a tool brings it into sight.
void MixAndMatchSkinBaseManager::ShowQueued(const DRSkins& row, bool isShown)
{
    auto data = skeletonAnimation->Data();
    // A row with a tool skin yields no skin here and is left as it is, both when hiding and when
    // showing.
    auto skin = data && IsNone(row.AnimationSkinPath) ? data->FindSkin(row.SkinPath) : nullptr;
    if (!skin || skin->Keys().empty()) return;
    std::string slot = data->SlotName(skin->Keys()[0].slot);
    // Only the alpha of the slot changes. The skin stays on, so showing it again needs no
    // rebuilding of her look.
    skeletonAnimation->SetSlotColor(slot, skeletonAnimation->SlotColor(slot).WithAlpha(isShown ? 1 : 0));
}

// --- What her animations tell

void MixAndMatchSkinBaseManager::SpineAnimationCompletion(const SkeletonPlayer::Notice& notice)
{
    // The blink loops, so its frame count goes back to 0 after each round, which keeps IsEyeClose
    // in step. Clearing `once` is what lets PlayChange or PlayQueue go on. Any other animation
    // that ends on track 0 gives way to blinking, except in story mode and meditation.
    if (notice.animation == "wink")
        winkCurrentFrame = 0;
    else if (notice.animation == once)
        once.clear();
    else if (!isStoryMode && !isMeditating && notice.track == 0)
        Blink();
}

void MixAndMatchSkinBaseManager::SpineEventHandle(const SkeletonPlayer::Notice& notice)
{
    enum Does
    {
        Plays,
        Stops,
        Vanishes
    };
    using P = FigurePoints;
    // The rows hold pointers to members and not particle systems, so one constant table serves
    // every figure. Each pointer is resolved on this figure when an event arrives.
    static constexpr struct
    {
        std::string_view mark;
        Ref<ParticleSystem> FigurePoints::*particles;
        Does does = Plays;
    } marks[] = {
        {"spray", &P::SunBlockParticle},
        {"Freddie-task7-03SunblockStart", &P::SunBlockParticle},
        {"Rachel-Task7-01ApplySunscreenSprayStart", &P::SunBlockParticle},
        {"Rachel-Task7-01ApplySunscreenSprayEnd", &P::SunBlockParticle, Stops},
        {"Rachel-Task9-01ApplySunscreenSprayStart", &P::SunBlockParticle},
        {"Rachel-Task9-01ApplySunscreenSprayEnd", &P::SunBlockParticle, Stops},
        {"dyestart", &P::DyeParticle},
        {"dyeend", &P::DyeParticle, Vanishes},
        {"Task1-07DyeHairStart", &P::DyeParticle},
        {"Task1-07DyeHairEnd", &P::DyeParticle, Stops},
        {"Take05_DyeHairStart", &P::DyeHairParticle},
        {"Take05_DyeHairEnd", &P::DyeHairParticle, Stops},
        {"perfume", &P::PerfumeParticle},
        {"Freddie-task6-08PerfumeStart", &P::PerfumeParticle},
        {"Rachel-Task3-07ApplyMakeupFixerStart", &P::PerfumeParticle},
        {"Rachel-Task3-07ApplyMakeupFixerEnd", &P::PerfumeParticle, Stops},
        {"Task5-03SprayPerfumeStart", &P::PerfumeParticle},
        {"Task5-03SprayPerfumeEnd", &P::PerfumeParticle, Stops},
        {"Task5-01SprayPerfumeStart", &P::PerfumeParticle},
        {"Task5-01SprayPerfumeEnd", &P::PerfumeParticle, Stops},
        {"Task1-08SprayPerfumeStart", &P::PerfumeParticle},
        {"Task1-08SprayPerfumeEnd", &P::PerfumeParticle, Stops},
        {"Rachel-Task6-03WearPerfumeStart", &P::PerfumeParticle2},
        {"Rachel-Task6-03WearPerfumeEnd", &P::PerfumeParticle2, Stops},
        {"trim", &P::TrimParticle},
        {"body hair", &P::TrimParticle},
        {"task1-03start", &P::NoseHairParticle},
        {"daziz-task2-03BeardStart", &P::BeardTrimParticle},
        {"daziz-task2-03BeardEnd", &P::BeardTrimParticle, Stops},
        {"Freddie-task6-05WashStart", &P::washFaceParticle},
        {"Task3-01WashFaceStart", &P::washFaceParticle},
        {"Task3-01WashFaceEnd", &P::washFaceParticle, Stops},
        {"Task6-01WashFaceStart", &P::washFaceParticle},
        {"Task6-01WashFaceEnd", &P::washFaceParticle, Stops},
        {"Freddie-task6-04SprayStart", &P::hartsprayParticle},
        {"Task3-03IronDressStart", &P::IronParticle},
        {"Task3-03IronDressEnd", &P::IronParticle, Stops},
        {"Task1-02ApplyMoisturizingSprayStart", &P::SteamFaceParticle},
        {"Task1-02ApplyMoisturizingSprayEnd", &P::SteamFaceParticle, Stops},
        {"task1_FacialSpa10-5Start", &P::SteamFaceParticle},
        {"task1_FacialSpa10-5EEnd", &P::SteamFaceParticle, Stops},
    };
    for (auto& [mark, member, does] : marks) {
        auto particles = this->*member;
        // A figure that lacks the particle system ignores the mark.
        if (mark != notice.event || !particles) continue;
        if (does == Plays) return particles->Play();
        particles->Stop();
        // "dyeend" both stops and clears the dye, while "Task1-07DyeHairEnd" only stops it.
        if (does == Vanishes) particles->Clear();
    }
    bool isCare = notice.animation == once;
    // Shows the result while the animation is still running. ShowChange must come first, and
    // careLook then puts the tools back for the rest of it.
    if (notice.event == "after" && isCare) {
        ShowChange();
        UpdataSkins(careLook);
    }
    if (notice.event == "SwitchBody" && characterID == 1 && TempTask)
        UpdataSkins({.AnimationToolSkinPath = {TempTask->AnimationSkinPath}});
    auto around = ParticlesManager::Instance();
    // The callback of the particles takes over the end of the change, and endsElsewhere keeps
    // PlayChange from ending it sooner. With no change open there would be nothing to end, so the
    // event is then ignored.
    if (notice.event == "facestart" && changing && around && TempSkinType == MakeUpTypeWashFaceV3) {
        endsElsewhere = true;
        around->PlayWashAnimation(WashFaceParticleTransform, Bind(this, &MixAndMatchSkinBaseManager::EndChange));
    }
}

// --- How some kinds begin

void MixAndMatchSkinBaseManager::TakeMaskOff()
{
    std::erase(extraFaceSkins, InFaceSkinPath);
    UpdataSkins();
}

void MixAndMatchSkinBaseManager::TakeAcneOff()
{
    constexpr std::string_view acne = "task/task3-02acne";
    AddOnce(change.takesOff, acne);
    AddOnce(needToRemoveFaceExtraSkin, acne);
    UpdataSkins();
}

// Takes off her extra things. This also clears the list of what was washed off before, so the list is put back.
void MixAndMatchSkinBaseManager::TakeHerThings()
{
    auto user = ProxyManager::userProxy();
    // Must be a copy, as a reference would see the list after it has been cleared.
    auto takenOff = user->GetCharacter(characterID)->needRemoveExtraSkinList;
    user->ClearRachaelExtraSkin(characterID);
    user->SetNeedToRemoveSkin(characterID, std::move(takenOff));
}

void MixAndMatchSkinBaseManager::Meditate()
{
    // Set before anything plays, because both EndChange and SpineAnimationCompletion go by it to
    // leave the animation running.
    isMeditating = true;
    UpdataSkins({.baseSkin = TempSkinPathList.empty() ? "" : TempSkinPathList[0]});
    if (TempTask) skeletonAnimation->Play(TempTask->AnimationName, false);
    if (auto around = ParticlesManager::Instance()) around->PlayDressUpStartParticle();
    StartRoutine(EndSoon(), changeRoutine);
}

void MixAndMatchSkinBaseManager::MeditateAniamtionCompletion()
{
    constexpr int done = 2004;
    isMeditating = false;
    // The completion has already run in EndChange, so it isn't asked for again.
    resetWinkAnimation(false);
    if (auto around = ParticlesManager::Instance()) around->PlayDressUpEndParticle();
    SoundExtension::StopSound();
    SoundExtension::PlaySound(done);
}

// Adds the last feather of the task that goes with what she wears.
void MixAndMatchSkinBaseManager::AddFeather()
{
    if (!TempTask) return;
    // Drops the animation picked earlier. If no row fits, none of it is left to play.
    play = {};
    for (int32_t id : TempTask->SkinsArr) {
        auto row = GameEntry::DataTable()->Get<DRSkins>().Find(id);
        // Rows that build on a skin she doesn't wear are passed over. The loop doesn't stop at a
        // match, so if the first and the third row fit, the third one is used.
        if (!row || (!IsNone(row->RelySkinPath) && !HasSkinPath(row->RelySkinPath))) continue;
        change.puts = {{&WornSkins::featherSkin, row->SkinPath}};
        play = {.animation = row->SkinAnimationName, .tools = {row->AnimationSkinPath}};
    }
}

// The first of several skins shows her hair flying in the wind. Only one character has the wind; others get a dryer
// beside them.
void MixAndMatchSkinBaseManager::DryHair()
{
    constexpr int32_t windy = 1;
    // With two skins the first is worn only during the drying, and the second is the result. With
    // a single skin her hair stays as it is for now.
    if (TempSkinPathList.size() > 1) hairSkin = TempSkinPathList[0];
    UpdataSkins();
    if (characterID == windy) {
        // The wind is turned off again by BlingAfterWind when the change is done.
        if (auto around = ParticlesManager::Instance()) around->PlayBlowHairAniamtion(true);
        return;
    }
    auto dryer = TempTask ? PrefabPoolManager::Instance().Spawn(TempTask->DryMachinePrefabID) : nullptr;
    auto machine = dryer ? dryer->Get<DryMachine>() : nullptr;
    if (!machine) return;
    machine->Owner().SetPosition(TempTask->DryMachinePos);
    machine->ChangeSkinPath(TempTask->DryMachineSkinPath);
    machine->AnimationCompletion = Bind(this, &MixAndMatchSkinBaseManager::EndChange);
    // Set only once a dryer is there to call EndChange. Without one, PlayChange has to end the
    // change itself.
    endsElsewhere = true;
}

void MixAndMatchSkinBaseManager::WashFace()
{
    constexpr int32_t rosyCheeks = 2020; // a skin that the washing itself brings
    bool reddens = TempTask && std::ranges::find(TempTask->SkinsArr, rosyCheeks) != TempTask->SkinsArr.end();
    // Replaces the whole change and not just its puts, so what it would have taken off no longer
    // applies.
    if (reddens && !TempSkinPathList.empty()) change = {.puts = {{&WornSkins::blushSkin, TempSkinPathList[0]}}};
    if (auto around = ParticlesManager::Instance()) around->PlayWashAnimation(WashFaceParticleTransform);
    StartRoutine(AfterWashFace(), changeRoutine);
}

// The result shows after 3 seconds, the sparkles follow at 4, and the change ends at 4.5. The
// completion waits for that end, which is why the blink is reset with false.
Routine MixAndMatchSkinBaseManager::AfterWashFace()
{
    co_await Seconds(3);
    ShowChange();
    resetWinkAnimation(false);
    co_await Seconds(1);
    if (BlingParticle) BlingParticle->Play();
    if (DingParticle) DingParticle->Play();
    co_await Seconds(0.5);
    EndChange();
}

void MixAndMatchSkinBaseManager::WashHair()
{
    auto around = ParticlesManager::Instance();
    if (around && washHairPosition) around->PlayWashHairAnimation(washHairPosition->Position());
    // Started outside the test above, so the change ends after 4.5 seconds even when there is no
    // place for the particles.
    StartRoutine(AfterWashHair(), changeRoutine);
}

Routine MixAndMatchSkinBaseManager::AfterWashHair()
{
    co_await Seconds(4.5);
    EndChange();
}

void MixAndMatchSkinBaseManager::ShaveArm()
{
    // Two strokes, at once and after one second. The manager and the place are looked up when each
    // stroke falls due, as either may be missing by then.
    for (float stroke : {0.0f, 1.0f}) {
        CallLater(stroke, Bind(this, [this] {
                      auto around = ParticlesManager::Instance();
                      if (around && ArmPostion) around->PlayArmHairAnimation(ArmPostion->Position());
                  }));
    }
}

void MixAndMatchSkinBaseManager::ShaveLegs()
{
    int place = 0;
    for (float stroke : {0.5f, 1.15f, 2.2f, 3.1f, 4.1f, 4.8f, 6.0f, 6.5f}) {
        // The place is captured by value, since the counter moves on before any stroke is due: the
        // third stroke, at 2.2 seconds, uses child 2. A stroke without a matching child is
        // skipped.
        CallLater(stroke, Bind(this, [this, place] {
                      auto around = ParticlesManager::Instance();
                      auto at = LegPositions ? LegPositions->Child(place) : nullptr;
                      if (around && at) around->PlayLegHairAnimation(at->Position());
                  }));
        ++place;
    }
}

void MixAndMatchSkinBaseManager::Shower()
{
    // HairAfterShower stops this again when the change is done.
    if (ShowerParticle) ShowerParticle->Play();
}

void MixAndMatchSkinBaseManager::Steam()
{
    if (SteamFaceParticle) SteamFaceParticle->Play();
}

void MixAndMatchSkinBaseManager::BookDinner()
{
    BookDinnerDialogData data{.ConfirmBlock = Bind(this, &MixAndMatchSkinBaseManager::EndChange)};
    // If the dialog doesn't open, nobody can confirm it, so the change is ended here instead of
    // staying open.
    if (!UIExtension::OpenUIForm(UIFormType::BookDinnerDialog, data)) StartRoutine(EndSoon(), changeRoutine);
}

} // namespace NerioGame

#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/skeleton.h"
#include "engine/core/routine.h"
#include "game/dressup/chapters/dress_up_chapter_config_model.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/dressup/mixer/figure_points.h"
#include "game/dressup/mixer/outfit_change.h"
#include "game/dressup/mixer/worn_skins.h"
#include "game/dressup/prefab_pool.h"
#include "game/framework/hook.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/tween/house_particle_manager.h"

namespace NerioGame {

// Dresses the figure on its object. It mixes what she wears from the skins of her slots, lets her try on new ones, and
// plays the care of hair, skin and dress. What she owns stands in the player's record; what she tries on is saved there
// when the choice is confirmed.
class MixAndMatchSkinBaseManager : public ActivatablePoolPrefabBase,
                                   public WornSkins,
                                   public DressChoices,
                                   public FigurePoints
{
    FIELDS(MixAndMatchSkinBaseManager, ActivatablePoolPrefabBase, characterID)
public:
    using Outfit = std::shared_ptr<CharacterModel>;
    using Replace = Func<std::string, const std::string&>; // the skin that is shown for a saved one
    using Additional = Func<std::vector<std::string>>;     // skins on top of all
    using Skins = std::vector<std::string>;                // their paths

    int32_t characterID = 1; // the row of the character
    Ref<SkeletonRenderer> skeletonAnimation;
    std::shared_ptr<Skin> characterSkin;       // all that she wears, mixed into one skin
    Ref<HouseParticleManager> ParticleManager; // a room has one
    bool isStoryMode = false;                  // she stands in a talk, which says what she wears and does

    // --- What she wears

    struct Look
    {
        Skins AnimationToolSkinPath; // tools that the animation needs
        bool putUpHand = false;
        Additional additional;
        std::string baseSkin; // in place of her own body
        bool fromFinishStage = false;
    };
    void UpdataSkins(const Look& look);
    void UpdataSkins() { UpdataSkins(Look()); }

    Outfit Character(); // the saved outfit, or the one from `RedrawWithCharacterModel`
    void UpdateSkinByModel(const CharacterModel& character, const Replace& replace = {}); // `UpdataSkins` shows it
    void ResetLastSkins(); // puts on the saved outfit; an open choice can still be confirmed
    void ResetLastSkinsInner(const Replace& replace);
    void RedrawWithCharacterModel(Outfit model);
    void UpdateStorySkins(const Replace& replace, const Additional& additional, Outfit characterModel = {},
                          std::string baseSkin = {});
    void UpdateRoleInfo(bool fromReplay = false); // finds her overlays, such as mud or wet hair
    virtual void showDefaultSkin(bool fromFinishStage);
    virtual std::string CurrentDefaultSkin(bool putUpHand) const; // her body

    bool HasSkinPath(std::string_view skinPath) const;
    bool HasSkinPath(int32_t sceneType, int32_t skinType) const;
    bool HasDressUpTypeShirtSkin() const { return !clothSkin.empty(); }
    bool HasDressUpTypeTrousersSkin() const { return !pantsSkin.empty(); }
    // The dresses that a task of variants offers; without a value it offers its own skins.
    std::optional<std::vector<Ptr<DRSkins>>> GetMixResultDressSkin(const DRTasks& task) const;
    // Loads the pictures of what will soon be worn or offered
    void ReadAhead(std::string_view skinPath) const;
    void ReadAhead(const DressUpTaskItem& item) const;

    // --- Changes

    // With a `task` and without `skinData` this is what a bought task brings: it is saved at once and shown when its
    // animation comes to it. Otherwise she only tries it on. `animationComletion` comes exactly once, in a later frame,
    // when the whole change is over.
    void ChangeSkin(int32_t sceneType, int32_t skinType, Skins skinPaths, Action<> animationComletion = {},
                    Ptr<DRTasks> task = nullptr, std::string_view animationSkinPath = {}, bool isFromDebug = false,
                    Ptr<DRSkins> skinData = nullptr);
    // Tries on one of several choices, in place of the last one
    virtual void SingleChangeSkin(Ptr<DRSkins> skinData, Ptr<DRTasks> task = nullptr);
    virtual void MultiChangeSkin(Ptr<DRSkins> skinlist, Ptr<DRTasks> task = nullptr); // of several skins
    void ConfirmSkin(int32_t character);         // saves the open choice, if there is one
    void CancelChange();                         // drops the open choice and puts on the saved outfit
    void ConfirmWardrobeSkin(int32_t character); // saves what she wears in the wardrobe

    void UnderTakeSpecialClickTask(const DRTasks& task); // wears what a special task has left on her
    void AfterSpecialSpineAction(const DressUpTaskItem& item);
    static Outfit CombineHeraHangModel(const CharacterModel& Hera, const CharacterModel& Hanger, int32_t targetChapter);

    // --- Animations

    void resetWinkAnimation(bool invokeAminationCompletion); // back to rest, without tools
    // Confirms the choice and plays its animations, one after the other.
    bool ShouldPlayMakeUpAnimation() const { return !AnimationSkinModels.empty(); }
    void PlayMakeUpAnimation(Action<> CompletionHandle);
    void MeditateAniamtionCompletion(); // called by the page when the player has meditated enough

    // The home page fills these in: a task that furnishes the room is done, and the list of tasks shall open again.
    static inline constinit Hook<void()> endTask = [] {}, showTasks = [] {};

    void OnSpawn(PrefabPoolManager& ppm) override;

protected:
    void Created() override;
    void Started() override;

private:
    struct Kind;

    void Update() override { ++winkCurrentFrame; }

    // Mixing
    bool HasSkin(std::string_view skin) const;
    void AddSkin(std::string_view skin, std::string_view complaint = "skin {0} not found");
    bool IsFree(int32_t section, int32_t type) const; // she wears nothing there
    void AddDefaultSkinType();
    void AddOverlays(bool hair);
    void AddForceUnderTakeSkin(bool fromFinishStage);
    void AddSlots();
    void AddClosedEyes();
    void PutOnAnother(Slot slot, std::string_view word, std::string_view capitalWord);
    void FillFromWardrobe();
    const std::optional<DressUpChapterConfigModel>& Chapter() const; // the chapter whose outfit she wears
    bool IsOf(const DressUpChapterConfigModel& chapter) const;
    void FindOverlays();

    // Changing
    bool IsOverlay(const std::string& skin) const;
    void AddToChange(int32_t section, int32_t type, const Skins& skins);
    std::string ShoesUnderDress() const;
    void TakeOffKinds(const std::vector<std::string_view>& kinds);
    void AddChoice(const DRSkins& row);
    void BeginChoice();
    void WearChange();
    void ShowChange(); // she wears the bought or chosen things from now on
    void SaveChange(int32_t character);
    void UndressFor(const DRTasks& task);

    // Playing. A change ends exactly once: with its animation, after a time, or when a prop such as the hair-dryer has
    // finished.
    struct Play
    {
        std::string animation;
        Skins tools;
        bool raisesArm = false;
    };
    Play TaskPlay(const Kind& kind) const;
    bool Start(const Play& play); // false when she has no such animation
    bool IsPlayingOnce() const;
    void Blink();
    bool IsEyeClose() const;
    Routine PlayChange();
    Routine EndSoon();
    void EndChange();
    bool FinishesRoom() const;
    void FinishRoom();
    void ShowTasksAgain();
    void RunCompletion();
    Routine PlayQueue();
    void EndQueue();
    void ShowQueued(const DRSkins& row, bool isShown);
    void SpineAnimationCompletion(const SkeletonPlayer::Notice& notice);
    void SpineEventHandle(const SkeletonPlayer::Notice& notice);
    std::string MaskChosenBefore() const;

    // How some kinds begin
    void TakeMaskOff();
    void TakeAcneOff();
    void TakeHerThings();
    void WearAtOnce()
    {
        ShowChange();
        UpdataSkins();
    }
    void Meditate();
    void AddFeather();
    void DryHair();
    void WashFace();
    void WashHair();
    void ShaveArm();
    void ShaveLegs();
    void Shower();
    void Steam();
    void BookDinner();
    Routine AfterWashFace();
    Routine AfterWashHair();

    static constexpr std::string_view changeRoutine = "change", queueRoutine = "choices";

    Outfit character;
    Skins extraFaceSkins;            // overlays on her: mud, foam, wet hair
    Skins needToRemoveFaceExtraSkin; // overlays that were taken off
    std::string InFaceSkinPath;      // the chapter's mask
    Skins carriedOver;               // clothes of earlier chapters that still show

    // The last change, also after it was saved
    int32_t TempSceneType = 0, TempSkinType = 0;
    Skins TempSkinPathList;
    Ptr<DRTasks> TempTask;
    OutfitChange change;
    bool isPending = false; // there is a choice that isn't confirmed yet
    bool isBought = false;
    Action<> animationCompletion;

    const Kind* changing = nullptr; // until the change has ended
    Play play;                      // its animation
    std::string once;               // the animation that plays now, if it isn't a loop
    Look careLook;                  // how she is drawn during the change
    bool endsElsewhere = false;     // the change doesn't end with its animation
    bool isMeditating = false;      // until `MeditateAniamtionCompletion`

    std::vector<Ptr<DRSkins>> AnimationSkinModels; // choices that have an animation
    Action<> PlayMakeUpCompletion;
    int winkCurrentFrame = 0; // since she last began to blink
};

} // namespace NerioGame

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

// On a figure that can be dressed. It mixes what she wears from the skins of her slots, tries new ones on, and plays
// the care of hair, skin and dress. What she really has stands in the player's record: what is tried on lasts from its
// confirmation on.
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
    std::shared_ptr<Skin> characterSkin;       // as it was last mixed
    Ref<HouseParticleManager> ParticleManager; // a room has one
    bool isStoryMode = false;                  // the story says what she wears and does

    // --- What she wears

    struct Look
    {
        Skins AnimationToolSkinPath; // what an animation shows besides
        bool putUpHand = false;
        Additional additional;
        std::string baseSkin; // another body than her own
        bool fromFinishStage = false;
    };
    void UpdataSkins(const Look& look);
    void UpdataSkins() { UpdataSkins(Look()); }

    Outfit Character(); // the saved one, or the one that she was given
    void UpdateSkinByModel(const CharacterModel& character, const Replace& replace = {}); // draws nothing
    void ResetLastSkins(); // what is saved; a choice that wasn't confirmed yet still can be
    void ResetLastSkinsInner(const Replace& replace);
    void RedrawWithCharacterModel(Outfit model);
    void UpdateStorySkins(const Replace& replace, const Additional& additional, Outfit characterModel = {},
                          std::string baseSkin = {});
    void UpdateRoleInfo(bool fromReplay = false); // what lies on her, by chapter and record
    virtual void showDefaultSkin(bool fromFinishStage);
    virtual std::string CurrentDefaultSkin(bool putUpHand) const; // her body

    bool HasSkinPath(std::string_view skinPath) const;
    bool HasSkinPath(int32_t sceneType, int32_t skinType) const;
    bool HasDressUpTypeShirtSkin() const { return !clothSkin.empty(); }
    bool HasDressUpTypeTrousersSkin() const { return !pantsSkin.empty(); }
    // The dresses that a task of variants offers; without a value it offers its own skins.
    std::optional<std::vector<Ptr<DRSkins>>> GetMixResultDressSkin(const DRTasks& task) const;
    // When it is about to be worn or offered, so that nothing stops later
    void ReadAhead(std::string_view skinPath) const;
    void ReadAhead(const DressUpTaskItem& item) const;

    // --- Changes

    // With a task and without a row it is what the player bought: saved at once, seen when its time comes. Otherwise it
    // is tried on. `animationComletion` comes exactly once, in a later frame, when all is over.
    void ChangeSkin(int32_t sceneType, int32_t skinType, Skins skinPaths, Action<> animationComletion = {},
                    Ptr<DRTasks> task = nullptr, std::string_view animationSkinPath = {}, bool isFromDebug = false,
                    Ptr<DRSkins> skinData = nullptr);
    // A choice in place of the one before
    virtual void SingleChangeSkin(Ptr<DRSkins> skinData, Ptr<DRTasks> task = nullptr);
    virtual void MultiChangeSkin(Ptr<DRSkins> skinlist, Ptr<DRTasks> task = nullptr); // one of several skins
    void ConfirmSkin(int32_t character);         // saves the choice; nothing when there is none
    void CancelChange();                         // she wears what is saved, and the choice is forgotten
    void ConfirmWardrobeSkin(int32_t character); // saves what the wardrobe says

    void UnderTakeSpecialClickTask(const DRTasks& task); // what a special task brought
    void AfterSpecialSpineAction(const DressUpTaskItem& item);
    static Outfit CombineHeraHangModel(const CharacterModel& Hera, const CharacterModel& Hanger, int32_t targetChapter);

    // --- Animations

    void resetWinkAnimation(bool invokeAminationCompletion); // at rest, without tools
    // Confirms the choice and plays its animations, one after the other.
    bool ShouldPlayMakeUpAnimation() const { return !AnimationSkinModels.empty(); }
    void PlayMakeUpAnimation(Action<> CompletionHandle);
    void MeditateAniamtionCompletion(); // the page ends it

    // The room's task is done: whoever has the list of tasks notes it, and shows the list again a little later.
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
    const std::optional<DressUpChapterConfigModel>& Chapter() const; // whose clothes she has on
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
    void ShowChange(); // what was bought or chosen is worn from now on
    void SaveChange(int32_t character);
    void UndressFor(const DRTasks& task);

    // Playing. A change ends once: with its animation, after a time, or when a prop has done.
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
    void WearAtOnce() { ShowChange(), UpdataSkins(); }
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
    Skins extraFaceSkins;            // what lies on her
    Skins needToRemoveFaceExtraSkin; // of that, what was taken off
    std::string InFaceSkinPath;      // the chapter's mask
    Skins carriedOver;               // from earlier chapters, and seen still

    // The last change, also after it was saved
    int32_t TempSceneType = 0, TempSkinType = 0;
    Skins TempSkinPathList;
    Ptr<DRTasks> TempTask;
    OutfitChange change;
    bool isPending = false; // a choice that isn't confirmed
    bool isBought = false;
    Action<> animationCompletion;

    const Kind* changing = nullptr; // until the change has ended
    Play play;                      // its animation
    std::string once;               // what plays now, until it is over
    Look careLook;                  // as she is drawn meanwhile
    bool endsElsewhere = false;     // not with the animation
    bool isMeditating = false;      // until the page ends it

    std::vector<Ptr<DRSkins>> AnimationSkinModels; // choices that have an animation
    Action<> PlayMakeUpCompletion;
    int winkCurrentFrame = 0; // since she last began to blink
};

} // namespace NerioGame

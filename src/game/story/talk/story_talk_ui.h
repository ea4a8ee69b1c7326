#pragma once

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/audio/audio_source.h"
#include "engine/core/ordered_map.h"
#include "engine/ui/image.h"
#include "game/framework/listening.h"
#include "game/shop/shortage/simple_value_area_ui.h"
#include "game/story/model/story_part.h"
#include "game/story/pendants/story_pendant_ui.h"
#include "game/story/stage/story_undertake.h"
#include "game/story/talk/story_ui.h"
#include "game/story/talk/story_video_player.h"
#include "game/story/widgets/story_button_ui.h"
#include "game/story/widgets/story_character_ui.h"
#include "game/story/widgets/story_close_up_ui.h"
#include "game/story/widgets/story_dialog_ui.h"
#include "game/story/widgets/story_regional_look_ui.h"
#include "game/story/widgets/story_selection_result_ui.h"
#include "game/story/widgets/story_selection_ui.h"

namespace NerioGame {

// Plays the talks of a scene, one at a time: what stands in the foreground, what is said, choices, the button, and the
// pendants, which may outlive their talk. A tap, a timer or a choice may end a talk; only the first of them counts.
class StoryTalkUI : public StoryUI
{
    FIELDS(StoryTalkUI, StoryUI, characterUI, closeUpUIPrefab, dialogUI, buttonUI, selectionPrefab, costSelectionPrefab,
           regionalLookUI, videoPlayer, voicePlayer, selectionResultUI, selectionResultPos)
public:
    static constexpr float AUTO_PLAY_DELAY = 1; // s

    // `end` gets the place where the story goes on; without a talk in it the next one follows. Mind that `end` usually
    // calls `Show` again for that talk.
    void Show(Ptr<StoryTalk> talk, Ptr<StoryTalk> lastTalk, Ptr<StoryTalk> next, Ptr<StoryScene> sceneAfter,
              Action<const StorySceneAndTalk&> end, Action<> moveBackground);
    void Stop(); // freezes the screen; `end` won't come any more
    void MoveBackground(const StoryTalk& talk, Image& background, float sceneWidth);
    void ReadAhead(const StoryTalk& talk) const; // its choices, and the dialog box, which is away between talks

    Ptr<StoryTalk> CurrentTalk() const { return currentTalk; }
    void SetNextTalk(Ptr<StoryTalk> talk) { nextTalk = talk; }
    void AllIsSaid();      // from now on a tap ends the talk, or a timer if the story plays by itself
    void EndCurrentTalk(); // at once, whatever it still shows
    bool HasSelections() const { return !selectionUIs.empty(); }
    void HideAllSelections(); // removes the choices and ends the talk
    void RemovePendantUI(StoryPendantUI& pendant);

    void SetTestMode(bool isTest);
    void SetUndertakeTestData(const std::vector<UndertakeTestData>& data) { undertakeTestData = data; }
    void SetStoryUndertake(Ref<StoryUndertake> undertake) { storyUndertake = undertake; }

protected:
    void Created() override;
    void Destroyed() override;
    bool HandleOwnClick() override;

private:
    struct CloseUpEntry
    {
        Ptr<const StoryForeground> foreground; // the foreground that asked for it
        Ref<StoryCloseUpUI> view;
        int32_t liveTime = 0;
        int32_t order = 0; // 0: it comes to the front when its character speaks
    };

    // From the first step of a talk to its end
    void PlayVoice();
    Routine ShowForegroundDelay(Ptr<StoryTalk> lastTalk);
    void ShowForeground(Ptr<StoryTalk> lastTalk);
    Routine ShowDialogContentDelay(float delay);
    void ShowDialogContent(bool withShowingAnimation);
    void AfterDialogContentShowCompleted();
    void EndOnceRead();
    Routine EndAfter(float seconds);
    bool TakeLeave(); // true for the first caller, who then ends the talk
    void Leave();
    void Hide();
    void Report(Ptr<StoryTalk> next);
    StorySceneAndTalk MakeSceneAndTalk(Ptr<StoryTalk> talk) const;
    float GetSceneTransitionWait(Ptr<StoryTalk> next) const;
    void StartTrackedRoutine(Routine routine);
    void StopTrackedRoutines();
    void UpdateSkipButton() const;
    void OnInteractionModeChanged();
    void OnReplayTalk(const Ptr<StoryTalk>& talk);
    void OnSkipStory();

    // What stands in the foreground
    void ShowByCharacter(Ptr<StoryTalk> lastTalk);
    void HideByCharacter();
    Routine HideByCharacterCoroutine();
    void OnCharacterHidden();
    void ShowByCloseUp(Ptr<StoryTalk> lastTalk);
    void MakeCloseUp();
    void HideByCloseUp();
    Routine HideByCloseUpCoroutine(std::vector<int32_t> cleanUpIDList, bool hideDialog);
    static void HideCloseUp(Ref<StoryCloseUpUI> view);
    void ShowByPrefab(Ptr<StoryTalk> lastTalk);
    void HideByPrefab();
    void OnPrefabEnded();
    void ShowByVideo();
    Routine HideByVideo();
    void UpdateUndertake();

    // Choices, button, pendants
    void ShowSelections();
    Ref<StorySelectionUI> MakeSelection(StorySelection& selection, Ptr<Template> from, float y);
    void OnButton();
    void OnSelected(Ptr<StorySelection> selection, bool priced);
    Routine HideSelectionsRoutine();
    void DropSelections();
    Routine ShowButtonDelay();
    Routine ShowPendantDelay(Ptr<StoryPendant> pendant);
    void NotifyPendants(std::string_view notice, void (StoryPendantUI::*tell)(StoryTalk&));

    Ref<StoryCharacterUI> characterUI;
    Ptr<Template> closeUpUIPrefab;
    Ref<StoryDialogUI> dialogUI;
    Ref<StoryButtonUI> buttonUI;
    Ptr<Template> selectionPrefab, costSelectionPrefab;
    Ref<StoryRegionalLookUI> regionalLookUI;
    Ref<StoryVideoPlayer> videoPlayer;
    Ref<AudioSource> voicePlayer;
    Ref<StorySelectionResultUI> selectionResultUI;
    Ref<Rectangle> selectionResultPos;

    Ptr<StoryTalk> currentTalk, nextTalk;
    Ptr<StoryScene> nextScene;
    Action<const StorySceneAndTalk&> endAction; // empty once it was called
    Action<> moveBgAction;
    bool canEndTalk = false; // all is said and there is nothing to choose, so a tap or the timer may end it
    bool isLeft = false;     // the talk is ending
    Ref<Object> foregroundInstance;
    std::vector<Ref<StorySelectionUI>> selectionUIs;
    ValueArea money;                            // shown while one of the choices costs something
    OrderedMap<int32_t, CloseUpEntry> closeUps; // by character
    int videosShown = 0;
    std::vector<Ref<StoryPendantUI>> pendantUIs;
    std::vector<RoutineHandle> trackedRoutines; // they end with the talk
    Ref<StoryUndertake> storyUndertake;
    bool testMode = false;
    std::vector<UndertakeTestData> undertakeTestData;
    Listening listening;
};

} // namespace NerioGame

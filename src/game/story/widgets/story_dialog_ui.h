#pragma once

#include <string>

#include "engine/assets/picture_user.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"
#include "game/story/widgets/typewriter.h"

namespace NerioGame {

// The box in which somebody speaks or thinks, or the narrator tells. The text is typed; a tap completes it, then a hint
// says that the next one leads on. Choices hang from its lower edge.
class StoryDialogUI : public StoryUI, public PictureUser
{
    FIELDS(StoryDialogUI, StoryUI, bgRT, bgImg, bubble, characterName, nameBg, content, speakDialogSprite,
           thinkDialogSprite, narratorDialogSprite, nameBgSprite, SkipIconBtn, SkipTextBtn)
public:
    // `end` comes once, when the whole text is there.
    void ShowContent(const StoryDialog& contentText, const std::string& speaker, TalkPosition position,
                     bool withShowingAnimation, bool hasSelections, Action<> end);
    void HideContent(Action<> end = {});
    float TimeToRead() const;         // s, that the words still need
    void MakeRoomBelow(float height); // for what hangs from it: on short screens it moves up
    void WantPictures() const override;

protected:
    void Created() override;
    void SizeChanged() override;
    bool HandleOwnClick() override;

private:
    void DressFor(const StoryDialog& dialog, const std::string& speaker);
    void PutNameAt(TalkPosition position);
    void SetLines();
    float NeededHeight() const; // of the box, for its text
    void FitText();
    void ShowDialogContent();
    void OnTypingFinished();
    void ShowTapTips(bool show);
    void Forget();

    Ref<Object> bgRT; // all but the choices
    Ref<Image> bgImg;
    Ref<Image> bubble; // small ones, which lead from who thinks to the large one
    Ref<Text> characterName;
    Ref<Image> nameBg;
    Ref<Typewriter> content;
    Ptr<Sprite> speakDialogSprite, thinkDialogSprite, narratorDialogSprite, nameBgSprite;
    Ref<Object> SkipIconBtn, SkipTextBtn;

    Edges aroundContent; // as the template has it
    StoryDialog currentDialog;
    std::string shownText; // its words, set into lines
    bool hasSelections = false;
    bool hasText = false; // being typed, or all there
    bool isTyping = false;
    double typedSince = 0;
    Action<> pendingEndAction;
    Tween sequence;     // coming or going
    Tween tipsSequence; // the hint bobs
};

} // namespace NerioGame

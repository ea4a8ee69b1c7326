/*
 * Shows one dialog at a time in a box that changes its looks for speech, thought and narration.
 * ShowContent resets everything through Forget, dresses and places the box, lets it grow if asked
 * to, and ends in ShowDialogContent, which types the text. OnTypingFinished then brings up the
 * hint and calls the pending action. `hasText` says that the text's size counts, `isTyping` that a
 * tap can still complete it. HideContent starts with Forget as well, so a text cut short doesn't
 * report its end.
 */
#include "game/story/widgets/story_dialog_ui.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/tween/tweens.h"
#include "game/story/widgets/fades.h"
#include "game/story/widgets/screen_room.h"
#include "game/story/widgets/sentence_lines.h"
#include "game/ui/reading_time.h"

namespace NerioGame {

REGISTER_TYPE(StoryDialogUI);

namespace {

constexpr Vec2 initialSize{339, 220};
constexpr float middle = -11;          // where the box hangs, from the middle of the screen
constexpr float collapsedHeight = 100; // as it comes and goes
constexpr float aroundText = 98;       // of the height: name above, edge below
constexpr float roomForTapTips = 17;   // the same
constexpr float leastNameWidth = 52;
constexpr float nameBgDown = -26.5f;
constexpr float tipsLow = 30, tipsHigh = 35;

} // namespace

void StoryDialogUI::Created()
{
    // Taken once, before SetLines alters them: it widens these margins anew for each text, so
    // reading them later would add up.
    aroundContent = content->Rect()->Margins();
    Owner().SetActive(false);
}

void StoryDialogUI::ShowContent(const StoryDialog& contentText, const std::string& speaker, TalkPosition position,
                                bool withShowingAnimation, bool withSelections, Action<> end)
{
    Forget();
    currentDialog = contentText;
    hasSelections = withSelections;
    pendingEndAction = std::move(end);
    Owner().SetActive(true);
    ShowTapTips(false);

    // The last narrator may have stretched the box over the window. DressFor must come after these
    // lines, as it stretches the box again for the narrator.
    auto rect = Rect();
    rect->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    rect->SetPosition({0, contentText.positionVerticalOffset + middle});
    rect->SetSize(initialSize);
    content->ClearText();
    bool hasBox = contentText.type != DialogType::None;
    bgRT->SetActive(hasBox);
    // Without a box there is nothing to type, but the end is still reported. It goes through
    // `sequence`, so Forget can cancel it.
    if (!hasBox) return void(sequence = DelayedCall(this, 0, Bind(this, &StoryDialogUI::OnTypingFinished)));

    DressFor(contentText, speaker);
    PutNameAt(position);
    std::vector<Graphic*> box{bgImg.Get(), nameBg.Get(), bubble.Get(), characterName.Get()};
    // HideContent fades these parts to nothing; without this, a box that comes again with no
    // animation would stay unseen.
    for (Graphic* part : box) part->SetTint(Color::white);
    if (!withShowingAnimation) return ShowDialogContent();
    // NeededHeight measures the lines set here. While the box grows, both flags are still false,
    // so SizeChanged ignores the heights in between and a tap isn't taken.
    SetLines();
    rect->SetHeight(collapsedHeight);
    sequence = FadeIn(this, box, 0.3f, Ease::InOutCubic)
                   .Append(HeightTo(Owner(), NeededHeight(), 0.2f).Ease(Ease::InOutCubic))
                   .OnComplete(Bind(this, &StoryDialogUI::ShowDialogContent));
}

void StoryDialogUI::DressFor(const StoryDialog& dialog, const std::string& speaker)
{
    bool isNarrator = dialog.type == DialogType::Narrator, isThought = dialog.type == DialogType::Thinking;
    auto own = [&dialog](Ptr<Sprite> changed, Ptr<Sprite> usual) {
        return dialog.changeDialogBackground && changed ? changed : usual;
    };
    bgImg->SetSprite(own(dialog.dialogBackgroundSprite, isNarrator  ? narratorDialogSprite
                                                        : isThought ? thinkDialogSprite
                                                                    : speakDialogSprite));
    bubble->Owner().SetActive(isThought);
    nameBg->Owner().SetActive(!isNarrator);
    nameBg->SetSprite(own(dialog.dialogNameBgSprite, nameBgSprite));
    characterName->SetText(isNarrator ? "" : speaker);
    const char* style = isNarrator ? "told" : "said";
    content->TextBox()->SetStyle(style);
    content->TextBox()->SetTint(TextStyle::Named(style).color);
    if (!isNarrator) return;
    Rect()->SetAnchors({0, 0.5f}, {1, 0.5f});
    Rect()->SetSizeDelta({0, initialSize.y});
}

// The plate fits the name, at the end where the speaker stands.
void StoryDialogUI::PutNameAt(TalkPosition position)
{
    bool isLeft = position == TalkPosition::Left;
    Vec2 corner(isLeft ? 0 : 1, 1);
    bgImg->Owner().SetLocalScale({isLeft ? 1 : -1, 1, 1});
    auto plate = nameBg->Rect();
    plate->SetAnchors(corner, corner);
    plate->SetPivot(corner);
    plate->SetPosition({0, nameBgDown});
    characterName->Rect()->SetWidth(std::max(leastNameWidth, characterName->SizeOf(characterName->GetText()).x));
    Layout::Now(*plate);
}

void StoryDialogUI::SetLines()
{
    auto& box = *content->TextBox();
    auto rect = content->Rect();
    // Starts from the full width each time. If 280 is free and the lines need 240, 40 is spare:
    // the narrator's margins grow by 20 on each side, a speaker's right one by 40.
    rect->Stretch(aroundContent);
    float greatest = rect->Width();
    shownText = WithSentenceLines(currentDialog.LocalizationText(), box, greatest);
    float spare = greatest - EvenWidth(shownText, box, greatest);
    bool isCentred = currentDialog.type == DialogType::Narrator;
    Edges margins = aroundContent;
    margins.left += isCentred ? spare / 2 : 0;
    margins.right += isCentred ? spare / 2 : spare;
    rect->Stretch(margins);
}

float StoryDialogUI::NeededHeight() const
{
    // Text 60 high makes 60 + 98 + 17 = 175, or 158 with choices, where ShowTapTips shows no hint.
    auto box = content->TextBox();
    return box->SizeOf(shownText, box->Rect()->Width()).y + aroundText + (hasSelections ? 0 : roomForTapTips);
}

// The narrator's box is as wide as the window: with it, the lines change. If they aren't all there yet, they are typed
// anew.
void StoryDialogUI::SizeChanged()
{
    if (!std::exchange(hasText, false)) return;
    if (isTyping) return ShowDialogContent();
    FitText();
    // The end was reported when the text was complete, so this passes none.
    content->ShowText(shownText, {}, false);
}

// Sets `hasText` last, because a new height calls `SizeChanged`, too.
void StoryDialogUI::FitText()
{
    SetLines();
    Rect()->SetHeight(NeededHeight());
    hasText = true;
}

void StoryDialogUI::ShowDialogContent()
{
    FitText();
    isTyping = true;
    typedSince = Clock::Now();
    content->ShowText(shownText, Bind(this, &StoryDialogUI::OnTypingFinished), true);
}

void StoryDialogUI::OnTypingFinished()
{
    isTyping = false;
    ShowTapTips(true);
    // Emptied before the call, so the action can begin the next dialog without its own pending
    // action being lost.
    std::exchange(pendingEndAction, {})();
}

float StoryDialogUI::TimeToRead() const
{
    // Counted from the start of typing; below 0 once more time has passed, as 4 s of reading after
    // 5 s gives -1.
    return hasText ? ReadingTime(shownText) - static_cast<float>(Clock::Now() - typedSince) : 0;
}

bool StoryDialogUI::HandleOwnClick()
{
    if (!isTyping) return false;
    content->StopTextAnim();
    return true;
}

void StoryDialogUI::ShowTapTips(bool show)
{
    tipsSequence.Kill();
    bool isIcon = currentDialog.tapToContinueTipsType == TapToContinueTipsType::TapToContinueTipsTypeIcon;
    show = show && !hasSelections;
    SkipIconBtn->SetActive(show && isIcon);
    SkipTextBtn->SetActive(show && !isIcon);
    if (!show || !isIcon) return;
    auto rect = SkipIconBtn->Rect();
    // Back to the low end, since the bobbing may have been stopped anywhere in between.
    rect->SetPosition({rect->Position().x, tipsLow});
    tipsSequence = AnchorYTo(*SkipIconBtn, tipsHigh, 0.5f).Loops(-1, LoopKind::Yoyo);
}

void StoryDialogUI::HideContent(Action<> end)
{
    Forget();
    ShowTapTips(false);
    auto fade = [](Graphic& part, float seconds) { return FadeTo(part, 0, seconds).Ease(Ease::InOutCubic); };
    Sequence leaving(this);
    leaving.Insert(0, fade(*content->TextBox(), 0.3f))
        .Insert(0, fade(*nameBg, 0.2f))
        .Insert(0, fade(*characterName, 0.2f))
        .Insert(0, fade(*bubble, 0.2f))
        .Insert(0.1f, fade(*bgImg, 0.2f))
        .Insert(0.1f, HeightTo(Owner(), collapsedHeight, 0.3f))
        .Call(Bind(content.Get(), &Typewriter::ClearText))
        .Call(std::move(end));
    sequence = leaving;
}

void StoryDialogUI::WantPictures() const
{
    for (auto& picture : {speakDialogSprite, thinkDialogSprite, narratorDialogSprite, nameBgSprite})
        Assets::Load<Sprite>(picture->name);
}

void StoryDialogUI::MakeRoomBelow(float height)
{
    constexpr float aboveEdge = 28; // of the screen, where fingers and gestures begin
    // Takes the box's height as it is now, so the box must have finished growing. With y -11,
    // height 175 and 200 wanted below, the foot is at -11 - 175 - 200 - 28 = -414. A screen 800
    // high ends at -400, so the box moves up by 14, to 3.
    float y = Rect()->Position().y, foot = y - Rect()->Height() - height - aboveEdge;
    float missing = -ScreenRoom(*this).size.y / 2 - foot;
    if (missing > 0) sequence = AnchorYTo(Owner(), y + missing, 0.2f);
}

// Stops what is being shown or moved, without calling back.
void StoryDialogUI::Forget()
{
    hasText = isTyping = false;
    pendingEndAction = {};
    sequence.Kill();
    content->StandStill();
}

} // namespace NerioGame

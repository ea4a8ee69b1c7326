/*
 * Shows one chat message as a bubble with a text or a picture. Init fills it and settles its size,
 * UpdateText later swaps the text, and Show makes the row visible and starts the delayed status
 * hint if there is one. DressBubble and FitRow read TalkData, so Init has to run before the other
 * methods.
 */
#include "game/story/phone/story_msg_talk_ui.h"

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/story/phone/show_off_emoji.h"
#include "game/story/widgets/fades.h"

namespace NerioGame {

REGISTER_TYPE(StoryMsgTalkUI);

namespace {

const Color ownColor = FromBytes({235, 129, 161}), othersColor = FromBytes({231, 229, 231});
constexpr float hintHeight = 20;

} // namespace

void StoryMsgTalkUI::Init(StoryMessageTalk& talk)
{
    TalkData = &talk;
    if (Avatar) Avatar->SetSprite(talk.avatar);
    bool isPicture = static_cast<bool>(talk.image);
    ContentTxt->Owner().SetActive(!isPicture);
    ContentImg->Owner().SetActive(isPicture);
    if (isPicture)
        ContentImg->SetSprite(talk.image);
    else
        ShowChatText(ContentTxt, talk.LocalizationContent());
    // Measures only if the data brings no size, and writes the result back into the message. With
    // paddings of 20, a text of 100.3 by 18.2 gives 121 by 39. A picture uses the size from the
    // data.
    if (!isPicture && !talk.readHeightandWidth) {
        Vec2 size = glm::ceil(SizeFor(talk.LocalizationContent()));
        talk.contentWidth = size.x;
        talk.contentHeight = size.y;
    }
    DressBubble(Bubble::Usual);
    ContentRect->Rect()->SetSize({talk.contentWidth, talk.contentHeight});
    FitRow();
    if (HintIcon) HintIcon->Owner().SetActive(false);
    if (HintTxt) HintTxt->Owner().SetActive(false);
}

void StoryMsgTalkUI::DressBubble(Bubble bubble)
{
    bool isBought = bubble == Bubble::Bought;
    ContentRect->SetSprite(!TalkData->isSelf ? normalImg : isBought ? selectImg : bg_msg_self_white);
    // White leaves the sprite of a bought answer in its own colours.
    ContentRect->SetTint(!TalkData->isSelf ? othersColor : isBought ? Color::white : ownColor);
}

Vec2 StoryMsgTalkUI::SizeFor(const std::string& text) const
{
    return ContentTxt->SizeOf(ShowOffEmoji::GetPlaceHolderString(text), maxContentWidth) +
           Vec2(horizontalPadding, verticalPadding);
}

void StoryMsgTalkUI::UpdateText(const std::string& str, Bubble bubble)
{
    DressBubble(bubble);
    ShowChatText(ContentTxt, str);
    ContentRect->Rect()->SetSize(SizeFor(str));
    // The other side's row keeps the height from Init, so the short typing dots shrink the bubble
    // without moving the list.
    if (TalkData->isSelf) FitRow();
}

void StoryMsgTalkUI::FitRow()
{
    // Room for the hint is kept from the start, so the row doesn't grow when it appears: a bubble
    // 39 high makes a row of 59.
    Rect()->SetHeight(ContentRect->Rect()->Height() + (HasStatusHint() ? hintHeight : 0));
}

void StoryMsgTalkUI::Show()
{
    Owner().SetActive(true);
    FadeIn(this, Drawn(Owner()), 0.3f);
    if (HasStatusHint()) StartRoutine(StatusHintRoutine());
}

bool StoryMsgTalkUI::HasStatusHint() const
{
    return TalkData->isSelf && TalkData->status != MessageStatus::None && HintTxt && HintIcon;
}

Routine StoryMsgTalkUI::StatusHintRoutine()
{
    co_await Seconds(2);
    struct Hint
    {
        const char* text; // its key
        Ptr<Sprite> icon;
        Color color;
    };
    const Hint hints[] = {{"91502", nullptr, GrayTextColor},
                          {"91503", SendFailedSprite, GrayTextColor},
                          {"91504", NotDeliveredSprite, RedTextColor}};
    // The table has no row for None, hence the minus one, and its rows must follow the order of
    // MessageStatus. HasStatusHint has ruled out None before the routine starts.
    const Hint& hint = hints[static_cast<int>(TalkData->status) - 1];
    HintTxt->SetText(GameEntry::Localization()->Get(hint.text));
    HintTxt->SetTint(hint.color);
    HintTxt->Owner().SetActive(true);
    HintIcon->SetSprite(hint.icon);
    // The first hint has no icon, so the image is switched off.
    HintIcon->Owner().SetActive(static_cast<bool>(hint.icon));
    FadeIn(this, {HintTxt.Get(), HintIcon.Get()}, 0.2f);
}

} // namespace NerioGame

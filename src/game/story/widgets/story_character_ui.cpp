/*
 * Slides the speaker in from one side and out again. Show first fills in a figure or a picture,
 * because the place it moves to depends on the size that this sets. It keeps the starting height
 * in hiddenY, from which Hide finds the way back. Both movements go through Slide, which replaces
 * the one still running.
 */
#include "game/story/widgets/story_character_ui.h"

#include "engine/tween/tweens.h"
#include "game/story/widgets/screen_room.h"

namespace NerioGame {

REGISTER_TYPE(StoryCharacterUI);

namespace {

constexpr Vec2 figureSize{231, 280};
constexpr float besideScreen = 62.5f; // as far outside they begin
constexpr float besideEdge = 12;      // between the screen's edge and a picture

int SideOf(TalkPosition position)
{
    // Serves as the direction from the middle and as the x scale, where -1 mirrors. Whatever isn't
    // Left counts as right.
    return position == TalkPosition::Left ? -1 : 1;
}

} // namespace

void StoryCharacterUI::Created()
{
    group = Owner().GetOrAdd<CanvasGroup>();
    Owner().SetActive(false);
}

void StoryCharacterUI::Show(const StoryForeground& foreground, const std::optional<StoryDialog>& dialog,
                            TalkPosition position, Action<> end, bool withAnimation)
{
    // Must come first, as ShowPicture turns it off again when there is no picture.
    Owner().SetActive(true);
    if (foreground.useUndertake())
        ShowFigure(foreground);
    else
        ShowPicture(foreground.GetStatusSprite());
    // Without animation, place, scale, alpha and hiddenY stay as they are.
    if (!withAnimation) return;

    bool isOnPhone = foreground.characterSizeType == CharacterSizeType::PhoneCallSize;
    float size = isOnPhone ? 0.6f : 1;
    float up = dialog ? dialog->positionVerticalOffset : 0;
    float height = characterImage->Rect()->Height(), width = characterImage->Rect()->Width();
    // With a height of 280 and no offset this is 71 at full size and 71 - 56 = 15 at 0.6; the
    // lower edge is at -69 both times.
    float y = 71 - (1 - size) * height / 2 + up; // the lower edge stands as high in both sizes
    hiddenY = isOnPhone ? y : 40 - up;

    ScreenRoom room(*this);
    // Never more than the reference width: 1200 x 600 against 1000 x 600 gives 1200 / 1.2 = 1000,
    // but 900 x 600 gives 900 / 1 = 900.
    float visible = room.size.x / std::max(room.size.x / room.reference.x, room.size.y / room.reference.y);
    float inset = visible / 2 - size * width / 2 - besideEdge;
    if (foreground.useUndertake()) inset = isOnPhone ? 94 : 56;

    auto side = static_cast<float>(SideOf(position));
    Owner().SetLocalPosition({HiddenX(position), hiddenY, 0});
    Owner().SetLocalScale(Vec3(side, 1, 2) * (size / 2));
    group->SetAlpha(0);
    Slide({side * inset, y, 0}, Vec3(side, 1, 1) * size, 1, end);
}

void StoryCharacterUI::ShowFigure(const StoryForeground& foreground)
{
    bool hasBackground = foreground.changeUndertakeBackground && foreground.undertakeBackground;
    if (hasBackground) characterImage->SetSprite(foreground.undertakeBackground);
    characterImage->SetEnabled(hasBackground);
    characterImage->Rect()->SetSize(figureSize);
    Vec2 across = foreground.undertakeMaskHorizontal, along = foreground.undertakeMaskVertical;
    undertakeMaskRect->Stretch({.left = across.x, .top = -along.y, .right = -across.y, .bottom = along.x});
    undertakeObj->SetActive(true);
}

void StoryCharacterUI::ShowPicture(Ptr<Sprite> picture)
{
    undertakeObj->SetActive(false);
    // A figure without a background leaves the image disabled.
    characterImage->SetEnabled(true);
    characterImage->SetSprite(picture);
    if (picture)
        characterImage->SetNativeSize();
    else
        Owner().SetActive(false);
}

void StoryCharacterUI::Hide(TalkPosition position, Action<> end)
{
    auto side = static_cast<float>(SideOf(position));
    // Back to the half scale that Show starts from. With another position than in Show, it would
    // cross the screen and change its mirroring on the way.
    Slide({HiddenX(position), hiddenY, 0}, {side / 2, 0.5f, 1}, 0, Bind(this, [this, end] {
              // Off before `end`, so that an `end` which calls Show isn't undone.
              Owner().SetActive(false);
              end();
          }));
}

float StoryCharacterUI::HiddenX(TalkPosition position) const
{
    return static_cast<float>(SideOf(position)) * (ScreenRoom(*this).size.x / 2 + besideScreen);
}

// Only the dialog box hides where the body ends: without it, nobody is seen far from their place.
void StoryCharacterUI::Slide(Vec3 to, Vec3 scale, float alpha, Action<> end)
{
    // Halfway through, alpha is 0.125 in both directions: it rises late on the way in and falls
    // early on the way out.
    Ease atPlace = alpha > 0 ? Ease::InCubic : Ease::OutCubic;
    sequence.Kill();
    sequence = Sequence(this)
                   .Append(ScaleTo(Owner(), scale, StoryCharacter::CHARACTER_SHOW_TIME).Ease(Ease::InOutCubic))
                   .Join(LocalMoveTo(Owner(), to, StoryCharacter::CHARACTER_SHOW_TIME).Ease(Ease::InOutCubic))
                   .Join(FadeTo(*group, alpha, StoryCharacter::CHARACTER_SHOW_TIME).Ease(atPlace))
                   .OnComplete(end);
}

} // namespace NerioGame

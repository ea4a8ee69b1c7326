/*
 * Shows a close-up as a picture or a dressed figure, sized to the screen, and moves, scales or
 * fades it in and out. Show remembers the foreground, and sizing, entering and hiding read it
 * until OnHidden clears it; so Hide needs a Show before it.
 */
#include "game/story/widgets/story_close_up_ui.h"

#include <cmath>
#include <utility>

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/framework/common/common_utility.h"
#include "game/story/widgets/screen_room.h"

namespace NerioGame {

REGISTER_TYPE(StoryCloseUpUI);

void StoryCloseUpUI::Created()
{
    Owner().SetActive(false);
}

void StoryCloseUpUI::Show(const StoryForeground& shown, bool animation)
{
    foreground = &shown;
    Owner().SetActive(true);
    image->SetEnabled(!shown.useUndertake());
    mask->SetActive(shown.useUndertake());
    SizeChanged();
    // A fade out leaves the picture at 0.
    CommonUtility::SetAlpha(image, 1);
    Rect()->SetPosition(shown.closeUpOffset);
    if (animation) Enter();
}

// The higher the screen, the larger it is.
void StoryCloseUpUI::SizeChanged()
{
    // Before the first Show and after hiding there is nothing to size.
    if (!foreground) return;
    ScreenRoom room(*this);
    // The sign of closeUpWidth only says whether it is mirrored. On a screen 900 high, made for
    // 600, a width of -200 becomes 1.5 * 200 = 300.
    float scale = room.size.y / room.reference.y, width = scale * std::abs(foreground->closeUpWidth);
    if (foreground->useUndertake())
        ShowFigure(width);
    else
        ShowPicture(width, scale);
}

void StoryCloseUpUI::ShowFigure(float width)
{
    if (width == 0) return;
    if (foreground->closeUpWidth < 0) undertake->Owner().SetLocalScale({-1, 1, 1});
    auto texture = undertake->GetTexture();
    // 300 wide with a texture of 512 x 1024 gives a height of 600 and a mask of 150 x 450. Without
    // a texture it is a square.
    float height = texture ? width * texture->Size().y / texture->Size().x : width;
    mask->Rect()->SetSize({0.5f * width, 0.75f * height});
    undertake->Rect()->SetSize({width, height});
}

void StoryCloseUpUI::ShowPicture(float width, float scale)
{
    auto picture = foreground->closeUp;
    image->SetSprite(picture);
    if (!picture) return;
    if (foreground->closeUpWidth < 0) image->Owner().SetLocalScale({-1, 1, 1});
    // Width 0 stands for the picture's own size, times the screen's scale. Otherwise the
    // proportions are kept: 200 x 100 at width 300 becomes 300 x 150.
    image->Rect()->SetSize(picture->size * (width == 0 ? scale : width / picture->size.x));
}

Graphic& StoryCloseUpUI::Shown() const
{
    return foreground->useUndertake() ? static_cast<Graphic&>(*undertake) : *image;
}

void StoryCloseUpUI::Enter()
{
    float seconds =
        foreground->hasCustomEnterTime ? foreground->customCloseUpEnterTime : StoryCharacter::CLOSEUP_SHOW_TIME;
    float delay = foreground->closeUpEnterDelay;
    if (foreground->closeUpEnterType == CloseUpEnterType::FadeIn) {
        CommonUtility::SetAlpha(Shown(), 0);
        FadeTo(Shown(), 1, seconds).Delay(delay);
        return;
    }
    bool grows = foreground->closeUpEnterType == CloseUpEnterType::ScaleIn;
    // Set at once, not by the tween, so that it waits at its start during the delay.
    Rect()->SetPosition(foreground->closeUpStartOffset);
    AnchorPositionTo(Owner(), foreground->closeUpOffset, seconds)
        .Delay(delay)
        .Ease(grows ? Ease::Linear : Ease::InOutCubic);
    if (!grows) return;
    Owner().SetLocalScale({foreground->closeUpStartScale, foreground->closeUpStartScale, 1});
    ScaleTo(Owner(), 1, seconds).Delay(delay).Ease(Ease::Linear);
}

void StoryCloseUpUI::Hide(Action<> end)
{
    endAction = std::move(end);
    // Without an exit animation `end` runs before Hide returns.
    if (!foreground->closeUpExitAnim) return OnHidden();
    // Only what moved in goes back the way it came; what grew fades out, like what faded in.
    Tween leaving = foreground->closeUpEnterType == CloseUpEnterType::MoveIn
                        ? AnchorPositionTo(Owner(), foreground->closeUpStartOffset, StoryCharacter::CLOSEUP_HIDE_TIME)
                              .Ease(Ease::InOutCubic)
                        : FadeTo(Shown(), 0, StoryCharacter::CLOSEUP_HIDE_TIME);
    leaving.OnComplete(Bind(this, &StoryCloseUpUI::OnHidden));
}

void StoryCloseUpUI::OnHidden()
{
    // Cleared before `end` is called, which may already Show the next foreground.
    foreground = nullptr;
    image->SetSprite(Ptr<Sprite>());
    Owner().SetActive(false);
    std::exchange(endAction, {})();
}

void StoryCloseUpUI::SetOrder(int order)
{
    Get<Canvas>()->SetOrder(order);
}

} // namespace NerioGame

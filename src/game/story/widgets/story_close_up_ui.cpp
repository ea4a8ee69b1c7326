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
    if (heightScale < 0) {
        ScreenRoom room(*this);
        heightScale = room.size.y / room.reference.y;
    }
    bool isFigure = shown.useUndertake();
    image->SetEnabled(!isFigure);
    mask->SetActive(isFigure);
    float width = heightScale * std::abs(shown.closeUpWidth);
    if (isFigure)
        ShowFigure(width);
    else
        ShowPicture(width);

    CommonUtility::SetAlpha(image, 1);
    Rect()->SetPosition(shown.closeUpOffset);
    if (animation) Enter();
}

void StoryCloseUpUI::ShowFigure(float width)
{
    if (width == 0) return;
    if (foreground->closeUpWidth < 0) undertake->Owner().SetLocalScale({-1, 1, 1});
    auto texture = undertake->GetTexture();
    float height = texture ? width * texture->Size().y / texture->Size().x : width;
    mask->Rect()->SetSize({0.5f * width, 0.75f * height});
    undertake->Rect()->SetSize({width, height});
}

void StoryCloseUpUI::ShowPicture(float width)
{
    auto picture = foreground->closeUp;
    image->SetSprite(picture);
    if (!picture) return;
    if (foreground->closeUpWidth < 0) image->Owner().SetLocalScale({-1, 1, 1});
    image->Rect()->SetSize(picture->size * (width == 0 ? heightScale : width / picture->size.x));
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
    if (!foreground->closeUpExitAnim) return OnHidden();
    Tween leaving = foreground->closeUpEnterType == CloseUpEnterType::MoveIn
                        ? AnchorPositionTo(Owner(), foreground->closeUpStartOffset, StoryCharacter::CLOSEUP_HIDE_TIME)
                              .Ease(Ease::InOutCubic)
                        : FadeTo(Shown(), 0, StoryCharacter::CLOSEUP_HIDE_TIME);
    leaving.OnComplete(Bind(this, &StoryCloseUpUI::OnHidden));
}

void StoryCloseUpUI::OnHidden()
{
    image->SetSprite(Ptr<Sprite>());
    Rect()->SetSize({0, 0});
    Owner().SetActive(false);
    std::exchange(endAction, {})();
}

void StoryCloseUpUI::SetOrder(int order)
{
    Get<Canvas>()->SetOrder(order);
}

} // namespace NerioGame

#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Somebody or something quite near: a large picture, or the dressed figure behind a mask.
class StoryCloseUpUI : public StoryUI
{
    FIELDS(StoryCloseUpUI, StoryUI, image, mask, undertake)
public:
    void Show(const StoryForeground& foreground, bool animation);
    void Hide(Action<> end);
    void SetOrder(int order); // among the close-ups

protected:
    void Created() override;
    void SizeChanged() override; // of the window

private:
    void ShowFigure(float width);
    void ShowPicture(float width, float scale);
    void Enter();
    void OnHidden();
    Graphic& Shown() const;

    Ref<Image> image;
    Ref<Object> mask; // around the figure
    Ref<RawImage> undertake;

    Ptr<const StoryForeground> foreground;
    Action<> endAction;
};

} // namespace NerioGame

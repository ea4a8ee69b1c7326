#pragma once

#include <optional>

#include "engine/core/rectangle.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/story/model/story_talk.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Who speaks, above the dialog box: a picture, or a dressed figure behind a mask. They slide in from their side and
// grow meanwhile. Who stands left is mirrored.
class StoryCharacterUI : public StoryUI
{
    FIELDS(StoryCharacterUI, StoryUI, characterImage, undertakeObj, undertakeMaskRect)
public:
    // `end` comes after the animation, and never without one.
    void Show(const StoryForeground& foreground, const std::optional<StoryDialog>& dialog, TalkPosition position,
              Action<> end, bool withAnimation);
    void Hide(TalkPosition position, Action<> end);

protected:
    void Created() override;

private:
    void ShowFigure(const StoryForeground& foreground);
    void ShowPicture(Ptr<Sprite> picture);
    float HiddenX(TalkPosition position) const;
    void Slide(Vec3 to, Vec3 scale, float alpha, Action<> end);

    Ref<Image> characterImage;
    Ref<Object> undertakeObj;
    Ref<Rectangle> undertakeMaskRect;

    Ref<CanvasGroup> group;
    Tween sequence;
    float hiddenY = 0; // where the last one came from
};

} // namespace NerioGame

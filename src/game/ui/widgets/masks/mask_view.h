#pragma once

#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Darkens the screen around one element: a picture as large as the screen with a hole in it. The element's size counts
// in units of a screen of 1280 x 1920, whatever its canvas says; what lies in the world is seen by the "Main Camera".
class MaskView : public Component
{
    FIELDS(MaskView, Component, bgImg, placeHolder1)
    ACTIONS(Show, Close)
public:
    void ShowArea(Object& target, float dx, float dw, float dh);
    void ShowArea720(Object& target, float dx, float dw, float dh); // sizes count in units of a screen of 720 x 1440
    void ShowAreaForPlay(Object& target);
    void Show(); // around `placeHolder1`
    void ShowBlock(Vec3 world);
    void Close(bool closeSlow);
    Routine FadeOutRoutine();

    Ref<RawImage> bgImg;
    Ref<Object> placeHolder1;

private:
    void ShowAreaIn(Vec2 design, Object& target, float dx, Vec2 growth);
    void BuildHole(Vec2 centre, Vec2 size, float cornerRatio); // pixels
};

} // namespace NerioGame

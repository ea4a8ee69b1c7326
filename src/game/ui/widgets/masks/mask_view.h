#pragma once

#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "engine/ui/image.h"

namespace NerioGame {

// Darkens the screen around one element: a picture as large as the screen with a hole in it. The element's size counts
// in units of a screen of 1280 x 1920, whatever its canvas says; what lies in the world is seen by the "Main Camera".
class MaskView : public engine::Component
{
    FIELDS(MaskView, Component, bgImg, placeHolder1)
    ACTIONS(Show, Close)
public:
    void ShowArea(engine::Object& target, float dx, float dw, float dh);
    void ShowArea720(engine::Object& target, float dx, float dw, float dh); // of a screen of 720 x 1440
    void ShowAreaForPlay(engine::Object& target);
    void Show(); // around `placeHolder1`
    void ShowBlock(engine::Vec3 world);
    void Close(bool closeSlow);
    engine::Routine FadeOutRoutine();

    engine::Ref<engine::RawImage> bgImg;
    engine::Ref<engine::Object> placeHolder1;

private:
    void ShowAreaIn(engine::Vec2 design, engine::Object& target, float dx, engine::Vec2 growth);
    void BuildHole(engine::Vec2 centre, engine::Vec2 size, float cornerRatio); // pixels
};

} // namespace NerioGame

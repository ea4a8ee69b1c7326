#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/camera.h"
#include "engine/tween/tween.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {

enum class CameraViewPortType
{
    CameraViewPortTypeDressUp,
    CameraViewPortTypeMakeUp,
    CameraViewPortLegHair,
    CameraViewPortArmHair,
    CameraViewPortDryHair,
    CameraViewPortBracelet,
    CameraViewPortLipMask,
    CameraViewPorNoseHair,
    CameraViewPortRoom,
    CameraViewPorFaceCloseUp,
    CameraViewPorSunblock,
    CameraWardrobeViewType,
    CameraWardrobeViewDressUpType,
    CameraWardrobeViewMakeUpType
};

// Frames who is being dressed: the camera glides to a named view, and the background is scaled with it.
class CameraManager : public InScene<CameraManager>
{
    FIELDS(CameraManager, Component, MainCamera)
public:
    Ref<Camera> MainCamera;

    // A position other than 0 takes the place of the view's own. Without a background or a character nothing happens.
    void ChangeViewPortType(CameraViewPortType type, Action<> completed = {}, Vec3 position = {},
                            float duration = 0.3f);
    // At once when there is no duration. The move before it stops where it is.
    void ChangeViewPort(Vec3 position, float scale, float duration, Action<> completed = {});
    void ResetView(); // the figure as a whole
    CameraViewPortType GetCameraViewPortType() const { return currentViewPortType; }

private:
    Ref<Object> homeBgCanvas;
    CameraViewPortType currentViewPortType{};
    Tween moveSequence;
};

} // namespace NerioGame

/*
 * Moves the camera to frame a character and scales the background along with it.
 * `ChangeViewPortType` picks a position and a scale out of three sources, the caller, the
 * character's row and the table of views, and hands them to `ChangeViewPort`, which glides or
 * jumps there. `homeBgCanvas` is looked up in the first and used in the second, so a direct call
 * of `ChangeViewPort` scales the background found last, if there is one. A single tween handle
 * holds the running move.
 */
#include "game/dressup/camera_manager.h"

#include <algorithm>
#include <optional>

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(CameraManager);

namespace {

constexpr float fieldOfView = 60;
constexpr Vec3 wholeFigure{0, 0, -8.52f}, face{-0.2f, 2.22f, -4};

bool IsUnset(Vec3 position)
{
    // Compares the squared length, so anything within 0.00001 of the origin counts as no position.
    return glm::dot(position, position) < 1e-10f;
}

// How a view frames a character. These values are used where the character's own row has none.
struct View
{
    // Whose row is read: that of the player's character, or of the one the wardrobe has at the
    // moment.
    enum Whose
    {
        Players,
        Wardrobes
    };

    CameraViewPortType type;
    Whose whose = Players;
    // Points to a column of the character's row; null when the rows have none for this view.
    Vec3 DRCharacters::*ownPosition = nullptr;
    Vec3 position{1}; // none: the camera stays unless the caller has a position
    float DRCharacters::*ownScale = nullptr;
    float scale = 1;
    // Empty means that no event about the bubble is sent at all, which differs from false.
    std::optional<bool> showsCollectBubble = {};
};

using enum CameraViewPortType;
using Row = DRCharacters;

const View views[] = {
    {CameraViewPortTypeDressUp, View::Players, &Row::DressUpCamreraPos, wholeFigure, &Row::DressUpBgScale, 1, true},
    {CameraViewPortTypeMakeUp, View::Players, &Row::MakeUpCameraPos, face, &Row::MakeUpBgScale, 1, false},
    {.type = CameraViewPortLipMask, .position = Vec3(0), .scale = 1.5f},
    {.type = CameraViewPorNoseHair, .position = Vec3(0), .scale = 1.5f},
    {.type = CameraViewPorFaceCloseUp, .position = Vec3(0), .scale = 1.5f},
    {.type = CameraViewPorSunblock, .position = Vec3(0), .scale = 1.5f},
    {.type = CameraViewPortRoom, .position = Vec3(-0.25f, -0.85f, -17.6f)},
    {CameraWardrobeViewType, View::Wardrobes, &Row::WardrobeCamreraPos, Vec3(1), &Row::DressUpBgScale},
    {CameraWardrobeViewDressUpType, View::Wardrobes, &Row::DressUpCamreraPos, wholeFigure, &Row::DressUpBgScale},
    {CameraWardrobeViewMakeUpType, View::Wardrobes, &Row::MakeUpCameraPos, face, &Row::MakeUpBgScale},
};

View ViewOf(CameraViewPortType type)
{
    auto* found = std::ranges::find(views, type, &View::type);
    // A type without an entry gets the defaults of `View`, with no columns of its own.
    return found == std::end(views) ? View{type} : *found;
}

Ptr<DRCharacters> PlayersCharacter()
{
    auto player = ProxyManager::userProxy();
    return player ? player->GetCurrentDRCharacter() : nullptr;
}

} // namespace

void CameraManager::ChangeViewPortType(CameraViewPortType type, Action<> completed, Vec3 position, float duration)
{
    try {
        homeBgCanvas = Object::FindTagged("HomeBgCanvas");
        auto character = PlayersCharacter();
        // Leaves without calling `completed`, so a caller can't count on it to go on.
        if (!MainCamera || !homeBgCanvas || !character) return;
        MainCamera->fieldOfView = fieldOfView;
        // Set before the position is known, so the type changes even if the camera then stays.
        currentViewPortType = type;

        View view = ViewOf(type);
        // This may be null, unlike the player's character checked above; position and scale then
        // come from the table.
        if (view.whose == View::Wardrobes) character = WardrobeManager::Instance().GetCurrentDRCharacter();
        if (view.showsCollectBubble)
            EventManager::Instance().NotifyEvent(Constant::Event::RefreshTileCollectBubble, *view.showsCollectBubble);

        // The caller's position comes first, then the row's, then the table's. For
        // `CameraViewPortTypeMakeUp` with no position given and zeros in the row, the camera goes
        // to `face`.
        if (IsUnset(position) && character && view.ownPosition) position = (*character).*view.ownPosition;
        if (IsUnset(position)) position = view.position;
        // Nothing to move to, so the step counts as done at once. `CameraViewPortLipMask` has 0 in
        // the table and ends here unless the caller brings a position; with one, its scale of 1.5
        // is used.
        if (IsUnset(position) || type == CameraViewPortBracelet) return completed();
        float scale = character && view.ownScale ? (*character).*view.ownScale : view.scale;
        ChangeViewPort(position, scale, duration, completed);
    } catch (const std::exception& error) {
        Log::Error("ChangeViewPortType Error, Error Message: {0} , Error StackTrace : ", error.what());
    }
}

void CameraManager::ChangeViewPort(Vec3 position, float scale, float duration, Action<> completed)
{
    // Also before a jump, or the old move would go on pulling the camera away from its new place.
    moveSequence.Kill();
    Object& camera = MainCamera->Owner();
    if (duration > 0) {
        Sequence move(this);
        move.Append(MoveTo(camera, position, duration));
        // `Join` runs the scaling beside the glide instead of after it, so both end together.
        if (homeBgCanvas) move.Join(ScaleTo(*homeBgCanvas, scale, duration));
        moveSequence = move.OnComplete(std::move(completed));
        return;
    }
    camera.SetPosition(position);
    if (homeBgCanvas) homeBgCanvas->SetLocalScale(scale);
    completed();
}

void CameraManager::ResetView()
{
    // Takes the row's position as it is, without the table behind it, and leaves the current view
    // type unchanged.
    if (auto character = PlayersCharacter()) ChangeViewPort(character->DressUpCamreraPos, 1, 0.3f);
}

} // namespace NerioGame

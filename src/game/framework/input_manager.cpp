/*
 * Turns the pointer's state in each frame into presses, drags, flicks and double clicks. Update
 * picks one branch a frame; Press records time and place, and Hold and Release measure against
 * them through IsSlide.
 */
#include "game/framework/input_manager.h"

#include "engine/core/clock.h"
#include "engine/ui/events.h"

namespace NerioGame {

Vec3 InputManager::mousePosition()
{
    if (IsEnabled()) return Vec3(Input::Pointer(), 0);
    pressPosition = Vec2(0);
    return Vec3(0);
}

std::vector<Vec2> InputManager::touchs() const
{
    if (!IsEnabled() || !Input::IsDown()) return {};
    return {Input::Pointer()};
}

void InputManager::Update()
{
    if (Input::WentDown())
        Press();
    else if (Input::IsDown())
        Hold();
    else if (Input::WentUp())
        Release();
    else if (Input::WentDown(Key::Back))
        escapeClick.Tell();
}

void InputManager::LateUpdate()
{
    // Stored after Update, so that Hold in the next frame still sees this frame's position.
    lastPointerPosition = Input::Pointer();
}

void InputManager::Press()
{
    isDragging = false;
    if (IsDoubleClick())
        doubleClick.Tell();
    else if (!EventSystem::IsPointerOverInterface())
        mouseDown.Tell();
}

void InputManager::Hold()
{
    if (isDragging) {
        mouseDrag.Tell(Input::Pointer() - lastPointerPosition);
    } else if (IsSlide()) {
        // Only a quick move starts a drag, but once begun it lasts until the release, however
        // slow. The first movement is told in the next frame.
        isDragging = true;
        mouseDragStart.Tell();
    }
    mouseHover.Tell();
}

void InputManager::Release()
{
    isDragging = false;
    // IsSlide demands more than 50 pixels, so the vector to normalise is never zero.
    if (IsSlide()) mouseSlide.Tell(glm::normalize(SinceThePress()));
    mouseUp.Tell();
}

// To be called once for each press. A press that completes a double click doesn't begin another double click or a
// slide.
bool InputManager::IsDoubleClick()
{
    // Must come before the two assignments, as it measures from the previous press.
    bool isDouble =
        Clock::RealNow() - pressTime < DOUBLE_CLICK_TIME && glm::length(SinceThePress()) < DOUBLE_CLICK_DISTANCE;
    // Presses at 1.0 and 1.2 s in one place make a double click. A third at 1.4 s doesn't, because
    // 1.4 + 0.35 is beyond the limit.
    pressTime = isDouble ? longAgo : Clock::RealNow();
    pressPosition = Input::Pointer();
    return isDouble;
}

bool InputManager::IsSlide() const
{
    return Clock::RealNow() - pressTime < DOUBLE_CLICK_TIME && glm::length(SinceThePress()) > SLIDE_MIN_DISTANCE;
}

} // namespace NerioGame

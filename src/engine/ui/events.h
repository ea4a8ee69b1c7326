#pragma once

#include <optional>
#include <vector>

#include "engine/core/ref.h"
#include "engine/render/camera.h"

namespace engine {

struct FrameHook;

struct PointerHit
{
    Ref<Object> object;
    Vec3 world{0};
};

struct PointerEvent
{
    Vec2 position{0}; // pixels, origin lower left
    Vec2 pressPosition{0};
    Vec2 delta{0};
    int button = 0;
    Ref<Camera> camera; // through which the element is seen; none on a canvas without a camera
    PointerHit hit, pressHit;
    bool isDragging = false;
    int clicks = 1;  // presses in quick succession
    float wheel = 0; // lines
};

// A component implements the handlers of the events that it needs. An event goes to the nearest ancestor that
// implements it.
struct PointerEnterHandler
{
    virtual ~PointerEnterHandler() = default;
    virtual void OnPointerEnter(const PointerEvent&) = 0;
};
struct PointerExitHandler
{
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(const PointerEvent&) = 0;
};
struct PointerDownHandler
{
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(const PointerEvent&) = 0;
};
struct PointerUpHandler
{
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(const PointerEvent&) = 0;
};
struct PointerClickHandler
{
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};
struct DragReadyHandler
{
    virtual ~DragReadyHandler() = default;
    virtual void OnDragReady(const PointerEvent&) = 0; // at the press, before it is known whether a drag follows
};
struct DragBeginHandler
{
    virtual ~DragBeginHandler() = default;
    virtual void OnDragBegin(const PointerEvent&) = 0;
};
struct DragHandler
{
    virtual ~DragHandler() = default;
    virtual void OnDrag(const PointerEvent&) = 0;
};
struct DragEndHandler
{
    virtual ~DragEndHandler() = default;
    virtual void OnDragEnd(const PointerEvent&) = 0;
};
struct WheelHandler
{
    virtual ~WheelHandler() = default;
    virtual void OnWheel(const PointerEvent&) = 0;
};
struct SelectHandler
{
    virtual ~SelectHandler() = default;
    virtual void OnSelected() {}
    virtual void OnDeselected() {}
};

// Decides whether a touch hits an element. If the element, or any object above it, says no, the touch goes to what lies
// beneath.
struct HitFilter
{
    virtual ~HitFilter() = default;
    virtual bool TakesHit(Vec2 screen) const = 0;
};

// Sends the pointer's events to what it hits. The interface comes before the board's colliders.
class EventSystem
{
public:
    static Ref<Object> Selected();
    static void Select(Ref<Object> object); // a press on nothing selectable clears it
    static bool IsPointerOverInterface();
    static std::vector<PointerHit> HitsAt(Vec2 screen);          // interface first, each nearest first
    static std::vector<PointerHit> InterfaceHitsAt(Vec2 screen); // interface alone
    static void SetEnabled(bool enabled);                        // off: nobody gets any event
    static std::optional<Vec2> Click();                          // where the click was whose listeners are running now
    static constexpr float dragThreshold = 10;                   // units of a screen 812 high

    // Clicks this object alone, not its ancestors. True if one of its components takes clicks.
    static bool SendClick(Object& object, const PointerEvent& event);

private:
    static void RunFrame();
    static const FrameHook hook;
};

} // namespace engine

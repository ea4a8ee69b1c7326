/*
 * Turns the pointer's input into calls on handlers: enter and exit, press, drag, release, click,
 * wheel and selection. Once a frame it samples the input, lets go of presses whose end was missed,
 * finds the nearest hit, and takes it through hovering and then through the press of each button.
 * A press remembers from frame to frame which objects it concerns, in state that lasts for the
 * run. A press, click, drag or wheel event goes to the nearest object with a fitting handler, from
 * the one hit upwards.
 */
#include <algorithm>
#include <array>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/input.h"
#include "engine/core/per_run.h"
#include "engine/render/drawables.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/collider.h"
#include "engine/ui/events.h"
#include "engine/ui/running.h"

namespace engine {

const FrameHook EventSystem::hook(FrameStep::Input, &EventSystem::RunFrame);

namespace {

constexpr double quickClick = 0.3; // s between presses that count together

// From the press of a button to its release.
struct Press
{
    bool isHeld = false;
    Ref<Object> down, click, drag; // who gets press and release, the click, and the drag
    PointerEvent event;
    Ref<Object> lastClicked;
    // Long enough ago that even a press at time 0 isn't taken for a quick one.
    double lastTime = -quickClick;
};

struct State
{
    bool isEnabled = true;
    Ref<Object> selected;
    std::array<Press, Input::buttonCount> presses;
    std::optional<Vec2> click;
    std::vector<Ref<Object>> entered; // the innermost first
    std::vector<PointerHit> hits;
    Vec2 pointer{-1};
};
PerRun<State> state;

template<class Handler> using Hook = void (Handler::*)(const PointerEvent&);

template<class Handler> bool Send(Object& object, const PointerEvent& event, Hook<Handler> hook)
{
    bool heard = false;
    ForEachRunning<Handler>(object, [&](Handler& handler) {
        // Set before the call, so a handler counts as having heard the event however its call
        // ends.
        heard = true;
        Guarded("a pointer event", [&] { (handler.*hook)(event); });
    });
    return heard;
}

// The nearest object with such a handler: itself or one above.
template<class Handler> Ref<Object> Listener(Ref<Object> from)
{
    for (auto at = from; at; at = at->Parent()) {
        if (FindRunning<Handler>(*at)) return at;
    }
    return nullptr;
}

template<class Handler> void SendTo(const Ref<Object>& object, const PointerEvent& event, Hook<Handler> hook)
{
    if (object) Send(*object, event, hook);
}

void AddBoardHits(Vec2 screen, std::vector<PointerHit>& hits)
{
    auto cameras = Camera::All();
    // From the last camera to the first, so that the hits of the last one are at the front.
    for (size_t i = cameras.size(); i-- > 0;) {
        for (Collider2D* collider : Collider2D::HitsAt(screen, *cameras[i])) {
            Object& object = collider->Owner();
            hits.push_back({object, cameras[i]->ToWorldOnPlane(screen, object.Position().z)});
        }
    }
}

// Whether a screen that was hit isn't visible yet. Until it is, neither it nor what lies under it can be pressed.
bool IsComing(const PointerHit& hit)
{
    auto canvas = hit.object->GetAbove<Canvas>();
    while (canvas && !canvas->OverridesOrder() && !canvas->IsRoot()) canvas = canvas->Owner().GetAbove<Canvas>(false);
    return canvas && Drawables::Get().IsComing(*canvas);
}

PointerHit NearestHitAt(Vec2 screen)
{
    auto& hits = state->hits;
    hits.clear();
    Canvas::AddHits(screen, hits);
    // The board is asked only where no interface element was hit, so the interface shields what
    // lies behind it.
    if (hits.empty()) AddBoardHits(screen, hits);
    // A screen that is still coming gives no hit at all, instead of the next one in the list.
    return hits.empty() || IsComing(hits.front()) ? PointerHit() : hits.front();
}

Ref<Camera> CameraOf(const PointerHit& hit)
{
    if (!hit.object) return nullptr;
    auto canvas = hit.object->GetAbove<Canvas>();
    return canvas ? canvas->GetCamera() : Camera::Main();
}

void Hover(const PointerEvent& event)
{
    auto& entered = state->entered;
    Ref<Object> over = event.hit.object;
    // Leaves objects from the innermost outwards until one is left that also holds the new object.
    // From a button in panel A to one in panel B of the same screen, the first button and A are
    // left, the screen stays, and the second button and B are entered. With nothing under the
    // pointer, all are left.
    while (!entered.empty() && !(entered.front() && over && over->IsBelow(*entered.front()))) {
        Ref<Object> left = entered.front();
        // Taken off before the call, as a handler may empty the list by way of SetEnabled.
        entered.erase(entered.begin());
        SendTo(left, event, &PointerExitHandler::OnPointerExit);
    }
    Ref<Object> known = entered.empty() ? nullptr : entered.front();
    std::vector<Ref<Object>> fresh;
    for (auto at = over; at && at != known; at = at->Parent()) fresh.push_back(at);
    // The list is complete before a handler runs; the calls then go through the separate copy.
    entered.insert(entered.begin(), fresh.begin(), fresh.end());
    for (auto& object : fresh) SendTo(object, event, &PointerEnterHandler::OnPointerEnter);
}

void BeginPress(Press& press, const PointerEvent& now)
{
    Ref<Object> target = now.hit.object;
    // Kept aside, because the event is overwritten two lines on.
    int clicks = press.event.clicks;
    press.isHeld = true;
    press.event = now;
    press.event.pressPosition = now.position;
    press.event.pressHit = now.hit;
    // These may be three different objects: on a button in a scrolling list, the button can get
    // the click while the list gets the drag.
    press.click = Listener<PointerClickHandler>(target);
    press.drag = Listener<DragHandler>(target);
    press.down = Listener<PointerDownHandler>(target);

    // Measured from the press before, not from the first. Presses on one object at 0, 0.2 and 0.4
    // s count 1, 2 and 3; the next at 0.8 s counts 1 again.
    bool isQuick = press.click && press.click == press.lastClicked && Clock::RealNow() - press.lastTime < quickClick;
    press.event.clicks = isQuick ? clicks + 1 : 1;
    press.lastClicked = press.click;
    press.lastTime = Clock::RealNow();

    // A press on something that can't be selected passes null, which ends the selection.
    EventSystem::Select(Listener<SelectHandler>(target));
    SendTo(press.drag, press.event, &DragReadyHandler::OnDragReady);
    SendTo(press.down, press.event, &PointerDownHandler::OnPointerDown);
}

void Drag(Press& press)
{
    if (!press.drag) return;
    if (!press.event.isDragging) {
        // The threshold is meant for a screen 812 pixels high and grows with the height: at 1624
        // the finger has to move twice as many pixels.
        float threshold = EventSystem::dragThreshold * static_cast<float>(Screen::Height()) / 812;
        if (glm::distance(press.event.position, press.event.pressPosition) < threshold) return;
        press.event.isDragging = true;
        // What is dragged takes the finger away from the button that was pressed on it.
        if (press.drag != press.down)
            SendTo(std::exchange(press.down, nullptr), press.event, &PointerUpHandler::OnPointerUp);
        // An object that takes both the drag and the click keeps its click; any other loses it
        // once the drag begins.
        if (press.drag != press.click) press.click = nullptr;
        SendTo(press.drag, press.event, &DragBeginHandler::OnDragBegin);
    }
    // The frame that begins a drag sends this as well, with that frame's movement only, not the
    // whole way since the press.
    if (press.event.delta != Vec2(0)) SendTo(press.drag, press.event, &DragHandler::OnDrag);
}

void EndPress(Press& press)
{
    // The order is release, click, end of the drag. If a drag took the press over, `down` is null
    // by now and no second release is sent.
    press.isHeld = false;
    SendTo(press.down, press.event, &PointerUpHandler::OnPointerUp);
    // A pressed button is smaller. A finger near its edge is over it again now that it has its size back.
    if (press.click) press.event.hit = NearestHitAt(press.event.position);
    // It is a click only if the release finds the same listener as the press did, so sliding off a
    // button before letting go cancels it.
    bool isClick = press.click && press.click == Listener<PointerClickHandler>(press.event.hit.object);
    if (isClick && Input::takesPresses()) {
        // Click() has a value only while the click's handlers run.
        state->click = press.event.position;
        SendTo(press.click, press.event, &PointerClickHandler::OnPointerClick);
        state->click.reset();
    }
    if (press.event.isDragging) SendTo(press.drag, press.event, &DragEndHandler::OnDragEnd);
}

// Ends it without a click.
void LetGo(Press& press)
{
    // The slot is emptied before handlers run, so one that disables the system doesn't end this
    // press a second time. The count of quick clicks starts anew, too.
    Press held = std::exchange(press, Press());
    held.click = nullptr;
    if (held.isHeld) EndPress(held);
}

} // namespace

Ref<Object> EventSystem::Selected()
{
    auto& selected = state->selected;
    // An inactive object stays stored and counts as selected again once it is active.
    return selected && selected->IsActive() ? selected : nullptr;
}

void EventSystem::Select(Ref<Object> object)
{
    if (object == state->selected) return;
    // Stored before the handlers are told, so they already see the new selection. The old object
    // hears of it first.
    Ref<Object> before = std::exchange(state->selected, object);
    auto tell = [](const Ref<Object>& one, void (SelectHandler::*hook)()) {
        if (!one) return;
        ForEachRunning<SelectHandler>(
            *one, [hook](SelectHandler& handler) { Guarded("a change of the selection", [&] { (handler.*hook)(); }); });
    };
    tell(before, &SelectHandler::OnDeselected);
    tell(object, &SelectHandler::OnSelected);
}

bool EventSystem::IsPointerOverInterface()
{
    return !InterfaceHitsAt(Input::Pointer()).empty();
}

std::vector<PointerHit> EventSystem::HitsAt(Vec2 screen)
{
    auto hits = InterfaceHitsAt(screen);
    AddBoardHits(screen, hits);
    return hits;
}

std::vector<PointerHit> EventSystem::InterfaceHitsAt(Vec2 screen)
{
    std::vector<PointerHit> hits;
    Canvas::AddHits(screen, hits);
    return hits;
}

void EventSystem::SetEnabled(bool enabled)
{
    if (!enabled) {
        // Ends all presses, or the buttons would stay pressed for ever.
        for (Press& press : state->presses) LetGo(press);
        // Emptied without exit events; what is under the pointer is entered anew once the system
        // is enabled and the pointer has news.
        state->entered.clear();
    }
    state->isEnabled = enabled;
}

std::optional<Vec2> EventSystem::Click()
{
    return state->click;
}

bool EventSystem::SendClick(Object& object, const PointerEvent& event)
{
    return Send(object, event, &PointerClickHandler::OnPointerClick);
}

void EventSystem::RunFrame()
{
    Input::Sample();
    PointerEvent now;
    now.position = Input::Pointer();
    // The last position is kept up to date while the system is disabled, so that enabling it
    // brings no sudden jump.
    now.delta = now.position - std::exchange(state->pointer, now.position);
    now.wheel = Input::Wheel();
    bool hasNews = now.delta != Vec2(0) || now.wheel != 0;
    for (int button = 0; button < Input::buttonCount; ++button) {
        bool wentDown = Input::WentDown(button), wentUp = Input::WentUp(button);
        hasNews = hasNews || wentDown || wentUp;
        Press& press = state->presses[button];
        // The release was missed if the button goes down again while held, or is up without having
        // gone up in this frame. This stands before the return below, since such a button may be
        // the only thing to deal with.
        bool isForgotten = wentDown || !(wentUp || Input::IsDown(button));
        if (press.isHeld && isForgotten) LetGo(press);
    }
    // Without news no hit is searched for, so a thing that moves under a resting pointer is
    // entered only when the pointer next does something.
    if (!hasNews || !state->isEnabled) return;

    now.hit = NearestHitAt(now.position);
    now.camera = CameraOf(now.hit);
    Hover(now);

    for (int button = 0; button < Input::buttonCount; ++button) {
        Press& press = state->presses[button];
        now.button = button;
        // A button that goes down and up within one frame passes through all steps here, so a very
        // short tap still clicks.
        if (Input::WentDown(button)) BeginPress(press, now);
        if (!press.isHeld) continue;
        // The position, movement and hit follow the pointer, while pressPosition and pressHit stay
        // as they were at the press.
        press.event.position = now.position;
        press.event.delta = now.delta;
        press.event.hit = now.hit;
        Drag(press);
        if (Input::WentUp(button)) EndPress(press);
    }
    if (now.wheel != 0) SendTo(Listener<WheelHandler>(now.hit.object), now, &WheelHandler::OnWheel);
}

} // namespace engine

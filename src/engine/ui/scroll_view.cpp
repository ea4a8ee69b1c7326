/*
 * Scrolls by moving the content's position; the scroll position from 0 to 1 is derived from the
 * extents whenever it is asked for. A drag places the content directly, while `LateUpdate`
 * measures its speed. After the release, `LateUpdate` lets that speed glide or swings the content
 * back, for each axis on its own. Dragging, the wheel, `LateUpdate` and `SetPosition` end in
 * `Report`, which updates the scrollbars and calls `changed` if the position differs from the last
 * one reported.
 */
#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/ui/screen_points.h"
#include "engine/ui/slider.h"

namespace engine {

REGISTER_TYPE(ScrollView);

namespace {

constexpr float slowest = 1;       // units a second; below it stands still
constexpr float nearEnough = 0.01; // units
constexpr float longestStep = 0.1; // s

// The further the content is pulled beyond its end, the less it follows.
float Rubber(float beyond, float viewSize)
{
    // Grows ever more slowly and stays below the view's size: in a view of 100, a pull of 20 gives
    // about 9.9.
    return viewSize <= 0 ? 0 : std::copysign((1 - 1 / (std::abs(beyond) * 0.55f / viewSize + 1)) * viewSize, beyond);
}

} // namespace

void ScrollView::Activated()
{
    m_lastContent = content ? content->Position() : Vec2(0);
    for (int axis : {0, 1}) {
        auto& bar = axis == 0 ? horizontalBar : verticalBar;
        if (!bar) continue;
        bar->changed = Bind(this, [this, axis](float value) {
            Vec2 position = Position();
            // `SetPosition` ends all movement, so acting on a value that `Report` has just passed
            // to the bar would stop a glide.
            if (std::abs(position[axis] - value) < 1e-4f) return; // the bar only reports what this view has set
            position[axis] = value;
            SetPosition(position);
        });
    }
}

void ScrollView::Deactivated()
{
    m_isDragging = false;
    m_velocity = Vec2(0);
}

ScrollView::Extents ScrollView::Measure() const
{
    Layout::Now(); // new cells count at once
    Extents extents{View().Local(), content->BoundsIn(View())};
    // Content smaller than the view is padded around its pivot. With a height of 60 in a view of
    // 100 and a pivot of 1, the box grows by 40 downwards and its top edge stays.
    Vec2 excess = glm::max(extents.view.Size() - extents.content.Size(), Vec2(0));
    Box& box = extents.content;
    Vec2 corner = box.Position() - excess * content->Pivot(), size = box.Size() + excess;
    box = {corner.x, corner.y, size.x, size.y};
    return extents;
}

Vec2 ScrollView::Position() const
{
    if (!content) return Vec2(0);
    auto [view, box] = Measure();
    Vec2 hidden = box.Size() - view.Size(), position(0);
    for (int axis : {0, 1}) {
        // The share of the hidden length that lies before the view: content of 300 that starts 50
        // before a view of 100 gives 50 / 200 = 0.25. An axis with nothing hidden stays at 0,
        // which also avoids a division by zero.
        if (hidden[axis] > nearEnough) position[axis] = (view.Position()[axis] - box.Position()[axis]) / hidden[axis];
    }
    return position;
}

void ScrollView::SetPosition(Vec2 position)
{
    StopMovement();
    if (!content) return;
    auto [view, box] = Measure();
    Vec2 corner = view.Position() - position * (box.Size() - view.Size());
    MoveContent(corner - box.Position());
    // Otherwise a jump in the middle of a drag would count as the finger's speed in `LateUpdate`.
    m_lastContent = content->Position();
    Report();
}

Vec2 ScrollView::Overshoot() const
{
    Vec2 way(0);
    if (!content || movement == Movement::Free) return way;
    auto [view, box] = Measure();
    for (int axis : {0, 1}) {
        if (!(axis == 0 ? horizontal : vertical)) continue;
        float from = view.Position()[axis] - box.Position()[axis];
        float to = from + view.Size()[axis] - box.Size()[axis];
        // `from` is negative if the content starts inside the view, `to` is positive if it ends
        // before the view does. Both can't apply at once, since `Measure` makes the content at
        // least as large as the view.
        way[axis] = std::min(from, 0.0f) + std::max(to, 0.0f);
    }
    return way;
}

void ScrollView::MoveContent(Vec2 way)
{
    Vec2 position = content->Position() + way;
    if (position != content->Position()) content->SetPosition(position);
}

void ScrollView::OnDragReady(const PointerEvent& event)
{
    // A press alone halts a glide, before it is known whether a drag follows.
    if (event.button == 0) StopMovement();
}

void ScrollView::OnDragBegin(const PointerEvent& event)
{
    if (event.button != 0 || !content || !IsRunning()) return;
    m_isDragging = true;
    m_finger = ScreenToRectangle(event.position, View(), event.camera);
    m_contentAtStart = content->Position();
}

void ScrollView::OnDrag(const PointerEvent& event)
{
    if (!m_isDragging || event.button != 0) return;
    Vec2 way = ScreenToRectangle(event.position, View(), event.camera) - m_finger;
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    // Placed from where the drag began, not from the last event, so that the rubber's resistance
    // doesn't add up. The content first goes back to its end, then elastic movement lets it out
    // again by the reduced distance.
    MoveContent(m_contentAtStart + way - content->Position());
    Vec2 overshoot = Overshoot();
    MoveContent(overshoot);
    if (movement == Movement::Elastic) {
        Vec2 view = View().Size();
        MoveContent(-Vec2(Rubber(overshoot.x, view.x), Rubber(overshoot.y, view.y)));
    }
    Report();
}

void ScrollView::OnDragEnd(const PointerEvent& event)
{
    if (event.button == 0) m_isDragging = false;
}

void ScrollView::OnWheel(const PointerEvent& event)
{
    if (!content) return;
    StopMovement();
    // A view that scrolls both ways uses the wheel for the vertical axis only.
    Vec2 way = vertical ? Vec2(0, -event.wheel * wheelStep) : Vec2(horizontal ? event.wheel * wheelStep : 0, 0);
    MoveContent(way);
    MoveContent(Overshoot());
    Report();
}

void ScrollView::LateUpdate()
{
    // A long pause counts as 0.1 s at most, so that the content doesn't leap after it.
    auto seconds = static_cast<float>(std::min<double>(Clock::RealDelta(), longestStep));
    if (!content || seconds <= 0) return;
    if (m_isDragging) {
        Vec2 speed = (content->Position() - m_lastContent) / seconds;
        // Smoothed over several frames: at 60 frames a second a new speed counts for a sixth. A
        // finger that rests before it lets go thus leaves little speed.
        m_velocity = inertia ? Lerp(m_velocity, speed, std::min(seconds * 10, 1.0f)) : Vec2(0);
    } else {
        Vec2 overshoot = Overshoot();
        for (int axis : {0, 1}) {
            if (std::abs(overshoot[axis]) > nearEnough)
                SwingBack(axis, overshoot[axis], seconds);
            else if (m_velocity[axis] != 0)
                Glide(axis, seconds);
        }
    }
    m_lastContent = content->Position();
    Report();
}

void ScrollView::Glide(int axis, float seconds)
{
    float& speed = m_velocity[axis];
    // A power of the time makes the loss independent of the frame rate: at 0.135, a speed of 1000
    // is 135 after a second.
    speed *= std::pow(deceleration, seconds);
    if (!inertia || std::abs(speed) < slowest) speed = 0;
    Vec2 way(0);
    way[axis] = speed * seconds;
    MoveContent(way);
}

// A spring without oscillation, solved exactly: the same at every frame rate.
void ScrollView::SwingBack(int axis, float overshoot, float seconds)
{
    float& speed = m_velocity[axis];
    Vec2 way(0);
    if (movement == Movement::Clamped || elasticity <= 0) {
        way[axis] = overshoot;
        speed = 0;
    } else {
        float pull = 2 / elasticity, fading = std::exp(-pull * seconds);
        // `from` is the distance from the end, with the sign opposite to the overshoot. With an
        // elasticity of 0.1, `pull` is 20; 20 units beyond the end at rest, `push` is 400, and
        // after 0.05 s about 14.7 units are left.
        float from = -overshoot, push = speed + pull * from;
        way[axis] = (from + push * seconds) * fading - from;
        speed = (speed - pull * push * seconds) * fading;
        // The curve only approaches the end, so the last tenth of a unit is taken in one step.
        if (std::abs(from + way[axis]) < nearEnough * 10 && std::abs(speed) < slowest) {
            way[axis] = overshoot;
            speed = 0;
        }
    }
    MoveContent(way);
}

void ScrollView::Report()
{
    auto [view, box] = Measure();
    Vec2 position = Position();
    if (position == m_reported) return;
    // Stored before the bars and listeners are called, so that a nested `Report` at the same
    // position returns at once.
    m_reported = position;
    for (int axis : {0, 1}) {
        auto& bar = axis == 0 ? horizontalBar : verticalBar;
        if (!bar) continue;
        bar->SetSize(std::min(view.Size()[axis] / box.Size()[axis], 1.0f));
        bar->SetValue(position[axis]);
    }
    changed(position);
}

} // namespace engine

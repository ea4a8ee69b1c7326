/*
 * Moves objects in jumps, along paths and in shakes. A `Place` tells a motion which position or
 * angles to read and write, so the motions are written once for world, parent, anchors and angles.
 * The functions at the end pick a motion and a place, and `Start` hands them to the `TweenPlayer`.
 * `Begin` or `BeginFrom` has to come before `Show`, since they find the start and build the line
 * or the offsets that `Show` reads.
 */
#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/random.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tween_player.h"
#include "engine/tween/tweens.h"

namespace engine {

namespace {

// How to read and write the place that moves.
struct Place
{
    Vec3 (*get)(Object& object);
    void (*set)(Object& object, Vec3 place);
};

constexpr Place inWorld{[](Object& o) { return o.Position(); }, [](Object& o, Vec3 p) { o.SetPosition(p); }};
constexpr Place inParent{[](Object& o) { return o.LocalPosition(); }, [](Object& o, Vec3 p) { o.SetLocalPosition(p); }};
// For objects with a rectangle. It has two coordinates, so z reads as 0 and is dropped on writing.
constexpr Place onAnchors{[](Object& o) { return Vec3(o.Rect()->Position(), 0); },
                          [](Object& o, Vec3 p) { o.Rect()->SetPosition(Vec2(p)); }};
constexpr Place angles{[](Object& o) { return o.LocalAngles(); }, [](Object& o, Vec3 p) { o.SetLocalAngles(p); }};

// A straight way with parabolas added to y. Before the start `m_to` holds the given value;
// afterwards it is the real end, so a relative change is added just once.
class Jump final : public Motion
{
public:
    Jump(Object& object, Place place, Vec3 to, float height, int jumps, bool wholeUnits)
        : m_object(object),
          m_place(place),
          m_from(to),
          m_to(to),
          m_height(height),
          m_jumps(std::max(jumps, 1)),
          m_wholeUnits(wholeUnits)
    {
    }

    void Begin(bool isRelative) override
    {
        m_from = m_place.get(m_object);
        if (isRelative) m_to += m_from;
    }
    void BeginFrom(bool isRelative) override
    {
        Vec3 found = m_place.get(m_object);
        // Found at 5 and given 2, it starts at 7 if relative, else at 2, and ends at 5 in both
        // cases.
        m_from = isRelative ? found + m_to : m_to;
        m_to = found;
        m_place.set(m_object, m_from);
    }
    void BeginAgain() override
    {
        // Keeps the distance and not the target, so a further run goes on from where the object is
        // now.
        Vec3 way = m_to - m_from;
        m_from = m_place.get(m_object);
        m_to = m_from + way;
    }
    void Show(double fraction, int runsBefore) override
    {
        // `t` is the place within the present jump. With 2 jumps, fraction 0.25 gives t = 0.5, the
        // full height; 0.5 gives t = 0, back on the line. `floor` keeps `t` from going negative
        // when an ease dips below 0.
        double jumped = fraction * m_jumps, t = jumped - std::floor(jumped);
        Vec3 at = Between(m_from, m_to, fraction + runsBefore);
        at.y += m_height * 4 * static_cast<float>(t * (1 - t));
        // Rounds just what is written; the ends stay exact, so no error builds up.
        m_place.set(m_object, m_wholeUnits ? glm::round(at) : at);
    }

private:
    Object& m_object;
    Place m_place;
    Vec3 m_from, m_to;
    float m_height;
    int m_jumps;
    bool m_wholeUnits;
};

// A line through points, at an even speed.
class Walk final : public Motion
{
public:
    Walk(Object& object, Place place, std::vector<Vec3> path, PathKind kind, float lookAhead)
        : m_object(object), m_place(place), m_path(std::move(path)), m_kind(kind), m_lookAhead(lookAhead)
    {
    }

    // Builds the line from the place found now. `m_path` stays as it was given, with relative
    // points counted from the start and not from the point before.
    void Begin(bool isRelative) override
    {
        Vec3 start = m_place.get(m_object);
        m_line = {start};
        Vec3 origin = isRelative ? start : Vec3(0);
        if (m_kind == PathKind::Straight) {
            for (Vec3 point : m_path) m_line.push_back(origin + point);
        } else {
            // Three points make a bend: its end, then the control points for leaving and arriving.
            // Points left over at the end that don't make up three are ignored.
            for (size_t i = 0; i + 2 < m_path.size(); i += 3) {
                AddBend(origin + m_path[i + 1], origin + m_path[i + 2], origin + m_path[i]);
            }
        }
        Measure();
    }
    void BeginFrom(bool isRelative) override
    {
        Begin(isRelative);
        // Built from the found place outwards, then turned round so that it ends there. The
        // lengths count from the start, so they have to be measured again.
        std::reverse(m_line.begin(), m_line.end());
        Measure();
        Show(0, 0);
    }
    void BeginAgain() override
    {
        // Moving the whole line leaves its lengths as they are, so `Measure` isn't needed. The
        // shift is taken before the loop changes the first point.
        Vec3 shift = m_place.get(m_object) - m_line.front();
        for (Vec3& point : m_line) point += shift;
    }
    void Show(double fraction, int runsBefore) override
    {
        // Runs that add up begin where the last one ended: each earlier run moves the line on by
        // the way from its start to its end.
        Vec3 shift = (m_line.back() - m_line.front()) * static_cast<float>(runsBefore);
        Vec3 at = PointAt(fraction);
        m_place.set(m_object, at + shift);
        // `m_lookAhead` is a share of the whole length, cut off at the end of the line.
        Vec3 ahead = m_lookAhead > 0 ? PointAt(std::min(fraction + m_lookAhead, 1.0)) - at : Vec3(0);
        // Without a direction in x and y the angles stay as they are. This covers a look-ahead of
        // 0 and the very end, where the point ahead is the object's own place.
        if (ahead.x == 0 && ahead.y == 0) return;
        m_object.SetLocalAngles({0, 0, glm::degrees(std::atan2(ahead.y, ahead.x))});
    }

private:
    // Lays a cubic Bézier curve out as straight pieces. It begins at the line's last point, which
    // is there already, so counting starts at 1; the last piece takes `to` itself and is free of
    // rounding.
    void AddBend(Vec3 leaving, Vec3 arriving, Vec3 to)
    {
        constexpr int pieces = 24;
        Vec3 from = m_line.back();
        for (int i = 1; i <= pieces; ++i) {
            float t = static_cast<float>(i) / pieces, u = 1 - t;
            m_line.push_back(i == pieces ? to
                                         : u * u * u * from + 3 * u * u * t * leaving + 3 * u * t * t * arriving +
                                               t * t * t * to);
        }
    }
    void Measure()
    {
        m_lengths = {0};
        for (size_t i = 1; i < m_line.size(); ++i) {
            m_lengths.push_back(m_lengths.back() + glm::distance(m_line[i - 1], m_line[i]));
        }
    }
    Vec3 PointAt(double fraction) const
    {
        auto way = static_cast<float>(fraction) * m_lengths.back();
        // Also catches a line without length. An ease that overshoots stops at the ends of the
        // line.
        if (!(way > 0)) return m_line.front();
        if (way >= m_lengths.back()) return m_line.back();
        // Finds the first point farther than `way`, so the divisor below is above 0 even when
        // points coincide. With lengths 0, 3, 5 and way 4 it is point 2, half of the last piece.
        size_t next = std::upper_bound(m_lengths.begin(), m_lengths.end(), way) - m_lengths.begin();
        return Lerp(m_line[next - 1], m_line[next],
                    (way - m_lengths[next - 1]) / (m_lengths[next] - m_lengths[next - 1]));
    }

    Object& m_object;
    Place m_place;
    std::vector<Vec3> m_path, m_line;
    std::vector<float> m_lengths; // from the start to each point of the line
    PathKind m_kind;
    float m_lookAhead;
};

// To and fro around the place where it began, which is where it ends.
class Tremble final : public Motion
{
public:
    Tremble(Object& object, Place place, float seconds, const Shake& shake)
        : m_object(object), m_place(place), m_seconds(seconds), m_shake(shake)
    {
    }

    // Draws the random offsets once, so the same fraction shows the same place; `BeginAgain` moves
    // the centre and keeps them.
    void Begin(bool) override
    {
        m_centre = m_place.get(m_object);
        // Vibrato 10 over 0.5 seconds makes 5 swings: 4 offsets between two zeros. At least 2, so
        // there is one offset away from the centre.
        int swings = std::max(static_cast<int>(static_cast<float>(m_shake.vibrato) * m_seconds), 2);
        m_offsets = {Vec3(0)};
        float direction = Random::Between(0.0f, 360.0f);
        for (int i = 1; i < swings; ++i) {
            // With 5 swings the strengths are 0.8, 0.6, 0.4 and 0.2.
            float strength = m_shake.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(swings) : 1;
            float across = std::cos(glm::radians(direction)), up = std::sin(glm::radians(direction));
            m_offsets.push_back(m_shake.strength * Vec3(across, up, i % 2 ? 1 : -1) * strength);
            // Half a turn, give or take the randomness, sends the next swing to about the other
            // side.
            direction += 180 + Random::Between(-m_shake.randomness, m_shake.randomness);
        }
        m_offsets.emplace_back(0);
    }
    void BeginFrom(bool isRelative) override { Begin(isRelative); }
    void BeginAgain() override { m_centre = m_place.get(m_object); }
    void Show(double fraction, int) override
    {
        double at = std::clamp(fraction, 0.0, 1.0) * static_cast<double>(m_offsets.size() - 1);
        // At the end the index stays one before the last: with 6 offsets `at` is 5, `before` 4 and
        // `part` 1, which gives the centre exactly.
        size_t before = std::min(static_cast<size_t>(at), m_offsets.size() - 2);
        double part = at - static_cast<double>(before);
        m_place.set(m_object, m_centre + Between(m_offsets[before], m_offsets[before + 1], part));
    }

private:
    Object& m_object;
    Place m_place;
    float m_seconds;
    Shake m_shake;
    Vec3 m_centre{0};
    std::vector<Vec3> m_offsets;
};

// Jumps, paths and shakes have a speed of their own; an ease is added on request.
template<class Kind, class... A> Tween Start(Object& object, float seconds, A&&... arguments)
{
    auto motion = std::make_unique<Kind>(object, std::forward<A>(arguments)...);
    // Without this the default ease, out-quad, would slow the motion down towards its end. A
    // caller can still set another on the tween it gets.
    return TweenPlayer::Get().Start(&object, seconds, std::move(motion)).Ease(Ease::Linear);
}

} // namespace

Tween JumpTo(Object& object, Vec3 world, float height, int jumps, float seconds, bool wholeUnits)
{
    return Start<Jump>(object, seconds, inWorld, world, height, jumps, wholeUnits);
}

Tween LocalJumpTo(Object& object, Vec3 position, float height, int jumps, float seconds, bool wholeUnits)
{
    return Start<Jump>(object, seconds, inParent, position, height, jumps, wholeUnits);
}

Tween AnchorJumpTo(Object& object, Vec2 position, float height, int jumps, float seconds, bool wholeUnits)
{
    return Start<Jump>(object, seconds, onAnchors, Vec3(position, 0), height, jumps, wholeUnits);
}

Tween MoveAlong(Object& object, std::vector<Vec3> path, float seconds, PathKind kind, float lookAhead)
{
    return Start<Walk>(object, seconds, inWorld, std::move(path), kind, lookAhead);
}

Tween LocalMoveAlong(Object& object, std::vector<Vec3> path, float seconds, PathKind kind, float lookAhead)
{
    return Start<Walk>(object, seconds, inParent, std::move(path), kind, lookAhead);
}

Tween ShakePosition(Object& object, float seconds, Shake shake)
{
    // The seconds go in twice: as the tween's length and for `Tremble` to count its swings.
    return Start<Tremble>(object, seconds, inParent, seconds, shake);
}

Tween ShakeRotation(Object& object, float seconds, Shake shake)
{
    return Start<Tremble>(object, seconds, angles, seconds, shake);
}

} // namespace engine

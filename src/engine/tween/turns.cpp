/*
 * Turns objects in two ways. `TurnTo` changes three angles separately, in the world or the parent;
 * `TurnBy` puts a growing turn on top of the rotation it found. `Turn` picks one by the mode and
 * hands it to the `TweenPlayer`. Both keep a start and a way, so that further runs can add up by
 * making the share larger than 1.
 */
#include <cmath>

#include <glm/ext/quaternion_common.hpp>

#include "engine/tween/tween_player.h"
#include "engine/tween/tweens.h"

namespace engine {

namespace {

// Brings the axes to within half a turn: 270 becomes 270 - 360 = -90.
Vec3 Shortest(Vec3 way)
{
    return way - 360.0f * glm::round(way / 360.0f);
}

// To given angles, each axis on its own.
class TurnTo final : public Motion
{
public:
    TurnTo(Object& object, Vec3 degrees, bool isLocal, bool isShortest)
        : m_object(object), m_given(degrees), m_isLocal(isLocal), m_isShortest(isShortest)
    {
    }

    void Begin(bool isRelative) override
    {
        m_from = Angles();
        // The way is kept apart from `m_given`, so cutting it down to the shortest leaves the
        // given angles as they were.
        m_way = isRelative ? m_given : m_given - m_from;
        if (m_isShortest) m_way = Shortest(m_way);
    }
    void BeginFrom(bool isRelative) override
    {
        Vec3 found = Angles();
        m_from = isRelative ? found + m_given : m_given;
        // Found at 90 and given a relative 30, it starts at 120 with a way of -30.
        m_way = found - m_from;
        if (m_isShortest) m_way = Shortest(m_way);
        Turn(m_from);
    }
    // The way stays, so the next run turns by the same amount.
    void BeginAgain() override { m_from = Angles(); }
    void Show(double fraction, int runsBefore) override
    {
        Turn(m_from + m_way * static_cast<float>(fraction + runsBefore));
    }

private:
    // A world rotation is a quaternion, which holds no whole turns: 370 degrees set earlier read
    // back as an equal turn within one circle.
    Vec3 Angles() const { return m_isLocal ? m_object.LocalAngles() : ToAngles(m_object.Rotation()); }
    void Turn(Vec3 degrees)
    {
        if (m_isLocal)
            m_object.SetLocalAngles(degrees);
        else
            m_object.SetRotation(FromAngles(degrees));
    }

    Object& m_object;
    Vec3 m_given, m_from{0}, m_way{0};
    bool m_isLocal, m_isShortest;
};

// By given angles, about the world's axes or its own.
class TurnBy final : public Motion
{
public:
    TurnBy(Object& object, Vec3 degrees, bool aboutWorld) : m_object(object), m_way(degrees), m_aboutWorld(aboutWorld)
    {
    }

    void Begin(bool) override { m_from = m_object.Rotation(); }
    void BeginFrom(bool) override
    {
        Quat found = m_object.Rotation();
        // Has to come before the way changes its sign: with 90 about z the object starts 90
        // further on and turns by -90.
        m_from = Turned(found, 1);
        m_way = -m_way;
        m_object.SetRotation(m_from);
    }
    void BeginAgain() override { Begin(false); }
    void Show(double fraction, int runsBefore) override
    {
        m_object.SetRotation(Turned(m_from, static_cast<float>(fraction + runsBefore)));
    }

private:
    Quat Turned(Quat from, float share) const
    {
        // Scales the angles before making the quaternion, so 720 degrees really go round twice;
        // blending two quaternions would lose the rounds.
        Quat turn = FromAngles(m_way * share);
        // Multiplying from the left turns about the world's axes, from the right about the
        // object's own.
        return m_aboutWorld ? turn * from : from * turn;
    }

    Object& m_object;
    Quat m_from{1, 0, 0, 0};
    Vec3 m_way;
    bool m_aboutWorld;
};

Tween Turn(Object& object, Vec3 degrees, float seconds, RotateMode mode, bool isLocal)
{
    std::unique_ptr<Motion> motion;
    // These two modes lead to angles; the others add a turn. `TurnBy` works on the world rotation
    // whatever `isLocal` says.
    if (mode == RotateMode::Shortest || mode == RotateMode::Beyond360)
        motion = std::make_unique<TurnTo>(object, degrees, isLocal, mode == RotateMode::Shortest);
    else
        motion = std::make_unique<TurnBy>(object, degrees, mode == RotateMode::WorldAxes);
    return TweenPlayer::Get().Start(&object, seconds, std::move(motion));
}

} // namespace

Tween RotateTo(Object& object, Vec3 degrees, float seconds, RotateMode mode)
{
    return Turn(object, degrees, seconds, mode, false);
}

Tween LocalRotateTo(Object& object, Vec3 degrees, float seconds, RotateMode mode)
{
    return Turn(object, degrees, seconds, mode, true);
}

} // namespace engine

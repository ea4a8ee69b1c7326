/*
 * Holds the helpers for objects, movement and colours that take more than a line. The setters for
 * one axis read the whole vector, change one part through With and write it back, so the other two
 * parts stay as they were. The search by name calls itself for each child, and both forms of
 * MoveTowardsPerSecond end in the one with two speeds.
 */
#include "game/framework/common/common_extensions.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/fields.h"
#include "engine/core/format.h"

namespace NerioGame {

namespace {

// Works on its own copy of the vector: (1, 2, 3) with axis 1 and value 9 gives (1, 9, 3).
Vec3 With(Vec3 vector, int axis, float value)
{
    vector[axis] = value;
    return vector;
}

} // namespace

void CommonExtensions::SetPosition(Object& object, int axis, float value)
{
    object.SetPosition(With(object.Position(), axis, value));
}

void CommonExtensions::SetLocalPosition(Object& object, int axis, float value)
{
    object.SetLocalPosition(With(object.LocalPosition(), axis, value));
}

void CommonExtensions::AddLocalPosition(Object& object, int axis, float value)
{
    SetLocalPosition(object, axis, object.LocalPosition()[axis] + value);
}

void CommonExtensions::SetLocalScale(Object& object, int axis, float value)
{
    object.SetLocalScale(With(object.LocalScale(), axis, value));
}

Ref<Object> CommonExtensions::InstantiateUnder(Ref<Object> parent, Ref<Object> original)
{
    Object& copy = original->Clone(parent);
    copy.SetLocalRotation(Quat(1, 0, 0, 0));
    return copy;
}

Ref<Object> CommonExtensions::FindChildByName(Ref<Object> obj, std::string_view name)
{
    // The object itself counts too, and the search goes deep first: a match far below the first
    // child wins over the second child. Names are compared whole.
    if (obj->Name() == name) return obj;
    for (Object* child : obj->Children()) {
        if (auto found = FindChildByName(child, name)) return found;
    }
    return nullptr;
}

float CommonExtensions::MoveTowardsPerSecond(float val, float target, float perSecond)
{
    return MoveTowardsPerSecond(val, target, perSecond, perSecond);
}

float CommonExtensions::MoveTowardsPerSecond(float val, float target, float perSecondUp, float perSecondDown)
{
    auto delta = static_cast<float>(Clock::Delta());
    // The target gives the direction, so the sign of a speed doesn't matter. At 50 per second and
    // a frame of 0.1 s the step is 5: from 0 towards 10 it gives 5, from 8 it would give 13 and
    // stops at 10.
    return val < target ? std::min(val + std::abs(perSecondUp) * delta, target)
                        : std::max(val - std::abs(perSecondDown) * delta, target);
}

std::string CommonExtensions::ToHexText(const Color& color)
{
    // Cuts instead of rounding: 0.5 gives 127.5 and so 7F. Channels have to lie in 0 to 1, as 255
    // is the most that two digits hold.
    auto byte = [](float channel) { return static_cast<int>(channel * 255); };
    return Format("[{0:X2}{1:X2}{2:X2}]", byte(color.r), byte(color.g), byte(color.b));
}

Color CommonExtensions::HexToColor(std::string_view hex)
{
    Color color;
    // Only the first six characters are read, so \"FF8000CC\" gives the colour FF8000 and its last
    // two are ignored. A shorter text raises before it is cut.
    if (hex.size() < 6 || !ReadLiteral("#" + std::string(hex.substr(0, 6)), color)) {
        throw Error(Format("\"{0}\" is no colour", hex));
    }
    return color;
}

} // namespace NerioGame

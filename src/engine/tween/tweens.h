#pragma once

#include <string>
#include <vector>

#include "engine/tween/tween.h"

namespace engine {

// These change any value that has a getter and a setter. `KillTweens(target)` ends them, as does the target's own end.
Tween TweenFloat(Tracked* target, Func<float> get, Action<float> set, float to, float seconds);
Tween TweenInt(Tracked* target, Func<int> get, Action<int> set, int to, float seconds);
Tween DelayedCall(Tracked* target, float seconds, Action<> action);

// Place
Tween MoveTo(Object& object, Vec3 world, float seconds);
Tween MoveYTo(Object& object, float y, float seconds);
Tween LocalMoveTo(Object& object, Vec3 position, float seconds);
Tween LocalMoveXTo(Object& object, float x, float seconds);
Tween LocalMoveYTo(Object& object, float y, float seconds);
Tween ScaleTo(Object& object, Vec3 scale, float seconds);
Tween ScaleTo(Object& object, float scale, float seconds);
Tween ScaleXTo(Object& object, float x, float seconds);
Tween ScaleYTo(Object& object, float y, float seconds);
enum class RotateMode
{
    Shortest,
    Beyond360,
    WorldAxes,
    OwnAxes
};
ENUM_NAMES(RotateMode, Shortest, Beyond360, WorldAxes, OwnAxes)
Tween RotateTo(Object& object, Vec3 degrees, float seconds, RotateMode mode = RotateMode::Shortest);
Tween LocalRotateTo(Object& object, Vec3 degrees, float seconds, RotateMode mode = RotateMode::Shortest);
Tween JumpTo(Object& object, Vec3 world, float height, int jumps, float seconds, bool wholeUnits = false);
Tween LocalJumpTo(Object& object, Vec3 position, float height, int jumps, float seconds, bool wholeUnits = false);
enum class PathKind
{
    Straight,
    CubicBezier // each waypoint is followed by two control points: for leaving the last one, and for arriving
};
// With `lookAhead`, the object's x axis points to where it will be that fraction of the path later.
Tween MoveAlong(Object& object, std::vector<Vec3> path, float seconds, PathKind kind, float lookAhead = -1);
Tween LocalMoveAlong(Object& object, std::vector<Vec3> path, float seconds, PathKind kind, float lookAhead = -1);
struct Shake
{
    Vec3 strength{1};
    int vibrato = 10;
    float randomness = 90;
    bool fadeOut = true;
};
Tween ShakePosition(Object& object, float seconds, Shake shake = {});
Tween ShakeRotation(Object& object, float seconds, Shake shake = {});

// Interface elements
Tween AnchorPositionTo(Object& object, Vec2 position, float seconds);
Tween AnchorXTo(Object& object, float x, float seconds);
Tween AnchorYTo(Object& object, float y, float seconds);
Tween AnchorJumpTo(Object& object, Vec2 position, float height, int jumps, float seconds, bool wholeUnits = false);
Tween HeightTo(Object& object, float height, float seconds);

// Anything drawn, and groups of it. The target is the component.
class CanvasGroup;
class Image;
class Material;
class ScrollView;
class Slider;
class Text;
class Tinted;
Tween ColorTo(Tinted& drawn, Color color, float seconds);
Tween FadeTo(Tinted& drawn, float alpha, float seconds);
Tween FadeTo(CanvasGroup& group, float alpha, float seconds);
Tween FillTo(Image& image, float amount, float seconds);
Tween ValueTo(Slider& slider, float value, float seconds);
Tween ScrollTo(ScrollView& view, Vec2 position, float seconds); // until a finger drags the view
Tween RevealText(Text& text, std::string full, float seconds);  // letter by letter; tags never show
Tween FloatTo(Material& material, std::string_view name, float value, float seconds);

} // namespace engine

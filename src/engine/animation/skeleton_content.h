#pragma once

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/animation/key_frames.h"
#include "engine/animation/skeleton_data.h"
#include "engine/render/texture.h"

// What a skeleton is made of, for the files of this folder. All lengths are the figure's own units, y points up.
namespace engine {

// A drawing that hangs on a bone. A soft one follows a second bone the more, the further down it reaches.
struct SkeletonPart
{
    Ptr<Sprite> sprite;
    int bone = 0;
    Vec2 corner{0}; // upper left of the whole drawing
    int softBone = -1;
    float softFrom = 0, softTo = 0; // heights

    // Another slot, or -1. While something is worn there, this part replaces all others of its own slot.
    int with = -1;
    std::vector<int> hides; // slots that show nothing while this is worn
    struct Turn
    {
        int bone;
        float angle;
    };
    std::vector<Turn> turns; // while this is worn
    struct Face
    {
        int slot;
        std::string shows;
    };
    std::vector<Face> shows; // while this is worn, instead of what the slot shows at rest
};

struct SkeletonBone
{
    std::string name;
    int parent = -1; // comes before it
    Vec2 pivot{0};
    bool hangs = false; // stays upright, however its parents turn
};

struct SkeletonSlot
{
    std::string name;
    std::string shows; // at rest
};

// Angles turn clockwise. What is empty stays as it is.
struct BoneCurves
{
    FIELDS(BoneCurves, void, angle, x, y, scaleX, scaleY)
    KeyFrames angle, x, y, scaleX, scaleY;
};

struct SlotCurves
{
    FIELDS(SlotCurves, void, shows, alpha)
    Switches shows;
    KeyFrames alpha;
};

struct SkeletonAnimation
{
    template<class Curves> struct Line
    {
        int target;
        Curves curves;
        float period; // of a smaller movement that repeats within this one; 0 = none
    };
    struct Mark
    {
        float time;
        std::string name;
    };

    std::string name;
    float length = 0;
    std::vector<Line<BoneCurves>> bones;
    std::vector<Line<SlotCurves>> slots;
    std::vector<Mark> marks; // in order of time
};

// Names in the order of a list.
using NameIndex = std::unordered_map<std::string, int, detail::KeyHash<std::string>, std::equal_to<>>;

struct SkeletonData::Content
{
    std::vector<SkeletonBone> bones;
    std::vector<SkeletonSlot> slots; // from back to front
    std::vector<std::shared_ptr<Skin>> skins;
    std::vector<SkeletonAnimation> animations;
    std::shared_ptr<Skin> defaultSkin; // worn under every other
    NameIndex boneNames, slotNames, skinNames, animationNames;

    const SkeletonAnimation* FindAnimation(std::string_view name) const;
};

// Raises when the text doesn't make a figure. `picture` finds the drawing of a part.
using PictureFinder = std::function<Ptr<Sprite>(const std::string& name)>;
std::unique_ptr<SkeletonData> ReadSkeleton(std::string_view json, const PictureFinder& picture);

} // namespace engine

#include <algorithm>
#include <cmath>

#include "engine/animation/skeleton_content.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/json.h"

// A .skeleton.json file. Places are those of the drawings: the upper left is 0 0 and y points down, so a part's place
// is its drawing's place on the figure's canvas.
//
//   "scale": 0.5, "origin": "298 1240"      units for one of the drawings; the point that stands on the object's place
//   "bones": {"head": {"parent": "neck", "pivot": "300 228"}}
//   "slots": ["hair-back", "torso", "mouth"]                  from back to front
//   "rest": {"mouth": "smile"}              what a slot shows at rest, where that isn't called as the slot itself
//   "parts": {"mouth-open": {"slot": "mouth", "as": "open", "bone": "head", "at": "293 202"}}
//
// A part shows the drawing of its own name, or the one that its "picture" names: "mouth-open", or
// "People/Mila/mouth-open" of another folder.
//
// A part without a "skin" belongs to the default skin, which is worn under every other. "skins" names those that
// exist without any part.
//
//   "animations": {"wink": {"length": 4.8, "with": ["hip", "breath"],
//                           "bones": {"head": {"angle": "0 0, 2.4 2, 4.8 0"}}, "slots": {"eyes": {"shows": "0 open"}},
//                           "marks": {"spray": [0.5, 1.5]}}}
//
// Worn things know of one another:
//
//   "hand-with-bag": {"slot": "hand", "with": "bag", ...}     stands in for the slot's other parts while something
//                                                             lies in the slot "bag"
//   "coat": {"hides": ["bow", "sleeve"], ...}                 these slots show nothing while it is worn
//   "hand-up": {"turns": {"arm": 150}, ...}                   these bones are turned while it is worn
//
//   "faces": {"happy": {"mouth lipstick": "open"}}            makes a skin "face/happy": while it is worn, and no
//                                                             animation says otherwise, these slots show that
//
// A bone that "hangs" stays upright, however its parents turn.
//
// Animations named by "with" go on inside, repeated; what they do to a bone adds up. Several bones or slots may share
// one line: "mouth lipstick".
namespace engine {

namespace {

struct Softness
{
    FIELDS(Softness, void, bone, from, to)
    std::string bone;
    float from = 0, to = 0;
};

struct PartSource
{
    FIELDS(PartSource, void, skin, slot, as, with, picture, bone, at, soft, hides, turns)
    std::string skin = "default", slot, as, with, picture, bone;
    Vec2 at{0};
    std::optional<Softness> soft;
    std::vector<std::string> hides;
    OrderedMap<std::string, float> turns;
};

struct BoneSource
{
    FIELDS(BoneSource, void, parent, pivot, hangs)
    std::string parent;
    Vec2 pivot{0};
    bool hangs = false;
};

struct AnimationSource
{
    FIELDS(AnimationSource, void, length, with, bones, slots, marks)
    float length = 0;
    std::vector<std::string> with;
    OrderedMap<std::string, BoneCurves> bones;
    OrderedMap<std::string, SlotCurves> slots;
    OrderedMap<std::string, std::vector<float>> marks;
};

struct SkeletonSource
{
    FIELDS(SkeletonSource, void, scale, origin, bones, slots, rest, skins, parts, faces, animations)
    float scale = 1;
    Vec2 origin{0};
    OrderedMap<std::string, BoneSource> bones;
    std::vector<std::string> slots;
    OrderedMap<std::string, std::string> rest;
    OrderedMap<std::string, PartSource> parts;
    std::vector<std::string> skins;
    OrderedMap<std::string, OrderedMap<std::string, std::string>> faces;
    OrderedMap<std::string, AnimationSource> animations;
};

class SkeletonReader
{
public:
    SkeletonReader(const SkeletonSource& source, const PictureFinder& picture)
        : m_source(source), m_picture(picture), m_data(std::make_unique<SkeletonData>()), m_content(*m_data->content)
    {
    }

    std::unique_ptr<SkeletonData> Read()
    {
        ReadBones();
        ReadSlots();
        m_content.defaultSkin = SkinOf("default");
        ReadParts();
        for (auto& [name, shows] : m_source.faces) ReadFace("face/" + name, shows);
        for (auto& [name, animation] : m_source.animations) ReadAnimation(name, animation);
        return std::move(m_data);
    }

private:
    static int Named(const NameIndex& names, std::string_view name, std::string_view where)
    {
        auto found = names.find(name);
        if (found == names.end()) throw Error(Format("\"{0}\" names \"{1}\", which isn't there", where, name));
        return found->second;
    }
    static void Add(NameIndex& names, const std::string& name) { names.emplace(name, static_cast<int>(names.size())); }

    Vec2 Place(Vec2 drawn) const
    {
        return Vec2(drawn.x - m_source.origin.x, m_source.origin.y - drawn.y) * m_source.scale;
    }
    float Height(float drawn) const { return Place({0, drawn}).y; }

    void ReadBones()
    {
        for (auto& [name, bone] : m_source.bones) {
            int parent = bone.parent.empty() ? -1 : Named(m_content.boneNames, bone.parent, name);
            if (bone.hangs && parent < 0) throw Error("\"" + name + "\" hangs on nothing");
            m_content.bones.push_back({name, parent, Place(bone.pivot), bone.hangs});
            Add(m_content.boneNames, name);
        }
    }

    void ReadSlots()
    {
        for (const std::string& name : m_source.slots) {
            m_content.slots.push_back({name, m_source.rest.Get(name, name)});
            Add(m_content.slotNames, name);
        }
        for (auto& [slot, shows] : m_source.rest) Named(m_content.slotNames, slot, "rest");
    }

    std::shared_ptr<Skin> SkinOf(const std::string& name)
    {
        if (auto known = m_data->FindSkin(name)) return known;
        m_content.skins.push_back(std::make_shared<Skin>(name));
        Add(m_content.skinNames, name);
        return m_content.skins.back();
    }

    void ReadParts()
    {
        for (const std::string& skin : m_source.skins) SkinOf(skin);
        for (auto& [name, part] : m_source.parts) Put(*SkinOf(part.skin), name, part);
    }

    void Put(Skin& skin, const std::string& name, const PartSource& source)
    {
        auto part = std::make_shared<SkeletonPart>();
        part->sprite = m_picture(source.picture.empty() ? name : source.picture);
        part->bone = Named(m_content.boneNames, source.bone, name);
        part->corner = Place(source.at);
        if (source.soft) {
            part->softBone = Named(m_content.boneNames, source.soft->bone, name);
            part->softFrom = Height(source.soft->from);
            part->softTo = Height(source.soft->to);
        }
        for (const std::string& hidden : source.hides) part->hides.push_back(Named(m_content.slotNames, hidden, name));
        for (auto& [bone, angle] : source.turns) part->turns.push_back({Named(m_content.boneNames, bone, name), angle});

        const std::string& slot = source.slot.empty() ? name : source.slot;
        std::string attachment = source.as.empty() ? slot : source.as;
        if (!source.with.empty()) {
            part->with = Named(m_content.slotNames, source.with, name);
            attachment = "with " + source.with;
        }
        skin.Put(Named(m_content.slotNames, slot, name), attachment, std::move(part));
    }

    // All faces lie in one place, so that the last one wins.
    void ReadFace(const std::string& skin, const OrderedMap<std::string, std::string>& shows)
    {
        auto face = std::make_shared<SkeletonPart>();
        for (auto& [slots, shown] : shows) {
            for (std::string_view slot : Split(slots, ' '))
                face->shows.push_back({Named(m_content.slotNames, slot, skin), shown});
        }
        SkinOf(skin)->Put(0, "face", std::move(face));
    }

    void ReadAnimation(const std::string& name, const AnimationSource& source)
    {
        SkeletonAnimation animation{.name = name, .length = source.length};
        for (const std::string& part : source.with) {
            const SkeletonAnimation& other = m_content.animations[Named(m_content.animationNames, part, name)];
            if (source.length == 0) animation.length = std::max(animation.length, other.length);
            Include(animation.bones, other.bones, other.length);
            Include(animation.slots, other.slots, other.length);
        }
        for (auto& [bones, curves] : source.bones) {
            for (std::string_view bone : Split(bones, ' ')) {
                animation.bones.push_back({Named(m_content.boneNames, bone, name), InUnits(curves), 0});
            }
        }
        for (auto& [slots, curves] : source.slots) {
            for (std::string_view slot : Split(slots, ' ')) {
                animation.slots.push_back({Named(m_content.slotNames, slot, name), curves, 0});
            }
        }
        for (auto& [mark, times] : source.marks) {
            for (float time : times) animation.marks.push_back({time, mark});
        }
        std::ranges::stable_sort(animation.marks, {}, &SkeletonAnimation::Mark::time);
        if (!animation.marks.empty() && animation.marks.back().time > animation.length) {
            throw Error("\"" + name + "\" has a mark after its end");
        }
        m_content.animations.push_back(std::move(animation));
        Add(m_content.animationNames, name);
    }

    template<class Lines> static void Include(Lines& lines, const Lines& others, float period)
    {
        for (auto line : others) {
            if (line.period == 0) line.period = period;
            lines.push_back(std::move(line));
        }
    }

    BoneCurves InUnits(BoneCurves curves) const
    {
        curves.x = Scaled(curves.x, m_source.scale);
        curves.y = Scaled(curves.y, -m_source.scale);
        return curves;
    }
    static KeyFrames Scaled(const KeyFrames& curve, float scale)
    {
        auto keys = curve.Keys();
        for (KeyFrames::Key& key : keys) key.value *= scale;
        return KeyFrames(std::move(keys));
    }

    const SkeletonSource& m_source;
    const PictureFinder& m_picture;
    std::unique_ptr<SkeletonData> m_data;
    SkeletonData::Content& m_content;
};

} // namespace

std::unique_ptr<SkeletonData> ReadSkeleton(std::string_view json, const PictureFinder& picture)
{
    SkeletonSource source;
    ReadJsonStrictly(json, source);
    return SkeletonReader(source, picture).Read();
}

} // namespace engine

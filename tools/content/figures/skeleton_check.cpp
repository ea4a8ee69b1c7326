/*
 * Walks a skeleton once and raises the first bone, slot or animation it names that isn't there.
 * Names are gathered on the way, so the order in Run matters: bones and slots come before the
 * parts and animations that refer to them. Sections that are absent count as empty.
 */
#include "skeleton_check.h"

#include <set>
#include <string>

#include "engine/core/text.h"

namespace content {

namespace {

class SkeletonCheck
{
public:
    SkeletonCheck(const Json& skeleton, const Source& blamed) : m_skeleton(skeleton), m_blamed(blamed) {}

    void Run()
    {
        for (const auto& [name, bone] : Member(m_skeleton, "bones").items()) {
            // The bone itself is added only after this lookup, so it can't be its own parent or
            // name a later one, and the bones can't form a ring.
            if (bone.contains("parent")) Need(m_bones, bone["parent"], "bone"); // parents stand first
            m_bones.insert(name);
        }
        // Here the slots are a list of names, the form that Dresser gives them.
        for (const Json& slot : Member(m_skeleton, "slots")) m_slots.insert(slot.get<std::string>());
        NeedKeys(m_slots, Member(m_skeleton, "rest"), "slot");
        for (const auto& [name, face] : Member(m_skeleton, "faces").items()) NeedKeys(m_slots, face, "slot");
        for (const auto& [name, part] : Member(m_skeleton, "parts").items()) CheckPart(name, part);
        for (const auto& [name, animation] : Member(m_skeleton, "animations").items()) {
            // Like parents, the animations named by "with" must stand earlier than the one that
            // names them.
            for (const Json& other : Member(animation, "with")) Need(m_animations, other, "animation");
            NeedKeys(m_bones, Member(animation, "bones"), "bone");
            NeedKeys(m_slots, Member(animation, "slots"), "slot");
            m_animations.insert(name);
        }
    }

private:
    using NamesThere = std::set<std::string, std::less<>>;

    static const Json& Member(const Json& object, const char* name)
    {
        // Static, because the caller gets a reference that has to stay valid after the return.
        static const Json none = Json::object();
        auto found = object.find(name);
        return found == object.end() ? none : *found;
    }

    void CheckPart(const std::string& name, const Json& part) const
    {
        Need(m_bones, part.value("bone", ""), "bone");
        // Without a "slot" the part's own name is taken: a part "hat" goes into the slot "hat". A
        // bone has no such fallback.
        Need(m_slots, part.value("slot", name), "slot");
        if (part.contains("soft")) Need(m_bones, part["soft"].value("bone", ""), "bone");
        if (part.contains("with")) Need(m_slots, part["with"], "slot");
        for (const Json& slot : Member(part, "hides")) Need(m_slots, slot, "slot");
        NeedKeys(m_bones, Member(part, "turns"), "bone");
    }

    // Several may share a line: "mouth lipstick".
    void NeedKeys(const NamesThere& known, const Json& object, const std::string& noun) const
    {
        // Only the keys are compared; the values aren't looked at.
        for (const auto& [names, value] : object.items()) {
            for (std::string_view name : engine::Split(names, ' ')) Need(known, std::string(name), noun);
        }
    }

    void Need(const NamesThere& known, const std::string& name, const std::string& noun) const
    {
        if (!known.contains(name)) m_blamed.FailAt('"' + name, "there is no " + noun + " \"" + name + "\"");
    }

    const Json& m_skeleton;
    const Source& m_blamed;
    NamesThere m_bones, m_slots, m_animations;
};

} // namespace

void CheckSkeleton(const Json& skeleton, const Source& blamed)
{
    SkeletonCheck(skeleton, blamed).Run();
}

} // namespace content

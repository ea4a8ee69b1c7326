/*
 * Copies a tree of objects in two passes: CopyTree builds all objects and components and notes
 * each pair in the twins, then Copy fills in the fields with their help. The result has no scene
 * and is not awake.
 */
#include "engine/core/error.h"
#include "engine/core/object.h"
#include "engine/core/twins.h"
#include "engine/core/value_type.h"

namespace engine {

std::unique_ptr<Object> Object::Copy() const
{
    Twins twins;
    Owned copy = CopyTree(twins);
    copy->m_name += "(Clone)";

    // The fields are copied once all copies exist, because they may refer to any of them.
    std::vector<Component*> originals;
    Collect(originals, true);
    for (Component* original : originals) {
        // Find can't fail here: CopyTree has already thrown for unregistered classes.
        const TypeInfo& type = *TypeInfo::Find(typeid(*original));
        auto& twin = static_cast<Component&>(*twins.Of(original->CurrentLife()));
        type.CopyFields(type.fromComponent(twin), type.fromComponent(*original), twins);
    }
    return copy;
}

Object::Owned Object::CopyTree(Twins& twins) const
{
    Owned copy = Build(m_name);
    twins.Add(*this, *copy);
    copy->m_tag = m_tag;
    copy->m_layer = m_layer;
    copy->m_activeItself = m_activeItself;
    copy->m_localPosition = m_localPosition;
    copy->m_localRotation = m_localRotation;
    copy->m_localAngles = m_localAngles;
    // Only local values are copied, so the copy lies relative to its new parent as the original
    // does to its own.
    copy->m_localScale = m_localScale;

    for (auto& component : m_components) {
        const TypeInfo* type = TypeInfo::Find(typeid(*component));
        if (!type || !type->addTo)
            throw Error(TypeName(typeid(*component)) + " can't be copied: it has no REGISTER_TYPE");
        Component& twin = type->addTo(*copy);
        twin.m_enabled = component->m_enabled;
        twins.Add(*component, twin);
    }
    for (auto& child : m_children) {
        Owned childCopy = child->CopyTree(twins);
        // Linked directly, without MoveTo: the tree is in no scene yet, and Wake marks the ranks
        // as stale later.
        childCopy->m_parent = copy.get();
        copy->m_children.push_back(std::move(childCopy));
    }
    return copy;
}

} // namespace engine

/*
 * Loads figures from their files, looks up their names and manages the parts of a Skin. A skin
 * keeps its parts in one list, `m_entries`; for each slot `m_firstOf` holds the index of its last
 * entry there, and `next` leads on to earlier ones until -1. Erasing single entries shifts these
 * indices, so Link has to follow before the next search.
 */
#include "engine/animation/skeleton_content.h"
#include "engine/assets/asset_kind.h"

namespace engine {

namespace {

// A figure's own pictures lie in the folder of its name.
const AssetFiles<SkeletonData> skeletons({".skeleton.json"}, [](AssetFile& file) -> std::shared_ptr<SkeletonData> {
    return ReadSkeleton(file.bytes, [&](const std::string& name) {
        // In a figure named cat, the picture "ear" is looked up as "cat/ear", while a name with a
        // slash is taken as it stands.
        bool isElsewhere = name.find('/') != std::string::npos;
        return AssetLoader<Sprite>::Find(isElsewhere ? name : file.name + "/" + name);
    });
});

int IndexIn(const NameIndex& names, std::string_view name)
{
    auto found = names.find(name);
    return found == names.end() ? -1 : found->second;
}

} // namespace

SkeletonData* AssetLoader<SkeletonData>::Load(std::string_view path)
{
    return skeletons.Load(path);
}

void Skin::Merge(const Skin& other)
{
    if (&other == this) return;
    DropStandIns(other);
    for (const Entry& entry : other.m_entries) Put(entry.key.slot, entry.key.name, entry.part);
}

// Removes this skin's stand-ins from the slots that the other skin fills.
void Skin::DropStandIns(const Skin& replacedBy)
{
    size_t dropped = std::erase_if(
        m_entries, [&](const Entry& entry) { return entry.part->with >= 0 && !replacedBy.IsEmpty(entry.key.slot); });
    if (dropped > 0) Link();
}

void Skin::Remove(const Skin& other)
{
    if (&other == this) return Clear();
    // Slot and name decide, so an entry goes even if it holds a different part than the other skin
    // does.
    std::erase_if(m_entries, [&](const Entry& entry) { return other.Has(entry.key.slot, entry.key.name); });
    Link();
}

void Skin::Remove(int slot, std::string_view attachment)
{
    int index = IndexOf(slot, attachment);
    if (index < 0) return;
    m_entries.erase(m_entries.begin() + index);
    Link();
}

std::vector<Skin::Key> Skin::Keys() const
{
    std::vector<Key> keys;
    for (const Entry& entry : m_entries) keys.push_back(entry.key);
    return keys;
}

void Skin::Clear()
{
    m_entries.clear();
    m_firstOf.clear();
}

const SkeletonPart* Skin::Find(int slot, std::string_view attachment) const
{
    int index = IndexOf(slot, attachment);
    return index < 0 ? nullptr : m_entries[index].part.get();
}

// Searches this skin's parts of the slot, the last one in the list first, for one whose `with`
// slot is filled in `worn`, which may be another skin.
const SkeletonPart* Skin::FindStandIn(int slot, const Skin& worn) const
{
    for (int i = IsEmpty(slot) ? -1 : m_firstOf[slot]; i >= 0; i = m_entries[i].next) {
        const SkeletonPart& part = *m_entries[i].part;
        if (part.with >= 0 && !worn.IsEmpty(part.with)) return &part;
    }
    return nullptr;
}

void Skin::Put(int slot, std::string_view attachment, std::shared_ptr<const SkeletonPart> part)
{
    if (int index = IndexOf(slot, attachment); index >= 0) {
        // The entry keeps its place in the chain, so no link changes.
        m_entries[index].part = std::move(part);
        return;
    }
    // Slots not seen before start as -1, an empty chain. The slot must not be negative.
    if (static_cast<size_t>(slot) >= m_firstOf.size()) m_firstOf.resize(slot + 1, -1);
    m_entries.push_back({{slot, std::string(attachment)}, std::move(part), m_firstOf[slot]});
    m_firstOf[slot] = static_cast<int>(m_entries.size()) - 1;
}

int Skin::IndexOf(int slot, std::string_view attachment) const
{
    int index = slot >= 0 && static_cast<size_t>(slot) < m_firstOf.size() ? m_firstOf[slot] : -1;
    while (index >= 0 && m_entries[index].key.name != attachment) index = m_entries[index].next;
    return index;
}

// Entries in slots 2, 5, 2 get `next` -1, -1, 0 and leave `m_firstOf[2]` at 2 and `m_firstOf[5]`
// at 1, the same chains that Put builds one by one.
void Skin::Link()
{
    std::ranges::fill(m_firstOf, -1);
    for (int i = 0; Entry & entry : m_entries) {
        entry.next = std::exchange(m_firstOf[entry.key.slot], i++);
    }
}

SkeletonData::SkeletonData() : content(std::make_unique<Content>()) {}

SkeletonData::~SkeletonData() = default;

std::shared_ptr<Skin> SkeletonData::FindSkin(std::string_view name) const
{
    int index = IndexIn(content->skinNames, name);
    // This is the data's own skin, not a copy: a change to it reaches everyone who holds it.
    return index < 0 ? nullptr : content->skins[index];
}

const std::vector<std::shared_ptr<Skin>>& SkeletonData::Skins() const
{
    return content->skins;
}

const SkeletonAnimation* SkeletonData::Content::FindAnimation(std::string_view name) const
{
    int index = IndexIn(animationNames, name);
    // Points into the list, so it holds only as long as the list isn't changed.
    return index < 0 ? nullptr : &animations[index];
}

bool SkeletonData::HasAnimation(std::string_view name) const
{
    return content->FindAnimation(name);
}

std::vector<std::string> SkeletonData::Animations() const
{
    std::vector<std::string> names;
    for (const SkeletonAnimation& animation : content->animations) names.push_back(animation.name);
    return names;
}

float SkeletonData::Duration(std::string_view animation) const
{
    auto* found = content->FindAnimation(animation);
    // An unknown name gives 0, just like an animation without length; HasAnimation tells them
    // apart.
    return found ? found->length : 0;
}

int SkeletonData::FindSlot(std::string_view name) const
{
    return IndexIn(content->slotNames, name);
}

int SkeletonData::FindBone(std::string_view name) const
{
    return IndexIn(content->boneNames, name);
}

std::string SkeletonData::SlotName(int slot) const
{
    bool exists = slot >= 0 && static_cast<size_t>(slot) < content->slots.size();
    return exists ? content->slots[slot].name : std::string();
}

} // namespace engine

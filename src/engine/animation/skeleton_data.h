#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/math.h"

namespace engine {

struct SkeletonPart;

// A set of attachments by slot and name: an outfit, a haircut, or a mixture. A later one wins where both have a name.
class Skin : public Record
{
public:
    explicit Skin(std::string name = {}) : m_name(std::move(name)) {}

    struct Key
    {
        int slot;
        std::string name;
        bool operator==(const Key&) const = default;
    };
    const std::string& Name() const { return m_name; }
    void Merge(const Skin& other);
    void Remove(const Skin& other); // all that the other one has
    void Remove(int slot, std::string_view attachment);
    bool Has(int slot, std::string_view attachment) const { return Find(slot, attachment); }
    std::vector<Key> Keys() const; // in the order in which they came
    void Clear();

    // For skeletons: the drawings behind the names, shared by all skins.
    const SkeletonPart* Find(int slot, std::string_view attachment) const;
    // Replaces whatever the slot shows; see `SkeletonPart::with`.
    const SkeletonPart* FindStandIn(int slot, const Skin& worn) const;
    bool IsEmpty(int slot) const
    {
        return slot < 0 || static_cast<size_t>(slot) >= m_firstOf.size() || m_firstOf[slot] < 0;
    }
    template<class Function> void ForEachPart(const Function& function) const
    {
        for (const Entry& entry : m_entries) function(*entry.part);
    }
    void Put(int slot, std::string_view attachment, std::shared_ptr<const SkeletonPart> part);

private:
    struct Entry
    {
        Key key;
        std::shared_ptr<const SkeletonPart> part;
        int next; // of the same slot, -1 = none
    };
    int IndexOf(int slot, std::string_view attachment) const;
    void DropStandIns(const Skin& replacedBy);
    void Link();

    std::string m_name;
    std::vector<Entry> m_entries;
    std::vector<int> m_firstOf; // by slot
};

// A figure as its file describes it, shared by all that show it. Named skins keep what is merged into them.
class SkeletonData : public Tracked
{
public:
    SkeletonData();
    ~SkeletonData() override;

    std::shared_ptr<Skin> FindSkin(std::string_view name) const; // null when it has none of that name
    const std::vector<std::shared_ptr<Skin>>& Skins() const;     // in the file's order
    bool HasAnimation(std::string_view name) const;
    std::vector<std::string> Animations() const;
    float Duration(std::string_view animation) const; // 0 when it has none of that name
    int FindSlot(std::string_view name) const;        // -1
    int FindBone(std::string_view name) const;        // -1
    std::string SlotName(int slot) const;

    struct Content;
    std::unique_ptr<Content> content;
};

template<> struct AssetLoader<SkeletonData>
{
    static SkeletonData* Load(std::string_view path);
};

} // namespace engine

/*
 * A map that remembers the order of insertion. The entries lie in a vector in that order, each in
 * its own allocation, and a hash map leads from a key to its index there. Both must change
 * together, which operator[], Remove and Clear take care of.
 */
#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

namespace detail {

template<class K> struct KeyHash : std::hash<K>
{
};
// Together with std::equal_to<> this lets a string map be searched by std::string_view without
// building a std::string.
template<> struct KeyHash<std::string> : std::hash<std::string_view>
{
    using is_transparent = void;
};

} // namespace detail

// A map that is walked in the order in which its keys came in. Replacing a value keeps the key's place.
template<class K, class V> class OrderedMap
{
public:
    using Entry = std::pair<const K, V>;
    using Lookup = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, const K&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<K, V>> entries)
    {
        // A repeated key keeps its first place and takes the last value: a=1, b=2, a=3 gives a=3,
        // b=2.
        for (auto& [key, value] : entries) (*this)[key] = value;
    }
    OrderedMap(const OrderedMap& other) { *this = other; }
    OrderedMap(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(const OrderedMap& other)
    {
        // Clear would otherwise empty the very map that is to be copied.
        if (this == &other) return *this;
        Clear();
        for (auto& [key, value] : other) (*this)[key] = value;
        return *this;
    }
    OrderedMap& operator=(OrderedMap&&) noexcept = default;

    // A missing key is added at the end with a V(). The reference stays valid while others are
    // added or removed, because the entry itself never moves.
    V& operator[](const K& key)
    {
        if (V* found = Find(key)) return *found;
        // The size before the insertion is the new entry's index: the third key gets 2.
        m_places.emplace(key, m_entries.size());
        m_entries.push_back(std::make_unique<Entry>(key, V()));
        return m_entries.back()->second;
    }
    V* Find(Lookup key)
    {
        auto place = m_places.find(key);
        return place == m_places.end() ? nullptr : &m_entries[place->second]->second;
    }
    const V* Find(Lookup key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(Lookup key) const { return Find(key) != nullptr; }
    V Get(Lookup key, V fallback = V()) const
    {
        const V* found = Find(key);
        return found ? *found : fallback;
    }

    // Takes time in proportion to the size, as all later entries move up.
    bool Remove(Lookup key)
    {
        auto place = m_places.find(key);
        if (place == m_places.end()) return false;
        size_t index = place->second;
        m_places.erase(place);
        m_entries.erase(m_entries.begin() + index);
        // The comparison counts as 1 or 0. After removing index 1, an index of 2 becomes 1 and 0
        // stays.
        for (auto& [other, at] : m_places) at -= at > index;
        return true;
    }
    void Clear()
    {
        m_places.clear();
        m_entries.clear();
    }

    size_t Size() const { return m_entries.size(); }
    bool IsEmpty() const { return m_entries.empty(); }
    Entry& At(size_t index) { return *m_entries.at(index); }
    const Entry& At(size_t index) const { return *m_entries.at(index); }
    // The order counts, too: the same pairs inserted in another order aren't equal.
    bool operator==(const OrderedMap& other) const
    {
        if (Size() != other.Size()) return false;
        for (size_t i = 0; i < Size(); ++i) {
            if (At(i) != other.At(i)) return false;
        }
        return true;
    }

    // Wraps the vector's iterator and looks through the pointer, so loops see the entries. Adding
    // or removing during a walk may invalidate it.
    template<class Inner, class E> struct Walk
    {
        Inner at;
        E& operator*() const { return **at; }
        E* operator->() const { return &**at; }
        Walk& operator++() { return ++at, *this; }
        bool operator==(const Walk&) const = default;
    };
    using Entries = std::vector<std::unique_ptr<Entry>>;
    auto begin() { return Walk<typename Entries::iterator, Entry>{m_entries.begin()}; }
    auto end() { return Walk<typename Entries::iterator, Entry>{m_entries.end()}; }
    auto begin() const { return Walk<typename Entries::const_iterator, const Entry>{m_entries.begin()}; }
    auto end() const { return Walk<typename Entries::const_iterator, const Entry>{m_entries.end()}; }

private:
    Entries m_entries;
    std::unordered_map<K, size_t, detail::KeyHash<K>, std::equal_to<>> m_places;
};

} // namespace engine

#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/tween/ease.h"

namespace engine {

// A number over time. Written as its keys, time and value each: "0 1, 1.2 1.01, 2.4 1". The value passes through them
// on a smooth curve. An ease after a key says how to get there from the key before instead: "0 0, 0.3 10 OutBack";
// "Hold" keeps the earlier value until then. A single number never changes.
class KeyFrames
{
public:
    struct Key
    {
        float time = 0, value = 0;
        std::optional<Ease> ease;
        bool holds = false;
        float slope = 0; // of the smooth curve
    };

    KeyFrames() = default;
    explicit KeyFrames(std::vector<Key> keys);

    bool IsEmpty() const { return m_keys.empty(); }
    float At(float time) const; // 0 when it is empty; beyond the ends it stands still
    const std::vector<Key>& Keys() const { return m_keys; }

private:
    std::vector<Key> m_keys;
};

// A text over time: "0 open, 0.3 closed, 0.42 open". A single text without a time never changes; "-" is the
// empty text.
class Switches
{
public:
    struct Key
    {
        float time;
        std::string value;
    };

    Switches() = default;
    explicit Switches(std::vector<Key> keys) : m_keys(std::move(keys)) {}

    bool IsEmpty() const { return m_keys.empty(); }
    const std::string& At(float time) const; // before the first key it is the first one's
    const std::vector<Key>& Keys() const { return m_keys; }

private:
    std::vector<Key> m_keys;
};

bool ReadLiteral(std::string_view text, KeyFrames& value);
std::string WriteLiteral(const KeyFrames& value);
bool ReadLiteral(std::string_view text, Switches& value);
std::string WriteLiteral(const Switches& value);

// The keys of any such text, their values unread; none when it makes no sense.
struct WrittenKey
{
    KeyFrames::Key key;
    std::string_view value;
};
std::vector<WrittenKey> SplitKeys(std::string_view text);

} // namespace engine

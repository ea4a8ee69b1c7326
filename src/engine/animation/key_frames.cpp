/*
 * Reads, writes and evaluates values over time. SplitKeys cuts a text into times and unread
 * values, the ReadLiteral functions turn those into numbers or words, and the KeyFrames
 * constructor works out the slopes. For a given time, KeyFrames blends between the keys on both
 * sides, while Switches takes the earlier one. Times must rise strictly, since they are searched
 * by bisection and their differences are divided by.
 */
#include "engine/animation/key_frames.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

namespace {

float Steepness(const KeyFrames::Key& a, const KeyFrames::Key& b)
{
    return (b.value - a.value) / (b.time - a.time);
}

// The slope of the curve at a key. The harmonic mean keeps the curve from overshooting; where the direction changes,
// the slope is 0.
float Slope(float before, float after, float timeBefore, float timeAfter)
{
    // Also keeps 0 out of the divisions below. With gaps of 1 on both sides and steepness 1 and 3,
    // a and b are 3 and the slope is 6 / (3 + 1) = 1.5, less than the plain mean of 2.
    if (before * after <= 0) return 0;
    float a = 2 * timeAfter + timeBefore, b = timeAfter + 2 * timeBefore;
    return (a + b) / (a / before + b / after);
}

// If the last word says how the value gets there, reads it and takes it off the value.
void ReadWay(std::string_view& value, KeyFrames::Key& key)
{
    size_t blank = value.rfind(' ');
    if (blank == std::string_view::npos || !std::isalpha(static_cast<unsigned char>(value[blank + 1]))) return;
    std::string_view word = value.substr(blank + 1);
    key.holds = word == "Hold";
    if (!key.holds) key.ease = ReadEnum<Ease>(word);
    // An unknown word stays part of the value, so a text of several words is kept whole unless it
    // ends in "Hold" or an ease.
    if (key.holds || key.ease) value = Trim(value.substr(0, blank));
}

template<class Key> auto KeyAfter(const std::vector<Key>& keys, float time)
{
    return std::ranges::upper_bound(keys, time, {}, &Key::time);
}

} // namespace

KeyFrames::KeyFrames(std::vector<Key> keys) : m_keys(std::move(keys))
{
    size_t last = m_keys.size() - 1;
    // Two keys as read from a text keep slope 0, so the curve between them starts and ends flat.
    if (m_keys.size() < 3) return;
    for (size_t i = 1; i < last; ++i) {
        m_keys[i].slope = Slope(Steepness(m_keys[i - 1], m_keys[i]), Steepness(m_keys[i], m_keys[i + 1]),
                                m_keys[i].time - m_keys[i - 1].time, m_keys[i + 1].time - m_keys[i].time);
    }
    if (m_keys[0].value == m_keys[last].value) { // it may loop, so its ends get one slope
        // "0 0, 1 4, 3 -4, 4 0" rises by 4 per unit of time in its last stretch and in its first,
        // so both ends get slope 4 and a loop runs through 0 without a halt.
        m_keys[0].slope = m_keys[last].slope =
            Slope(Steepness(m_keys[last - 1], m_keys[last]), Steepness(m_keys[0], m_keys[1]),
                  m_keys[last].time - m_keys[last - 1].time, m_keys[1].time - m_keys[0].time);
    }
}

float KeyFrames::At(float time) const
{
    if (m_keys.empty()) return 0;
    auto next = KeyAfter(m_keys, time);
    if (next == m_keys.begin()) return next->value;
    const Key& a = *(next - 1);
    if (next == m_keys.end() || next->holds) return a.value;

    const Key& b = *next;
    float length = b.time - a.time, t = (time - a.time) / length;
    if (b.ease) return a.value + (b.value - a.value) * Evaluate(*b.ease, t);
    float u = 1 - t;
    // A cubic Hermite curve: a.value at t = 0, b.value at t = 1, with the keys' slopes there.
    // These are per unit of time, hence the factor `length`.
    return a.value * u * u * (1 + 2 * t) + b.value * t * t * (3 - 2 * t) + length * t * u * (a.slope * u - b.slope * t);
}

// Needs at least one key. A key counts from its exact time on: "0 open, 0.3 closed" gives "closed"
// at 0.3.
const std::string& Switches::At(float time) const
{
    auto next = KeyAfter(m_keys, time);
    return (next == m_keys.begin() ? next : next - 1)->value;
}

std::vector<WrittenKey> SplitKeys(std::string_view text)
{
    std::vector<WrittenKey> keys;
    for (std::string_view part : Split(text, ',')) {
        part = Trim(part);
        WrittenKey& written = keys.emplace_back();
        size_t blank = part.find(' ');
        if (blank == std::string_view::npos) { // alone
            written.value = part;
            // A value without a time is valid only as the whole text; comparing the sizes rejects
            // "5, 1 2", where more follows. Its time stays 0.
            return keys.size() == 1 && part.size() == Trim(text).size() && !part.empty() ? keys
                                                                                         : std::vector<WrittenKey>();
        }
        written.value = Trim(part.substr(blank));
        ReadWay(written.value, written.key);
        if (!ReadNumber(part.substr(0, blank), written.key.time)) return {};
        if (keys.size() > 1 && keys[keys.size() - 2].key.time >= written.key.time) return {};
    }
    return keys;
}

bool ReadLiteral(std::string_view text, KeyFrames& value)
{
    std::vector<KeyFrames::Key> keys;
    for (auto& [key, number] : SplitKeys(text)) {
        if (!ReadNumber(number, keys.emplace_back(key).value)) return false;
    }
    value = KeyFrames(std::move(keys));
    return !value.IsEmpty();
}

std::string WriteLiteral(const KeyFrames& value)
{
    std::vector<std::string> parts;
    for (const KeyFrames::Key& key : value.Keys()) {
        parts.push_back(Format("{0} {1}", key.time, key.value));
        if (key.holds) parts.back() += " Hold";
        if (key.ease) parts.back() += " " + NameOf(*key.ease);
    }
    return Join(parts, ", ");
}

bool ReadLiteral(std::string_view text, Switches& value)
{
    std::vector<Switches::Key> keys;
    for (auto& [key, word] : SplitKeys(text)) keys.push_back({key.time, word == "-" ? "" : std::string(word)});
    value = Switches(std::move(keys));
    return !value.IsEmpty();
}

std::string WriteLiteral(const Switches& value)
{
    std::vector<std::string> parts;
    for (const Switches::Key& key : value.Keys()) {
        parts.push_back(Format("{0} {1}", key.time, key.value.empty() ? std::string("-") : key.value));
    }
    return Join(parts, ", ");
}

} // namespace engine

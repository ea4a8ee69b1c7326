/*
 * Evaluates curves of numbers and of colours, reads them from text and writes them back. Both
 * kinds share one template for the value at a place and one for reading. A pointer to member tells
 * these which field of a key to use, and its type chooses the overload of `ReadValue`.
 */
#include "engine/render/curve.h"

#include <algorithm>

#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

namespace {

template<class Key, class Value> Value ValueAt(const std::vector<Key>& keys, float place, Value Key::*value)
{
    if (keys.empty()) return Value();
    if (keys.size() == 1 || place <= keys.front().at) return keys.front().*value;
    for (size_t i = 1; i < keys.size(); ++i) {
        const Key &a = keys[i - 1], &b = keys[i];
        // With keys "0 1, 0.5 1.4, 1 0", place 0.75 lies halfway from 1.4 to 0 and gives 0.7. Two
        // keys at one place make a jump and never divide by zero, as no place from `a.at` on is
        // below an equal `b.at`.
        if (place < b.at) return Lerp(a.*value, b.*value, (place - a.at) / (b.at - a.at));
    }
    return keys.back().*value;
}

bool ReadValue(std::string_view text, float& value)
{
    return ReadNumber(text, value);
}
bool ReadValue(std::string_view text, Color& value)
{
    return ReadLiteral(text, value);
}

template<class Key, class Value> bool ReadKeys(std::string_view text, std::vector<Key>& keys, Value Key::*value)
{
    std::vector<Key> read;
    for (std::string_view part : Split(text, ',')) {
        part = Trim(part);
        Key key{};
        size_t space = part.find(' ');
        // A part without a space is a value alone and stays at place 0, so "2" becomes one key
        // that holds everywhere.
        if (space == std::string_view::npos) {
            if (!ReadValue(part, key.*value)) return false;
        } else if (!ReadNumber(part.substr(0, space), key.at) || !ReadValue(Trim(part.substr(space)), key.*value) ||
                   (!read.empty() && key.at < read.back().at)) {
            return false;
        }
        read.push_back(key);
    }
    // A part that can't be read returns before this, so the curve then keeps its old keys.
    keys = std::move(read);
    return !keys.empty();
}

} // namespace

float Curve::At(float place) const
{
    return ValueAt(keys, place, &Key::value);
}

Color ColorCurve::At(float place) const
{
    return ValueAt(keys, place, &Key::color);
}

bool ReadLiteral(std::string_view text, Curve& curve)
{
    return ReadKeys(text, curve.keys, &Curve::Key::value);
}

bool ReadLiteral(std::string_view text, ColorCurve& curve)
{
    return ReadKeys(text, curve.keys, &ColorCurve::Key::color);
}

std::string WriteLiteral(const Curve& curve)
{
    std::vector<std::string> parts;
    for (auto& key : curve.keys) parts.push_back(Format("{0} {1}", key.at, key.value));
    return Join(parts, ", ");
}

std::string WriteLiteral(const ColorCurve& curve)
{
    std::vector<std::string> parts;
    for (auto& key : curve.keys) parts.push_back(Format("{0} {1}", key.at, WriteLiteral(key.color)));
    return Join(parts, ", ");
}

} // namespace engine

/*
 * Holds a curve as keys sorted by time and works out the values between them with cubic Hermite
 * pieces. `ReadLiteral` checks the order of the keys and fills in the slopes that the text leaves
 * out; `Evaluate` relies on both. Copies of a curve share one unchangeable list, and an empty
 * curve has no list.
 */
#include "engine/tween/ease_curve.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

EaseCurve::EaseCurve(std::vector<Key> keys)
{
    if (!keys.empty()) m_keys = std::make_shared<const std::vector<Key>>(std::move(keys));
}

const std::vector<EaseCurve::Key>& EaseCurve::Keys() const
{
    static const std::vector<Key> none;
    return m_keys ? *m_keys : none;
}

float EaseCurve::Evaluate(float time) const
{
    auto& keys = Keys();
    if (keys.empty()) return 0;
    // Negated so that NaN gets the first value. A single key is dealt with by these two checks, so
    // below there is a key on either side of `time`.
    if (!(time > keys.front().time)) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    const Key &a = next[-1], &b = *next;
    // Slopes are per unit of time, hence the factor `length` beside them below.
    float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.slopeOut + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.slopeIn;
}

bool ReadLiteral(std::string_view text, EaseCurve& value)
{
    std::vector<EaseCurve::Key> keys;
    std::vector<bool> isSmooth;
    if (Trim(text).empty()) return value = EaseCurve(), true;
    for (std::string_view part : Split(text, ',')) {
        std::vector<float> numbers;
        for (std::string_view number : Split(Trim(part), ' ')) {
            if (!number.empty() && !ReadNumber(number, numbers.emplace_back())) return false;
        }
        if (numbers.size() != 2 && numbers.size() != 4) return false;
        // Times must rise strictly, as the slopes below and `Evaluate` divide by their
        // differences.
        if (!keys.empty() && numbers[0] <= keys.back().time) return false;
        isSmooth.push_back(numbers.size() == 2);
        numbers.resize(4);
        keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
    }
    for (size_t i = 0; i < keys.size(); ++i) {
        if (!isSmooth[i] || keys.size() == 1) continue;
        // A smooth key takes the slope between its neighbours; an end key uses itself for the
        // missing one. With "0 0, 0.6 1.1, 1 1" the middle slope is 1 and the last is -0.25.
        const EaseCurve::Key &before = keys[i ? i - 1 : 0], &after = keys[std::min(i + 1, keys.size() - 1)];
        keys[i].slopeIn = keys[i].slopeOut = (after.value - before.value) / (after.time - before.time);
    }
    value = EaseCurve(std::move(keys));
    return true;
}

std::string WriteLiteral(const EaseCurve& value)
{
    std::vector<std::string> parts;
    for (auto& key : value.Keys()) {
        // Slopes are written even for smooth keys, so reading takes them as given.
        parts.push_back(Format("{0} {1} {2} {3}", key.time, key.value, key.slopeIn, key.slopeOut));
    }
    return Join(parts, ", ");
}

} // namespace engine

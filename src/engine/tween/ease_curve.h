#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/tween/ease.h"

namespace engine {

// A value over time through a few keys, drawn by hand: "0 0, 0.6 1.1, 1 1" are times and values. Two further numbers
// of a key are the slopes before and after it; otherwise the line is smooth.
class EaseCurve
{
public:
    struct Key
    {
        float time = 0, value = 0;
        float slopeIn = 0, slopeOut = 0;
        bool operator==(const Key&) const = default;
    };

    EaseCurve() = default;
    explicit EaseCurve(std::vector<Key> keys);

    bool IsEmpty() const { return !m_keys; }
    const std::vector<Key>& Keys() const;
    float Evaluate(float time) const; // the first or last value outside of the keys
    bool operator==(const EaseCurve& other) const { return Keys() == other.Keys(); }

private:
    std::shared_ptr<const std::vector<Key>> m_keys;
};

bool ReadLiteral(std::string_view text, EaseCurve& value);
std::string WriteLiteral(const EaseCurve& value);

} // namespace engine

#include "engine/ui/type/distance_field.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

namespace {

constexpr float far = 1e10f;

// Squared distances along one row or column: the lower envelope of a parabola over each texel.
class Envelope
{
public:
    void Apply(float* line, int step, int count)
    {
        m_heights.resize(count);
        m_bottoms.resize(count);
        m_borders.resize(count + 1);
        int last = 0;
        m_heights[0] = line[0];
        m_bottoms[0] = 0;
        m_borders[0] = -far;
        m_borders[1] = far;
        for (int at = 1; at < count; ++at) {
            m_heights[at] = line[at * step];
            float border = Crossing(m_bottoms[last], at);
            while (last > 0 && border <= m_borders[last]) border = Crossing(m_bottoms[--last], at);
            m_bottoms[++last] = at;
            m_borders[last] = border;
            m_borders[last + 1] = far;
        }
        for (int at = 0, piece = 0; at < count; ++at) {
            while (m_borders[piece + 1] < static_cast<float>(at)) ++piece;
            auto way = static_cast<float>(at - m_bottoms[piece]);
            line[at * step] = m_heights[m_bottoms[piece]] + way * way;
        }
    }

private:
    float Crossing(int a, int b) const
    {
        auto x = static_cast<float>(a), y = static_cast<float>(b);
        return (m_heights[b] - m_heights[a] + y * y - x * x) / (2 * (y - x));
    }

    std::vector<float> m_heights, m_borders;
    std::vector<int> m_bottoms;
};

void SpreadDistances(std::vector<float>& grid, int width, int height)
{
    static Envelope envelope;
    for (int x = 0; x < width; ++x) envelope.Apply(&grid[x], width, height);
    for (int y = 0; y < height; ++y) envelope.Apply(&grid[static_cast<size_t>(y) * width], 1, width);
}

} // namespace

DistanceField::DistanceField(const std::vector<Coverage>& parts, float stroke)
{
    float radius = stroke / 2;
    int margin = reach + static_cast<int>(std::ceil(radius));
    int right = std::numeric_limits<int>::min(), bottom = std::numeric_limits<int>::max();
    left = bottom, top = right;
    for (const Coverage& part : parts) {
        if (part.pixels.empty()) continue;
        left = std::min(left, part.left - margin);
        top = std::max(top, part.top + margin);
        right = std::max(right, part.left + part.width + margin);
        bottom = std::min(bottom, part.top - part.height - margin);
    }
    if (right <= left) return;
    width = right - left;
    height = top - bottom;

    texels.resize(static_cast<size_t>(width) * height);
    for (const Coverage& part : parts) {
        for (int y = 0; y < part.height; ++y) {
            uint8_t* row = &texels[static_cast<size_t>(y + top - part.top) * width + part.left - left];
            const uint8_t* from = &part.pixels[static_cast<size_t>(y) * part.width];
            for (int x = 0; x < part.width; ++x) row[x] = std::max(row[x], from[x]);
        }
    }

    // A texel that is partly covered lies within half a texel of the edge.
    static std::vector<float> outside, inside;
    outside.resize(texels.size());
    inside.resize(texels.size());
    for (size_t i = 0; i < texels.size(); ++i) {
        float way = 0.5f - static_cast<float>(texels[i]) / 255;
        outside[i] = texels[i] == 0 ? far : way > 0 ? way * way : 0;
        inside[i] = texels[i] == 255 ? far : way < 0 ? way * way : 0;
    }
    SpreadDistances(outside, width, height);
    SpreadDistances(inside, width, height);
    for (size_t i = 0; i < texels.size(); ++i) {
        float way = std::sqrt(inside[i]) - std::sqrt(outside[i]) + radius;
        texels[i] = static_cast<uint8_t>(std::lround(std::clamp(0.5f + way / (2 * reach), 0.0f, 1.0f) * 255));
    }
}

} // namespace engine

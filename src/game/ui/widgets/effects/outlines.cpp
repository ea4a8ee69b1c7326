/*
 * Places the shifted copies that AddCopy makes in three patterns: the eight directions around the
 * graphic, a grid, and rings. Each pattern notes the size of the graphic before its first copy,
 * because the stream grows with every copy while the graphic stays at its end. Room for all copies
 * is reserved beforehand, so the stream need not move while it grows. Grid and rings send their
 * counts through their own setters on creation, so that values from the fields keep to the same
 * limits.
 */
#include "game/ui/widgets/effects/outlines.h"

#include <algorithm>
#include <cmath>

namespace NerioGame {

REGISTER_TYPE(Outline8);
REGISTER_TYPE(BoxOutline);
REGISTER_TYPE(CircleOutline);

void Outline8::ModifyVertices(VertexStream& vertices)
{
    size_t size = vertices.size();
    vertices.reserve(9 * size);
    for (int x : {-1, 0, 1}) {
        for (int y : {-1, 0, 1}) {
            // The middle is left out, as the graphic itself lies there.
            if (x != 0 || y != 0) AddCopy(vertices, size, Vec2(x, y) * EffectDistance());
        }
    }
}

// Box

void BoxOutline::Created()
{
    // Clamps the values that the template has set.
    SetHalfSampleCountX(m_halfSampleCountX);
    SetHalfSampleCountY(m_halfSampleCountY);
}

void BoxOutline::SetHalfSampleCountX(int count)
{
    m_halfSampleCountX = std::clamp(count, 1, maxHalfSampleCount);
    GraphicChanged();
}

void BoxOutline::SetHalfSampleCountY(int count)
{
    m_halfSampleCountY = std::clamp(count, 1, maxHalfSampleCount);
    GraphicChanged();
}

void BoxOutline::ModifyVertices(VertexStream& vertices)
{
    size_t size = vertices.size();
    vertices.reserve(size * static_cast<size_t>((2 * m_halfSampleCountX + 1) * (2 * m_halfSampleCountY + 1)));
    // The outermost copies lie at EffectDistance, however fine the grid is: a distance of 2 with 4
    // copies to a side puts them 0.5 apart.
    Vec2 step = EffectDistance() / Vec2(m_halfSampleCountX, m_halfSampleCountY);
    for (int x = -m_halfSampleCountX; x <= m_halfSampleCountX; ++x) {
        for (int y = -m_halfSampleCountY; y <= m_halfSampleCountY; ++y) {
            if (x != 0 || y != 0) AddCopy(vertices, size, Vec2(x, y) * step);
        }
    }
}

// Circle

void CircleOutline::Created()
{
    SetCircleCount(m_circleCount);
    SetFirstSample(m_firstSample);
    SetSampleIncrement(m_sampleIncrement);
}

void CircleOutline::SetCircleCount(int count)
{
    m_circleCount = std::max(count, 1);
    GraphicChanged();
}

void CircleOutline::SetFirstSample(int count)
{
    // Later rings only add to this, so no ring has fewer than 2 copies and the turn between them
    // is at most half a circle.
    m_firstSample = std::max(count, 2);
    GraphicChanged();
}

void CircleOutline::SetSampleIncrement(int count)
{
    m_sampleIncrement = std::max(count, 1);
    GraphicChanged();
}

void CircleOutline::ModifyVertices(VertexStream& vertices)
{
    size_t size = vertices.size();
    // The sum over all rings: 2 rings that begin with 4 copies and grow by 2 give (2 + 8) * 2 / 2
    // = 10, which is 4 + 6.
    int copies = ((m_circleCount - 1) * m_sampleIncrement + 2 * m_firstSample) * m_circleCount / 2;
    vertices.reserve(size * static_cast<size_t>(copies + 1));
    Vec2 step = EffectDistance() / static_cast<float>(m_circleCount);
    int samples = m_firstSample;
    for (int ring = 1; ring <= m_circleCount; ++ring, samples += m_sampleIncrement) {
        float turn = 2 * pi / static_cast<float>(samples);
        float angle = ring % 2 == 1 ? turn / 2 : 0; // the copies of one ring lie between those of the next
        for (int i = 0; i < samples; ++i, angle += turn) {
            AddCopy(vertices, size, static_cast<float>(ring) * step * Vec2(std::cos(angle), std::sin(angle)));
        }
    }
}

} // namespace NerioGame

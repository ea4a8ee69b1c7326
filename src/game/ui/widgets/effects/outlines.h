#pragma once

#include "game/ui/widgets/effects/modified_shadow.h"

namespace NerioGame {

// Copies on all four sides and corners.
class Outline8 : public ModifiedShadow
{
    FIELDS(Outline8, ModifiedShadow)
public:
    void ModifyVertices(VertexStream& vertices) override;
};

// A grid of copies, for wide outlines with square corners.
class BoxOutline : public ModifiedShadow
{
    FIELDS(BoxOutline, ModifiedShadow, m_halfSampleCountX, m_halfSampleCountY)
public:
    static constexpr int maxHalfSampleCount = 20;

    int HalfSampleCountX() const { return m_halfSampleCountX; } // copies from the middle to each side
    void SetHalfSampleCountX(int count);
    int HalfSampleCountY() const { return m_halfSampleCountY; }
    void SetHalfSampleCountY(int count);
    void ModifyVertices(VertexStream& vertices) override;

protected:
    void Created() override;

private:
    int m_halfSampleCountX = 1, m_halfSampleCountY = 1;
};

// Rings of copies, for wide outlines with round corners.
class CircleOutline : public ModifiedShadow
{
    FIELDS(CircleOutline, ModifiedShadow, m_circleCount, m_firstSample, m_sampleIncrement)
public:
    int CircleCount() const { return m_circleCount; }
    void SetCircleCount(int count);
    int FirstSample() const { return m_firstSample; } // copies on the innermost ring
    void SetFirstSample(int count);
    int SampleIncrement() const { return m_sampleIncrement; } // how many more each further ring has
    void SetSampleIncrement(int count);
    void ModifyVertices(VertexStream& vertices) override;

protected:
    void Created() override;

private:
    int m_circleCount = 2, m_firstSample = 4, m_sampleIncrement = 2;
};

} // namespace NerioGame

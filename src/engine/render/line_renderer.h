#pragma once

#include <vector>

#include "engine/render/curve.h"
#include "engine/render/drawable.h"

namespace engine {

// A band along points in the world.
class LineRenderer : public Renderer
{
    FIELDS(LineRenderer, Renderer, m_texture, width, widthFactor, colors, alpha, followsObject)
public:
    int Count() const { return static_cast<int>(m_points.size()); }
    void SetCount(int count); // new points repeat the last one
    Vec3 Point(int index) const { return m_points.at(index); }
    void SetPoint(int index, Vec3 point) { m_points.at(index) = point; }
    void SetPoints(std::vector<Vec3> points) { m_points = std::move(points); }
    void Draw(DrawList& list) override;

    Curve width{0.1f}; // world units, along the line
    float widthFactor = 1;
    ColorCurve colors;
    Curve alpha{1};
    bool followsObject = false; // points are in the object's units

private:
    void AddEdge(size_t point, float place);

    Ptr<Texture> m_texture; // along the line from left to right
    std::vector<Vec3> m_points, m_placed;
    Mesh m_mesh;
};

} // namespace engine

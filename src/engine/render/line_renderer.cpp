/*
 * Builds a flat band of triangles along a row of points, anew at each drawing. `Draw` places the
 * points in the world and measures the whole length, then calls `AddEdge` for each point in order.
 * That order matters, as each edge after the first is joined to the two vertices before it.
 */
#include "engine/render/line_renderer.h"

#include <algorithm>

#include <glm/geometric.hpp>

namespace engine {

REGISTER_TYPE(LineRenderer);

void LineRenderer::SetCount(int count)
{
    m_points.resize(std::max(count, 0), m_points.empty() ? Vec3(0) : m_points.back());
}

void LineRenderer::Draw(DrawList& list)
{
    if (Count() < 2) return;
    m_placed = m_points;
    if (followsObject) {
        for (Vec3& point : m_placed) point = Owner().ToWorld(point);
    }
    float length = 0;
    for (size_t i = 1; i < m_placed.size(); ++i) length += glm::distance(m_placed[i - 1], m_placed[i]);
    // Points that all coincide have no direction, and the division below would be by zero.
    if (length <= 0) return;

    m_mesh.Clear();
    float gone = 0;
    for (size_t i = 0; i < m_placed.size(); ++i) {
        if (i > 0) gone += glm::distance(m_placed[i - 1], m_placed[i]);
        // The place goes by distance, not by count: points at 0, 1 and 4 along a straight line get
        // 0, 0.25 and 1.
        AddEdge(i, gone / length);
    }
    list.Add({.texture = m_texture.Get(), .material = GetMaterial().Get()}, m_mesh.vertices, m_mesh.indices);
}

// Two vertices across the line, along the middle between the stretches that meet there.
void LineRenderer::AddEdge(size_t point, float place)
{
    auto direction = [&](size_t from, size_t to) {
        Vec2 way = m_placed[to] - m_placed[from];
        float size = glm::length(way);
        return size > 0 ? way / size : Vec2(0);
    };
    Vec2 before = point > 0 ? direction(point - 1, point) : Vec2(0);
    Vec2 after = point + 1 < m_placed.size() ? direction(point, point + 1) : Vec2(0);
    Vec2 along = before + after;
    float size = glm::length(along);
    // Where the line turns straight back the two directions cancel out, so the one it came by is
    // kept.
    along = size > 1e-3f ? along / size : before;
    // A band keeps its width round a bend. At a sharp one its corner is limited, or it would reach out far.
    Vec2 stretch = point > 0 ? before : after;
    // At a right angle the dot product is about 0.71 and the corner 1.41 times as wide; the limit
    // of 0.5 allows at most twice the width.
    float miter = 1 / std::max(glm::dot(along, stretch), 0.5f);
    Vec2 side = Vec2(-along.y, along.x) * (width.At(place) * widthFactor * miter / 2);

    Color color = colors.At(place) * Tint();
    color.a *= alpha.At(place);
    for (float half : {-1.0f, 1.0f}) {
        Vertex vertex;
        vertex.position = m_placed[point] + Vec3(side * half, 0);
        vertex.uv = {place, half < 0 ? 1 : 0};
        vertex.color = ToBytes(color);
        m_mesh.vertices.push_back(vertex);
    }
    if (point == 0) return;
    auto last = static_cast<uint16_t>(m_mesh.vertices.size() - 1);
    // With four vertices `last` is 3, which gives the triangles 0, 1, 3 and 3, 2, 0.
    for (int corner : {3, 2, 0, 0, 1, 3}) m_mesh.indices.push_back(static_cast<uint16_t>(last - corner));
}

} // namespace engine

#pragma once

#include <vector>

#include "engine/render/drawable.h"

namespace engine {

// Triangles that go to the graphics card in one call.
struct Batch
{
    const Texture* texture;
    const Material* material; // null = the "sprite" shader with its initial values
    BlendMode blend;
    Box clip;
    SoftMask softMask;
    bool hasClip, hasSoftMask;

    // If `isMasked`, it is only drawn where the stencil holds `mask`. With a `maskStep` it is a mask itself: it adds
    // that to the stencil, and draws no colours.
    bool isMasked;
    int mask, maskStep;
    // Sprite masks use one bit of the stencil. `spriteMask` says whether it must be set or clear where this is drawn;
    // with `isSpriteMask`, this batch sets it.
    MaskMode spriteMask;
    bool isSpriteMask;

    std::vector<uint32_t> indices;
    // What it covers. Something that was added later may be drawn before it if the two don't overlap.
    Box bounds;
    std::vector<Box> pieces;
};

// Joins what is drawn into as few batches as the order allows. It keeps its memory from frame to frame.
class Batches final : public DrawList
{
public:
    void Begin(const Camera& camera);
    bool HideAll() const { return m_hideAll; } // a solid picture covers the screen, so what lies under it was left out
    void Hide(); // leaves out all so far, but keeps or asks for their pictures, as they will be seen again
    bool LackPictures() const { return m_lackPictures; } // those left out do
    std::span<const Batch> All() const { return {m_batches.data(), m_count}; }
    const std::vector<Vertex>& Vertices() const { return m_vertices; }

    const Camera& SeenBy() const override { return *m_camera; }
    void Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices) override;
    void BeginMask(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices,
                   bool showsOutside = false) override;
    void EndMask() override;
    size_t OpenMasks() const { return m_masks.size(); }

    // What the running sprite masks do to all that follows. They are drawn once, before the first that needs them.
    void SetMaskMode(MaskMode mode) { m_maskMode = mode; }
    void AddSpriteMask(const Texture* texture, std::span<const Vertex> vertices, std::span<const uint16_t> indices);

private:
    struct Mask
    {
        size_t batch; // its shape
        bool showsOutside;
    };

    bool HidesAll(const Look& look, std::span<const Vertex> vertices) const;
    Batch& NewBatch(const Look& look);
    Batch& NewMaskBatch(const Look& look, int mask, int step);
    void DrawSpriteMasks();
    Batch* FindBatch(const Batch& like, const Box& bounds);
    void Append(Batch& batch, std::span<const Vertex> vertices, std::span<const uint16_t> indices, float fade);

    const Camera* m_camera = nullptr;
    bool m_isFlat = false; // the camera looks at the world's plane without any tilt
    Box m_seen;            // the part of the world that it sees then
    Box m_middle;          // the same without its outermost pixels
    bool m_hideAll = false, m_lackPictures = false;
    std::vector<Batch> m_batches;
    size_t m_count = 0;
    std::vector<Vertex> m_vertices;
    std::vector<Mask> m_masks;
    MaskMode m_maskMode = MaskMode::None;
    bool m_hasSpriteMasks = false;
};

} // namespace engine

/*
 * Gathers the pieces drawn for a camera into as few batches as their order allows, with all
 * vertices in one buffer. `Begin` resets everything; then `Add` leaves out what can't be seen and
 * puts each piece into an earlier batch of the same look or a new one. `BeginMask` and `EndMask`
 * enclose what a mask applies to, and sprite masks are added when the first piece needs them.
 * `m_count` tells how many entries of `m_batches` are in use; those beyond it are kept to be
 * filled again.
 */
#include "engine/render/batches.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/core/error.h"
#include "engine/render/camera.h"
#include "engine/render/card.h"
#include "engine/render/drawables.h"
#include "engine/render/shaders.h"
#include "engine/render/sprite_renderer.h"

namespace engine {

namespace {

constexpr size_t furthestBack = 12; // batches
constexpr size_t mostPieces = 256;  // beyond that, a batch counts as one solid box

struct LookKey
{
    const Texture* texture;
    const Material* material;
    BlendMode blend;
    float fade = 1;
};

LookKey KeyOf(const Look& look)
{
    const Material* material = look.material;
    if (!material) return {look.texture, nullptr, BlendMode::Alpha};
    // A plain material adds only its blend mode and its fade. It is left out of the key, so that
    // pieces with different plain materials can share a batch; `Add` puts the fade into the
    // vertices instead.
    if (material->IsPlain()) return {look.texture, nullptr, material->Blend(), material->Fade()};
    const Texture* texture = look.texture ? look.texture : material->GetTexture("_MainTexture").get();
    return {texture, material, material->Blend()};
}

bool Contains(const Box& a, const Box& b)
{
    return a.x <= b.x && a.y <= b.y && a.Right() >= b.Right() && a.Top() >= b.Top();
}

bool Overlap(const Batch& batch, const Box& box)
{
    if (!batch.bounds.Overlaps(box)) return false;
    // The list of pieces may be incomplete by now, so the bounds decide. At worst this costs a
    // batch, but it doesn't change what lies on top.
    if (batch.pieces.size() >= mostPieces) return true;
    return std::ranges::any_of(batch.pieces, [&](const Box& piece) { return piece.Overlaps(box); });
}

void Cover(Batch& batch, const Box& box)
{
    // Without pieces, the bounds are still the zero box from `NewBatch`, which must not be merged
    // in. Otherwise {0, 0, 10, 10} and {20, 5, 10, 10} become {0, 0, 30, 15}.
    if (batch.pieces.empty()) {
        batch.bounds = box;
    } else {
        float left = std::min(batch.bounds.x, box.x), bottom = std::min(batch.bounds.y, box.y);
        batch.bounds = {left, bottom, std::max(batch.bounds.Right(), box.Right()) - left,
                        std::max(batch.bounds.Top(), box.Top()) - bottom};
    }
    if (batch.pieces.size() < mostPieces) batch.pieces.push_back(box);
}

// Things that are lit by themselves have their own materials. Those that shine alike are still drawn together.
bool ShineAlike(const Material* a, const Material* b)
{
    // A batch keeps the material of its first piece, so the values compared here must be equal,
    // and materials with a picture of their own stay apart.
    constexpr std::string_view picture = "_MainTexture";
    auto isSame = [&](auto name) { return a->GetVector(name) == b->GetVector(name); };
    return a && b && &a->Shader() == &b->Shader() && a->Shader().name == "sprite" && isSame("_Emission2") &&
           isSame("_AllAlpha") && !a->Has(picture) && !b->Has(picture);
}

bool LooksLike(const Batch& a, const Batch& b)
{
    // Clip and soft mask are compared only where they are in use: a batch that is filled again may
    // still hold old ones.
    return a.texture == b.texture && (a.material == b.material || ShineAlike(a.material, b.material)) &&
           a.blend == b.blend && a.isMasked == b.isMasked && a.mask == b.mask && a.spriteMask == b.spriteMask &&
           a.isSpriteMask == b.isSpriteMask && a.hasClip == b.hasClip && (!a.hasClip || a.clip == b.clip) &&
           a.hasSoftMask == b.hasSoftMask && (!a.hasSoftMask || a.softMask == b.softMask);
}

} // namespace

void Batches::Begin(const Camera& camera)
{
    m_camera = &camera;
    Quat rotation = camera.Owner().Rotation();
    // Flat means no perspective and a rotation about z alone, which leaves x and y of the
    // quaternion at zero. Only then do boxes in world x and y tell what overlaps on the screen;
    // otherwise nothing is culled by the view, and batches count as overlapping.
    m_isFlat = !camera.isPerspective && std::abs(rotation.x) + std::abs(rotation.y) < 1e-5f;
    Vec2 size = camera.TargetSize();
    std::array<Vertex, 4> corners;
    corners[0].position = camera.ToWorld({0, 0, 0});
    corners[1].position = camera.ToWorld({0, size.y, 0});
    corners[2].position = camera.ToWorld({size.x, size.y, 0});
    corners[3].position = camera.ToWorld({size.x, 0, 0});
    m_seen = BoundsOf(corners);
    // World units per pixel: a view 10 units high on 1000 pixels gives 0.01. `m_middle` is a pixel
    // smaller on each side, so that rounding doesn't keep a piece that just fills the screen from
    // counting as covering it.
    float pixel = m_seen.height / size.y;
    m_middle = Box::Around(m_seen.Centre(), m_seen.Size() - 2 * pixel);
    m_count = 0;
    m_vertices.clear();
    m_masks.clear();
    m_maskMode = MaskMode::None;
    m_hasSpriteMasks = m_hideAll = m_lackPictures = false;
}

// Drops all batches so far because a solid piece covers them. Their textures are still kept and
// asked for, and `m_lackPictures` notes whether one of them isn't ready. This runs only while no
// mask is open, so no entry of `m_masks` loses its batch.
void Batches::Hide()
{
    for (const Batch& batch : All()) {
        for (const Texture* texture : {batch.texture, batch.hasSoftMask ? batch.softMask.texture : nullptr}) {
            if (!texture) continue;
            Card::Keep(*texture);
            texture->Ask();
            m_lackPictures |= texture->ask && !texture->IsReady();
        }
    }
    m_count = 0;
    m_vertices.clear();
    m_hasSpriteMasks = false;
}

Batch& Batches::NewBatch(const Look& look)
{
    // Entries are filled again to reuse the memory of their lists. So each field needs a new value
    // here, or a flag that tells whether it counts.
    if (m_count == m_batches.size()) m_batches.emplace_back();
    Batch& batch = m_batches[m_count++];
    LookKey key = KeyOf(look);
    batch.texture = key.texture;
    batch.material = key.material;
    batch.blend = key.blend;
    batch.hasClip = look.clip;
    if (look.clip) batch.clip = *look.clip;
    if (!batch.hasClip && key.material && key.material->Has("_ClipRect")) {
        // The vector holds edges, not a size: 10, 20, 110, 70 becomes a box at 10, 20 that is 100
        // wide and 50 high. A clip of the look itself takes precedence.
        Vec4 edges = key.material->GetVector("_ClipRect");
        batch.hasClip = true;
        batch.clip = {edges.x, edges.y, edges.z - edges.x, edges.w - edges.y};
    }
    batch.hasSoftMask = look.softMask;
    if (look.softMask) batch.softMask = *look.softMask;
    batch.isMasked = !m_masks.empty();
    // The number of masks that must have counted where the batch shows. With two open masks it is
    // 2, or 1 if the second shows what is outside of it.
    batch.mask = static_cast<int>(m_masks.size()) - (batch.isMasked && m_masks.back().showsOutside);
    batch.maskStep = 0;
    batch.spriteMask = m_maskMode;
    batch.isSpriteMask = false;
    batch.indices.clear();
    batch.pieces.clear();
    batch.bounds = {};
    return batch;
}

// The earliest batch of the same look, if nothing that was drawn since lies under the new piece. So the cells of a list
// share their batches, although each of them has several.
Batch* Batches::FindBatch(const Batch& like, const Box& bounds)
{
    Batch* found = nullptr;
    for (size_t back = 0; back < furthestBack && back < m_count; ++back) {
        Batch& batch = m_batches[m_count - 1 - back];
        // Nothing may move across the beginning or end of a mask, as the stencil differs on either
        // side.
        if (batch.maskStep) break;
        if (LooksLike(batch, like)) found = &batch;
        if (batch.isSpriteMask) continue; // it hides nothing
        // Tested after the look, since the overlapped batch itself may take the piece: it is
        // appended, and so drawn later. With icons below texts, a new icon joins the icons if it
        // touches no text; if it does, it needs a new batch.
        if (!m_isFlat || Overlap(batch, bounds)) break;
    }
    return found;
}

// Whether a solid piece covers the whole screen: it has a corner beyond each of the screen's corners.
bool Batches::HidesAll(const Look& look, std::span<const Vertex> vertices) const
{
    bool isSolid = !look.material && !look.softMask && (!look.texture || Card::Get()->IsOpaque(*look.texture));
    if (!m_isFlat || !isSolid || vertices.size() != 4 || !m_masks.empty() || m_maskMode != MaskMode::None) return false;
    int corners = 0;
    for (const Vertex& vertex : vertices) {
        Vec2 at = vertex.position;
        bool isRight = at.x > m_middle.Right();
        bool isHigh = at.y > m_middle.Top();
        bool isLeft = at.x < m_middle.x;
        bool isLow = at.y < m_middle.y;
        // A corner must lie beyond the middle box both sideways and up or down; one between the
        // edges fails, as both comparisons are false.
        if (isLeft == isRight || isLow == isHigh || vertex.color.a < 255) return false;
        // Bits 0 to 3 stand for lower left, lower right, upper left and upper right. All four give
        // 1 + 2 + 4 + 8 = 15, while two vertices beyond the same corner leave a bit unset.
        corners |= 1 << (2 * isHigh + isRight);
    }
    return corners == 0b1111 && (!look.clip || Contains(*look.clip, m_middle));
}

void Batches::Add(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices)
{
    if (indices.empty() || vertices.empty()) return;
    float fade = look.material && look.material->IsPlain() ? look.material->Fade() : 1;
    Box bounds = BoundsOf(vertices);
    if (m_isFlat && !bounds.Overlaps(m_seen)) return;
    if (look.clip && !bounds.Overlaps(*look.clip)) return;
    if (HidesAll(look, vertices)) {
        Hide();
        m_hideAll = true;
    }
    if (m_maskMode != MaskMode::None && !m_hasSpriteMasks) DrawSpriteMasks();

    // The new batch is written just beyond those in use, to be compared with them. The reference
    // stays valid because no batch is added before it is used.
    Batch& fresh = NewBatch(look);
    --m_count; // it is only kept if no earlier batch can take the piece
    Batch* batch = FindBatch(fresh, bounds);
    if (!batch) {
        batch = &fresh;
        ++m_count;
    }
    Cover(*batch, bounds);
    Append(*batch, vertices, indices, fade);
}

void Batches::Append(Batch& batch, std::span<const Vertex> vertices, std::span<const uint16_t> indices, float fade)
{
    auto first = static_cast<uint32_t>(m_vertices.size());
    m_vertices.insert(m_vertices.end(), vertices.begin(), vertices.end());
    // Indices count from the piece's own first vertex. With 100 vertices in the buffer, 0, 1, 2
    // become 100, 101, 102.
    for (uint16_t index : indices) batch.indices.push_back(first + index);
    if (fade == 1) return;
    for (size_t i = first; i < m_vertices.size(); ++i) {
        uint8_t& alpha = m_vertices[i].color.a;
        // An alpha of 200 with a fade of 0.5 becomes 100; with 1.5 it would be 300 and is held at
        // 255.
        alpha = static_cast<uint8_t>(std::clamp(std::lround(alpha * fade), 0l, 255l));
    }
}

// Masks. Each counts one more in the stencil where its shape lies within those before. What shows is where all have
// counted or, outside of the last one, where all but that have.

Batch& Batches::NewMaskBatch(const Look& look, int mask, int step)
{
    // Replaces the mask values that `NewBatch` took from the open masks. The first mask begins
    // with mask 0 and step 1 and ends with mask 1 and step -1; one inside it has 1 and 2.
    Batch& batch = NewBatch(look);
    batch.isMasked = true;
    batch.mask = mask;
    batch.maskStep = step;
    return batch;
}

void Batches::BeginMask(const Look& look, std::span<const Vertex> vertices, std::span<const uint16_t> indices,
                        bool showsOutside)
{
    if (!m_masks.empty() && m_masks.back().showsOutside) throw Error("Outside of a mask there can be no other.");
    Append(NewMaskBatch(look, static_cast<int>(m_masks.size()), 1), vertices, indices, 1);
    // Pushed only now, so that the mask doesn't count itself among those before it. An index is
    // kept because `m_batches` may grow.
    m_masks.push_back({m_count - 1, showsOutside});
}

void Batches::EndMask()
{
    if (m_masks.empty()) return;
    // Made before the mask is popped, as its number includes the mask that it takes back. `begin`
    // is fetched afterwards, since adding a batch may move the others.
    Batch& end = NewMaskBatch({}, static_cast<int>(m_masks.size()), -1);
    const Batch& begin = m_batches[m_masks.back().batch];
    m_masks.pop_back();
    end.texture = begin.texture;
    end.hasClip = begin.hasClip;
    end.clip = begin.clip;
    // The same indices draw the same shape again, without new vertices.
    end.indices = begin.indices;
}

void Batches::DrawSpriteMasks()
{
    m_hasSpriteMasks = true;
    // The mode is off meanwhile, so that the masks' own batches aren't masked by themselves.
    MaskMode mode = std::exchange(m_maskMode, MaskMode::None);
    for (SpriteMask* mask : Drawables::Get().masks) mask->AddTo(*this);
    m_maskMode = mode;
}

void Batches::AddSpriteMask(const Texture* texture, std::span<const Vertex> vertices, std::span<const uint16_t> indices)
{
    Batch& fresh = NewBatch({.texture = texture});
    fresh.isSpriteMask = true;
    // Only the batch directly before is tried. If it fits, the new one is given up, and the last
    // batch in use is that earlier one. No pieces are noted, as `FindBatch` passes over sprite
    // masks.
    bool joins = m_count > 1 && LooksLike(m_batches[m_count - 2], fresh);
    if (joins) --m_count;
    Append(m_batches[m_count - 1], vertices, indices, 1);
}

} // namespace engine

/*
 * Fills a box with a sprite, simply stretched, sliced or tiled. Each axis is cut by itself into
 * spans that pair a stretch of the drawing with its target, and every span across is then combined
 * with every span up into a quad. Parts of the sprite outside its drawn area get none.
 */
#include "engine/render/sprite_mesh.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A stretch of the drawing and where it goes, along one axis.
struct Span
{
    float from, to;
    float targetFrom, targetTo;
};

struct Axis
{
    float size, drawnFrom, drawnTo; // of the drawing
    float borderFrom, borderTo;     // sizes
    float targetFrom, targetSize;
};

constexpr int mostTiles = 64; // each way

void AddSpan(std::vector<Span>& spans, const Axis& axis, Span span)
{
    // Cuts the span to the drawn part and its target in proportion: 0 to 10 shown at 0 to 20, but
    // drawn from 2, begins at 4. Empty spans leave before the division.
    float from = std::max(span.from, axis.drawnFrom), to = std::min(span.to, axis.drawnTo);
    if (from >= to || span.targetFrom >= span.targetTo) return;
    float factor = (span.targetTo - span.targetFrom) / (span.to - span.from);
    spans.push_back(
        {from, to, span.targetFrom + (from - span.from) * factor, span.targetFrom + (to - span.from) * factor});
}

void FindSpans(std::vector<Span>& spans, const Axis& axis, SpriteMode mode, float scale)
{
    spans.clear();
    float end = axis.targetFrom + axis.targetSize;
    if (mode == SpriteMode::Simple) {
        AddSpan(spans, axis, {0, axis.size, axis.targetFrom, end});
        return;
    }

    float borders = (axis.borderFrom + axis.borderTo) * scale;
    // Borders too big for the box share it: two of 10 in a box of 10 become 5 each, with no
    // middle.
    float shrink = borders > axis.targetSize && borders > 0 ? axis.targetSize / borders : 1;
    float innerFrom = axis.targetFrom + axis.borderFrom * scale * shrink;
    float innerTo = end - axis.borderTo * scale * shrink;
    float from = axis.borderFrom, to = axis.size - axis.borderTo;

    AddSpan(spans, axis, {0, from, axis.targetFrom, innerFrom});
    float tile = (to - from) * scale;
    // Too many tiles would swell the mesh, so the middle is stretched instead.
    if (mode == SpriteMode::Sliced || tile <= 0 || innerTo - innerFrom > tile * mostTiles) {
        AddSpan(spans, axis, {from, to, innerFrom, innerTo});
    } else {
        // The small margin keeps rounding from adding a sliver of a tile at the end.
        for (float at = innerFrom; at < innerTo - tile * 1e-4f; at += tile) {
            // The last tile is cut, not squeezed: 25 units with tiles of 10 end in half a tile.
            float part = std::min(1.0f, (innerTo - at) / tile);
            AddSpan(spans, axis, {from, from + (to - from) * part, at, at + tile * part});
        }
    }
    AddSpan(spans, axis, {to, axis.size, innerTo, end});
}

} // namespace

void AddSprite(Mesh& mesh, const Sprite& sprite, Box box, Color32 color, SpriteMode mode, float scale)
{
    const Box& drawn = sprite.drawn;
    const Edges& borders = sprite.borders;
    // Kept between calls to reuse their memory, so only one thread may be in here at a time.
    static std::vector<Span> across, up;
    FindSpans(across, {sprite.size.x, drawn.Left(), drawn.Right(), borders.left, borders.right, box.x, box.width}, mode,
              scale);
    FindSpans(up, {sprite.size.y, drawn.Bottom(), drawn.Top(), borders.bottom, borders.top, box.y, box.height}, mode,
              scale);

    Vec2 texels = sprite.uv.Size() / drawn.Size();
    for (const Span& y : up) {
        for (const Span& x : across) {
            mesh.AddQuad({x.targetFrom, y.targetFrom, x.targetTo - x.targetFrom, y.targetTo - y.targetFrom},
                         {sprite.uv.x + (x.from - drawn.x) * texels.x, sprite.uv.y + (drawn.Top() - y.to) * texels.y,
                          (x.to - x.from) * texels.x, (y.to - y.from) * texels.y},
                         color);
        }
    }
}

} // namespace engine

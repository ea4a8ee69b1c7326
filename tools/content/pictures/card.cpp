/*
 * Joins the drawn layers of a card into one square picture and puts a soft shadow behind it. Join
 * reads the layers, measures the area they cover, chooses a scale and a corner, paints them in
 * their order with cairo, and then changes the finished pixels directly. Layers are placed in
 * units of the card and drawings are measured in pixels; a layer's scale says how many pixels make
 * a unit. Colours are premultiplied by alpha, as cairo's ARGB32 has them.
 */
#include "card.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include <cairo.h>

#include "../output.h"
#include "../step.h"

namespace content {

namespace {

using engine::Pixels;

constexpr float widest = 0.86f, highest = 0.88f; // of the card
constexpr float narrowest = 0.56f;               // of the card, for what runs out
constexpr float topMargin = 0.07f;

struct Extent
{
    // Starts inside out, so that the first layer sets all four sides.
    float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
    float Width() const { return right - left; }
    float Height() const { return bottom - top; }
};

Extent Cover(const Card& card, const std::vector<Drawing>& drawings)
{
    const Card::Disc& disc = card.disc;
    // A disc alone decides the area, whatever the layers cover, since they are clipped to it
    // later.
    if (disc.radius > 0)
        return {disc.x - disc.radius, disc.y - disc.radius, disc.x + disc.radius, disc.y + disc.radius};
    Extent area;
    for (size_t i = 0; i < drawings.size(); ++i) {
        const Card::Layer& layer = card.layers[i];
        const Drawing& drawing = drawings[i];
        // A drawing trimmed by 10 pixels at a scale of 2, in a layer at 3, begins at 3 + 10 / 2 =
        // 8 units.
        float left = layer.left + drawing.left / layer.scale, top = layer.top + drawing.top / layer.scale;
        area.left = std::min(area.left, left);
        area.top = std::min(area.top, top);
        area.right = std::max(area.right, left + drawing.pixels.width / layer.scale);
        area.bottom = std::max(area.bottom, top + drawing.pixels.height / layer.scale);
    }
    return area;
}

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using Context = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

// Red and blue change places between the two, which nobody sees as long as both ends do the same.
Surface Wrap(const Pixels& pixels)
{
    // The surface uses these bytes without copying them, so the pixels must outlive it. The const
    // is cast away because cairo takes no const data; pictures that are only a source aren't
    // written to.
    auto* bytes = const_cast<unsigned char*>(pixels.rgba.data());
    return {
        cairo_image_surface_create_for_data(bytes, CAIRO_FORMAT_ARGB32, pixels.width, pixels.height, 4 * pixels.width),
        &cairo_surface_destroy};
}

// How much of each pixel is covered, softened.
class Cover2D
{
public:
    // Takes the pixels to be square: the width serves for both sides.
    explicit Cover2D(const Pixels& pixels) : m_size(pixels.width), m_values(size_t(m_size) * m_size)
    {
        for (size_t i = 0; i < m_values.size(); ++i) m_values[i] = pixels.rgba[4 * i + 3] / 255.0f;
    }
    float At(int x, int y) const { return IsInside(x, y) ? m_values[size_t(y) * m_size + x] : 0; }

    void Soften(int radius)
    {
        // Averaging along rows and then columns equals averaging over a square, at far less cost.
        // The second round turns the straight slope of the first into a smooth one.
        for (int round = 0; round < 2; ++round) {
            Average(radius, 1, 0);
            Average(radius, 0, 1);
        }
    }
    void Widen(int radius)
    {
        // The result goes into a second list; written in place, a widened value would spread on to
        // the cells after it.
        std::vector<float> wide(m_values.size());
        ForEach([&](int x, int y, size_t i) {
            for (int dy = -radius; dy <= radius; ++dy) {
                for (int dx = -radius; dx <= radius; ++dx) wide[i] = std::max(wide[i], At(x + dx, y + dy));
            }
        });
        m_values = std::move(wide);
    }

private:
    bool IsInside(int x, int y) const { return x >= 0 && y >= 0 && x < m_size && y < m_size; }
    template<class Function> void ForEach(const Function& function) const
    {
        for (int y = 0; y < m_size; ++y) {
            for (int x = 0; x < m_size; ++x) function(x, y, size_t(y) * m_size + x);
        }
    }
    void Average(int radius, int stepX, int stepY)
    {
        std::vector<float> soft(m_values.size());
        ForEach([&](int x, int y, size_t i) {
            for (int d = -radius; d <= radius; ++d) soft[i] += At(x + d * stepX, y + d * stepY);
            // Divides by the full width even at the border, where what lies outside counts as 0,
            // so the cover fades there. With a radius of 1, a lone 1 becomes three thirds side by
            // side.
            soft[i] /= static_cast<float>(2 * radius + 1);
        });
        m_values = std::move(soft);
    }

    int m_size;
    std::vector<float> m_values;
};

// Most of its colours are nearly white.
bool IsPale(const Pixels& pixels)
{
    double light = 0, covered = 0;
    for (size_t i = 0; i < pixels.rgba.size(); i += 4) {
        light += 0.3 * pixels.rgba[i] + 0.59 * pixels.rgba[i + 1] + 0.11 * pixels.rgba[i + 2];
        covered += pixels.rgba[i + 3];
    }
    // Both sums shrink alike where a pixel is half covered, so transparency doesn't make a picture
    // darker. The limit is a mean lightness of about 214 of 255, and an empty picture isn't pale.
    return light > 0.84 * covered;
}

struct Tint
{
    float red, green, blue, strength;
};

void PutBehind(Pixels& pixels, const Cover2D& cover, int down, const Tint& tint)
{
    for (int y = 0; y < pixels.height; ++y) {
        for (int x = 0; x < pixels.width; ++x) {
            uint8_t* pixel = pixels.Row(y) + 4 * x;
            // Only what the pixel leaves uncovered is filled. At an alpha of 155, a cover of 0.5
            // and a strength of 0.32, 0.5 * 0.32 * 100 = 16 is added to alpha, and 16 times each
            // part to the colours. Looking up the cover further above moves the shadow down.
            float shown = cover.At(x, y - down) * tint.strength * static_cast<float>(255 - pixel[3]);
            const float parts[] = {tint.red, tint.green, tint.blue, 1};
            for (int i = 0; i < 4; ++i) pixel[i] = static_cast<uint8_t>(std::min(255.0f, pixel[i] + shown * parts[i]));
        }
    }
}

// A soft shadow lifts it off the ground; what is pale gets a thin edge, too, so that white shows on cream.
void Lift(Pixels& pixels)
{
    bool isPale = IsPale(pixels);
    int unit = std::max(1, pixels.width / 96);
    // Both covers are taken before anything is put behind, or the shadow would be cast by the edge
    // as well. A card 384 wide has a unit of 4: the edge widens by 2, and the shadow is softened
    // by 8 and moved down by 4.
    Cover2D shadow(pixels), edge(pixels);
    if (isPale) {
        edge.Widen(unit / 2);
        edge.Soften(1);
        PutBehind(pixels, edge, 0, {0.55f, 0.36f, 0.42f, 0.62f});
    }
    shadow.Soften(2 * unit);
    PutBehind(pixels, shadow, unit, {0.35f, 0.15f, 0.35f, 0.32f});
}

} // namespace

std::string Card::Key() const
{
    // The size given to Join is no part of the key.
    std::string keys;
    for (const Layer& layer : layers) {
        keys += KeyOf({layer.key, std::to_string(layer.left), std::to_string(layer.top), std::to_string(layer.scale)});
    }
    return KeyOf({"card 1", keys, runsOut ? "long" : "", std::to_string(disc.x), std::to_string(disc.y),
                  std::to_string(disc.radius)});
}

Drawing Join(const Card& card, int size, const Output& output)
{
    std::vector<Drawing> drawings;
    for (const Card::Layer& layer : card.layers) drawings.push_back(Drawing::Read(output.Read(layer.file)));

    Extent area = Cover(card, drawings);
    auto side = static_cast<float>(size);
    float scale = std::min(widest * side / area.Width(), highest * side / area.Height());
    // What runs out may be too tall for the card, but not too narrow. With a side of 100 and an
    // area of 50 by 200, the scale rises from 0.44 to 1.12, which makes it 56 wide and 224 high.
    if (card.runsOut) scale = std::max(scale, narrowest * side / area.Width());
    float left = (side - scale * area.Width()) / 2;
    // Without runsOut the height is at most 0.88 of the side, so only what runs out gets here: it
    // begins at the top margin and is cut off at the bottom.
    bool isCut = scale * area.Height() > 0.9f * side;
    float top = isCut ? topMargin * side : (side - scale * area.Height()) / 2;

    Drawing joined{size, size, 0, 0, Pixels(size, size)};
    Surface canvas = Wrap(joined.pixels);
    Context context(cairo_create(canvas.get()), &cairo_destroy);
    if (card.disc.radius > 0) {
        // A disc's area is square and so ends up in the middle of the card, where this circle is.
        // The clip is set before the first cairo_save, so it holds for all layers.
        cairo_arc(context.get(), side / 2, side / 2, scale * card.disc.radius, 0, 2 * M_PI);
        cairo_clip(context.get());
    }
    for (size_t i = 0; i < drawings.size(); ++i) {
        const Card::Layer& layer = card.layers[i];
        Surface picture = Wrap(drawings[i].pixels);
        cairo_save(context.get());
        // Moves first and scales second, so the offset is in pixels of the card. The drawing's own
        // pixels are then brought from the layer's scale to the card's.
        cairo_translate(context.get(), left + scale * (layer.left + drawings[i].left / layer.scale - area.left),
                        top + scale * (layer.top + drawings[i].top / layer.scale - area.top));
        cairo_scale(context.get(), scale / layer.scale, scale / layer.scale);
        cairo_set_source_surface(context.get(), picture.get(), 0, 0);
        cairo_pattern_set_filter(cairo_get_source(context.get()), CAIRO_FILTER_GOOD);
        cairo_paint(context.get());
        cairo_restore(context.get());
    }
    // Cairo may still hold back some drawing; it has to be in the bytes before Lift reads and
    // changes them.
    cairo_surface_flush(canvas.get());
    Lift(joined.pixels);
    return joined;
}

} // namespace content

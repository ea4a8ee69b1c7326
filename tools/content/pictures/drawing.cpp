/*
 * Turns a picture's SVG into pixels with librsvg and cairo, and the result into bytes and back.
 * Draw leads the way: Render parses, checks and paints the whole canvas at the picture's scale,
 * then Trimmed keeps the part that is visible and notes where it lay. Write and Read have to agree
 * on the head that stands before the packed pixels.
 */
#include "drawing.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstring>
#include <memory>
#include <set>
#include <string_view>
#include <vector>

#include <librsvg/rsvg.h>

namespace content {

namespace {

using engine::Pixels;

// One deleter for what the C libraries hand out. unique_ptr doesn't call it for null, so an
// Owned<GError> may be made from an error that was never raised.
struct Unreference
{
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
    void operator()(GError* error) const { g_error_free(error); }
};
template<class T> using Owned = std::unique_ptr<T, Unreference>;

// A name in a drawing: of an element, an id or what refers to one.
struct Mention
{
    size_t offset;
    std::string name;
};
// The offset is that of the mark, the name what follows it: "<" finds "use" in "<use/>". Without
// an end character the name runs to the end of the text, as substr cuts the huge length down.
std::vector<Mention> FindAfter(const std::string& text, std::string_view mark)
{
    std::vector<Mention> found;
    for (size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at + 1)) {
        size_t start = at + mark.size();
        found.push_back({at, text.substr(start, text.find_first_of("\")/> \t\n", start) - start)});
    }
    return found;
}

// librsvg leaves out what it doesn't know, and what refers to nothing, and says nothing.
void CheckNames(const Source& source)
{
    // Neither text nor pictures: they would need other files.
    static const std::set<std::string> elements = {
        "svg",     "g",        "defs",   "use",      "symbol",  "path", "rect",           "circle",
        "ellipse", "line",     "filter", "polyline", "polygon", "stop", "linearGradient", "radialGradient",
        "mask",    "clipPath", "pattern"};
    for (const Mention& element : FindAfter(source.text, "<")) {
        bool isKnown = elements.contains(element.name) || element.name.starts_with("fe");
        // What doesn't begin with a letter is no element to check: "</g>" gives an empty name,
        // "<!--" and "<?xml" begin with a sign. The cast is needed because isalpha isn't defined
        // for negative chars.
        if (!isKnown && !element.name.empty() && std::isalpha(static_cast<unsigned char>(element.name[0]))) {
            source.Fail(element.offset, "a drawing can't use <" + element.name + ">");
        }
    }

    // All ids are gathered before the first use is checked, for a drawing may refer to something
    // that comes further down.
    std::set<std::string> ids;
    for (const Mention& id : FindAfter(source.text, " id=\"")) ids.insert(id.name);
    for (std::string_view mark : {"url(#", "href=\"#"}) {
        for (const Mention& use : FindAfter(source.text, mark)) {
            if (!ids.contains(use.name)) source.Fail(use.offset, "nothing has the id \"" + use.name + "\"");
        }
    }
}

// "XML parse error: Error domain 1 code 73 on line 3 column 14 of data: reason"
[[noreturn]] void FailToParse(const Source& source, const std::string& message)
{
    constexpr std::string_view beforeLine = "on line ", beforeReason = "of data: ";
    size_t line = message.find(beforeLine), reason = message.find(beforeReason), offset = 0;
    if (line == std::string::npos || reason == std::string::npos) source.Fail(0, message);
    int lines = std::stoi(message.substr(line + beforeLine.size()));
    for (int i = 1; i < lines; ++i) offset = source.text.find('\n', offset) + 1;
    source.Fail(offset, message.substr(reason + beforeReason.size()));
}

Owned<RsvgHandle> Parse(const Source& source, const std::string& svg)
{
    GError* raised = nullptr;
    Owned<RsvgHandle> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &raised));
    Owned<GError> error(raised);
    if (error) FailToParse(source, error->message);
    return handle;
}

Pixels Render(const Picture& picture)
{
    const Source& source = *picture.source;
    Owned<RsvgHandle> handle = Parse(source, picture.svg);
    // A joined picture has its pictures.json as the source, and that text holds no elements.
    if (picture.source->path.ends_with(".svg")) CheckNames(source);
    gboolean hasWidth = false, hasHeight = false, hasBox = false;
    RsvgLength ignored;
    RsvgRectangle box;
    rsvg_handle_get_intrinsic_dimensions(handle.get(), &hasWidth, &ignored, &hasHeight, &ignored, &hasBox, &box);
    // The size in texels comes from the viewBox alone; width and height are asked for but ignored.
    if (!hasBox) source.FailAt("<svg", "the drawing has no viewBox");

    double width = box.width * picture.scale, height = box.height * picture.scale;
    // Part of a texel gets a whole one, but a rounding error doesn't: 144.5 gives 145, 144.001
    // gives 144.
    Pixels pixels(static_cast<int>(std::ceil(width - 0.01)), static_cast<int>(std::ceil(height - 0.01)));
    // Cairo paints straight into `pixels`, which therefore has to outlive the surface and must not
    // change its size meanwhile. ARGB32 takes 4 bytes a texel, hence the length of a row.
    Owned<cairo_surface_t> surface(cairo_image_surface_create_for_data(pixels.rgba.data(), CAIRO_FORMAT_ARGB32,
                                                                       pixels.width, pixels.height, 4 * pixels.width));
    Owned<cairo_t> context(cairo_create(surface.get()));
    RsvgRectangle whole{0, 0, width, height};
    GError* raised = nullptr;
    if (!rsvg_handle_render_document(handle.get(), context.get(), &whole, &raised)) {
        Owned<GError> error(raised);
        source.Fail(0, error->message);
    }
    // Cairo may hold painting back until it is flushed, and the loop below reads the bytes behind
    // its back. Colours stay multiplied by alpha, as cairo stores them.
    cairo_surface_flush(surface.get());
    // Cairo's order is BGRA.
    for (size_t i = 0; i < pixels.rgba.size(); i += 4) std::swap(pixels.rgba[i], pixels.rgba[i + 2]);
    return pixels;
}

// One transparent texel stays on each side where there is one: the soft edge ends there.
Drawing Trimmed(const Pixels& full)
{
    // The bounds start inside out, so that the first visible texel sets all four. Draw has already
    // refused a picture without any.
    int left = full.width, right = -1, top = full.height, bottom = -1;
    for (int y = 0; y < full.height; ++y) {
        const uint8_t* row = full.Row(y);
        for (int x = 0; x < full.width; ++x) {
            if (row[4 * x + 3] == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            bottom = y;
        }
    }
    // In a row of 10 texels with 3 to 6 visible, 2 to 7 are kept: left is 2 and the width 6. With
    // 0 to 9 visible there is no room for a margin, and the width stays 10.
    Drawing drawing{full.width, full.height, std::max(0, left - 1), std::max(0, top - 1), {}};
    right = std::min(full.width - 1, right + 1);
    bottom = std::min(full.height - 1, bottom + 1);
    drawing.pixels = Pixels(right + 1 - drawing.left, bottom + 1 - drawing.top);
    for (int y = 0; y < drawing.pixels.height; ++y) {
        std::memcpy(drawing.pixels.Row(y), full.Row(drawing.top + y) + 4 * drawing.left,
                    size_t(4) * drawing.pixels.width);
    }
    return drawing;
}

} // namespace

Drawing Draw(const Picture& picture)
{
    Pixels full = Render(picture);
    bool empty = std::ranges::all_of(full.rgba, [](uint8_t value) { return value == 0; });
    if (empty) picture.source->Fail(0, "nothing is drawn");
    return Trimmed(full);
}

std::string Drawing::Write() const
{
    // Four numbers of 4 bytes in the machine's own byte order; Read takes them in this same order.
    int32_t head[] = {fullWidth, fullHeight, left, top};
    return std::string(reinterpret_cast<const char*>(head), sizeof head) + engine::PackPixels(pixels, engine::Packing::Fast);
}

Drawing Drawing::Read(std::string_view bytes)
{
    // Needs at least the 16 bytes of the head. They are copied because a string_view needn't be
    // aligned for int32_t.
    int32_t head[4];
    std::memcpy(head, bytes.data(), sizeof head);
    return {head[0], head[1], head[2], head[3], engine::UnpackPixels(bytes.substr(sizeof head))};
}

} // namespace content

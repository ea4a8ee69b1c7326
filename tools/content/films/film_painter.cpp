/*
 * Renders a film frame by frame into one cairo surface that is used again for each frame. The
 * constructor turns all drawings into pictures, so that painting a frame only places them. A frame
 * is built from the back: dark ground, layers under shake and camera, the iris, then flicker over
 * everything. Positions are in units of a 375 by 812 screen, which a scale turns into texels.
 */
#include "film_painter.h"

#include <cmath>
#include <numbers>
#include <sstream>

#include "../pictures/drawing.h"

namespace content {

namespace {

constexpr double screenWidth = 375, screenHeight = 812;
constexpr double texels = FilmPainter::width / screenWidth; // for one unit

void SetColour(cairo_t* cairo, int colour, double alpha = 1)
{
    // Takes 0xRRGGBB: `light` has 255, 243 and 214, which become 1, 0.95 and 0.84.
    cairo_set_source_rgba(cairo, (colour >> 16) / 255.0, (colour >> 8 & 255) / 255.0, (colour & 255) / 255.0, alpha);
}
constexpr int dark = 0x120703, shadow = 0x140803, light = 0xFFF3D6;

} // namespace

FilmPainter::FilmPainter(const Film& film, const SourceTree& sources)
    : m_film(film),
      m_frame(cairo_image_surface_create(CAIRO_FORMAT_RGB24, width, height)),
      m_cairo(cairo_create(m_frame.get()))
{
    // Drawing all of them here reports a missing file before any frame is painted, and lets
    // `PaintLayer` look up shapes without a check.
    for (const std::string& name : film.Drawings()) {
        const Source* drawing = sources.Find(film.Script().Folder() + "/" + name + ".svg");
        if (!drawing) film.Script().FailAt('"' + name + '"', "there is no drawing " + name + ".svg");
        m_shapes[name] = Draw(*drawing);
    }
}

FilmPainter::Shape FilmPainter::Draw(const Source& source) const
{
    Picture picture;
    picture.source = &source;
    picture.svg = source.text;
    picture.scale = static_cast<float>(texels);
    Drawing drawing = content::Draw(picture);

    Shape shape;
    size_t box = source.text.find("viewBox=\"");
    // The 9 characters skipped are `viewBox="` itself; the two numbers behind it are the drawing's
    // left and top in its own units.
    std::istringstream(source.text.substr(box + 9, 40)) >> shape.x >> shape.y;
    // The picture's offset is in texels, so it is divided to match those units.
    shape.x += drawing.left / texels;
    shape.y += drawing.top / texels;
    const engine::Pixels& pixels = drawing.pixels;
    shape.picture.reset(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels.width, pixels.height));
    uint8_t* to = cairo_image_surface_get_data(shape.picture.get());
    int stride = cairo_image_surface_get_stride(shape.picture.get());
    for (int y = 0; y < pixels.height; ++y) {
        const uint8_t* from = pixels.Row(y);
        uint8_t* row = to + y * stride;
        for (int x = 0; x < 4 * pixels.width; x += 4) {
            // Red and blue change places, as cairo's pixels lie in memory as BGRA on little-endian
            // machines: 10 20 30 255 becomes 30 20 10 255.
            row[x] = from[x + 2];
            row[x + 1] = from[x + 1];
            row[x + 2] = from[x];
            row[x + 3] = from[x + 3];
        }
    }
    // Cairo must be told that the pixels were written without it, or it may use what it had
    // cached.
    cairo_surface_mark_dirty(shape.picture.get());
    return shape;
}

const uint8_t* FilmPainter::Paint(int frame)
{
    cairo_t* cairo = m_cairo.get();
    double time = static_cast<double>(frame) / m_film.frames;
    // Clears the scale that the last frame left in the context; otherwise it would build up.
    cairo_identity_matrix(cairo);
    SetColour(cairo, dark);
    cairo_paint(cairo);
    cairo_scale(cairo, texels, texels);

    cairo_save(cairo);
    if (!m_film.shake.empty()) {
        auto& shake = m_film.shake[static_cast<size_t>(frame) % m_film.shake.size()];
        cairo_translate(cairo, shake.at(0), shake.at(1));
    }
    // Taken after the shake and before the camera, so layers that stand still shake along with the
    // rest.
    cairo_matrix_t still;
    cairo_get_matrix(cairo, &still);
    // An empty list gives a default move at 0 0, which would push that corner to the middle of the
    // screen, so it is ruled out as well.
    if (auto camera = Film::At(m_film.camera, time); camera && !m_film.camera.empty()) {
        // Brings the camera's point to the middle of the screen. With the camera at 100 200 and
        // scale 2, the point 110 200 lands at 207.5 406.
        cairo_translate(cairo, screenWidth / 2, screenHeight / 2);
        cairo_scale(cairo, camera->scale, camera->scale);
        cairo_translate(cairo, -camera->x, -camera->y);
    }
    cairo_matrix_t moved;
    cairo_get_matrix(cairo, &moved);
    for (const FilmLayer& layer : m_film.layers) {
        // Set anew for each layer, since `PaintLayer` leaves its own moves in the matrix.
        cairo_set_matrix(cairo, layer.isStill ? &still : &moved);
        PaintLayer(layer, time);
    }
    // Drops shake and camera, so the iris stays in screen units.
    cairo_restore(cairo);

    PaintIris(time);
    // The sign turns: a positive flicker darkens the frame, a negative one lightens it.
    if (!m_film.flicker.empty()) PaintLight(-m_film.flicker[static_cast<size_t>(frame) % m_film.flicker.size()]);
    cairo_surface_flush(m_frame.get());
    return cairo_image_surface_get_data(m_frame.get());
}

int FilmPainter::Stride() const
{
    return cairo_image_surface_get_stride(m_frame.get());
}

void FilmPainter::PaintLayer(const FilmLayer& layer, double time)
{
    auto now = Film::At(layer.moves, time);
    if (!now || now->alpha <= 0 || now->scale <= 0 || time > layer.until) return;
    const Shape& shape = m_shapes.at(m_film.Shown(layer, time));
    cairo_t* cairo = m_cairo.get();
    cairo_translate(cairo, now->x, now->y);
    cairo_scale(cairo, now->scale, now->scale);
    // Puts the pivot at x y, and scaling happens around it. A corner at 100 300 with pivot 120 330
    // is painted 20 units left of that point and 30 above.
    cairo_translate(cairo, shape.x - layer.pivot[0], shape.y - layer.pivot[1]);
    // The picture was already drawn at `texels`, so that scale is taken back: at full size one of
    // its pixels covers one of the frame's.
    cairo_scale(cairo, 1 / texels, 1 / texels);
    cairo_set_source_surface(cairo, shape.picture.get(), 0, 0);
    cairo_paint_with_alpha(cairo, now->alpha);
}

// Everything but a round hole
void FilmPainter::PaintIris(double time)
{
    auto hole = Film::At(m_film.iris, time);
    if (m_film.iris.empty() || !hole) return;
    cairo_t* cairo = m_cairo.get();
    cairo_new_path(cairo);
    cairo_rectangle(cairo, 0, 0, screenWidth, screenHeight);
    // Without a new sub-path, a line would join the rectangle to the circle.
    cairo_new_sub_path(cairo);
    // Scale serves as the radius here. The lower bound keeps a closed iris from having a radius of
    // zero or less.
    cairo_arc(cairo, hole->x, hole->y, std::max(hole->scale, 0.01), 0, 2 * std::numbers::pi);
    // A point in the circle lies within both shapes, an even count, and stays unfilled.
    cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
    SetColour(cairo, dark);
    cairo_fill(cairo);
}

void FilmPainter::PaintLight(double strength)
{
    SetColour(m_cairo.get(), strength > 0 ? light : shadow, std::abs(strength));
    cairo_paint(m_cairo.get());
}

} // namespace content

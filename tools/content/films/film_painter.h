#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include <cairo.h>

#include "film.h"

namespace content {

// Paints a film's frames, one after the other. A drawing is drawn once and moved as a picture.
class FilmPainter
{
public:
    FilmPainter(const Film& film, const SourceTree& sources);

    static constexpr int width = 562, height = 1218; // even, as clips want them

    const uint8_t* Paint(int frame); // BGRA, `Stride` bytes a row; good until the next one
    int Stride() const;

private:
    struct Free
    {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
        void operator()(cairo_t* context) const { cairo_destroy(context); }
    };
    struct Shape
    {
        std::unique_ptr<cairo_surface_t, Free> picture;
        double x = 0, y = 0; // of its corner in the drawing's units
    };

    void PaintLayer(const FilmLayer& layer, double time);
    void PaintIris(double time);
    void PaintLight(double light);
    Shape Draw(const Source& drawing) const;

    const Film& m_film;
    std::map<std::string, Shape> m_shapes;
    std::unique_ptr<cairo_surface_t, Free> m_frame;
    std::unique_ptr<cairo_t, Free> m_cairo;
};

} // namespace content

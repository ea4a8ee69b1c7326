#pragma once

#include <tuple>
#include <vector>

#include "engine/render/drawable.h"

namespace engine {

class Camera;
class SpriteMask;

// Everything that runs and may be drawn, in the order in which it is.
class Drawables
{
public:
    static Drawables& Get();

    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);
    void Sort(); // costs little when nothing changed its place

    struct Entry
    {
        Drawable* drawable;
        DrawingPlace place;
        uint32_t number;      // of its activation
        bool isComing = true; // true until all its pictures were there once

        auto Key() const { return std::tie(place, number); }
    };
    const std::vector<Entry>& All() const { return m_entries; }
    std::vector<Entry>& All() { return m_entries; }
    bool IsComing(const Drawable& drawable) const; // not drawn yet, because it still lacks pictures

    std::vector<Camera*> cameras;
    void SortCameras();
    std::vector<SpriteMask*> masks;

private:
    std::vector<Entry> m_entries;
    uint32_t m_activations = 0;
};

} // namespace engine

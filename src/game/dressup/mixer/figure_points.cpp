/*
 * Fills a figure's points in two passes: one walk indexes everything below the root by name, then
 * each listed field is looked up there. A field whose name isn't found keeps its value.
 */
#include "game/dressup/mixer/figure_points.h"

#include <string>
#include <unordered_map>

namespace NerioGame {

namespace {

struct PointFinder
{
    FigurePoints& points;
    std::unordered_map<std::string, Object*> below;

    void Collect(const Object& object)
    {
        for (Object* child : object.Children()) {
            // `emplace` keeps the first entry, so of several objects with one name the first in
            // depth-first order wins.
            below.emplace(child->Name(), child);
            Collect(*child);
        }
    }
    template<auto member> void AddField(const char* name)
    {
        auto found = below.find(name);
        if (found != below.end()) Set(points.*member, *found->second);
    }
    static void Set(Ref<Object>& point, Object& object) { point = object; }
    static void Set(Ref<ParticleSystem>& particles, Object& object) { particles = object.Get<ParticleSystem>(); }
};

} // namespace

void FigurePoints::FindPoints(const Object& figure)
{
    PointFinder finder{*this, {}};
    finder.Collect(figure);
    FieldAccess::Fields<FigurePoints>(finder);
}

} // namespace NerioGame

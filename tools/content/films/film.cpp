/*
 * Reads a film's script into plain data and answers what is to be seen at a given time. The
 * constructor checks the script once, so that the later questions can index into layers and cycles
 * without checks. `Drawings` tells which pictures are needed in advance, `Shown` picks a layer's
 * picture, and `At` works out a position between two rows. The film keeps a reference to its
 * source, which must outlive it.
 */
#include "film.h"

#include <algorithm>
#include <set>

namespace content {

// Maps 0 to 0 and 1 to 1 with each ease. Halfway, "in" gives 0.25, "out" 0.75 and "both" 0.5; an
// unknown name moves evenly.
static double Eased(const std::string& ease, double part)
{
    if (ease == "in") return part * part;
    if (ease == "out") return 1 - (1 - part) * (1 - part);
    if (ease == "both") return part * part * (3 - 2 * part);
    return part;
}

Film::Film(const Source& source) : m_source(source)
{
    const Json all = ReadJson(source);
    JsonObject json(source, all);
    json.Need("seconds", seconds);
    json.Need("frames", frames);
    if (seconds <= 0 || frames <= 0) json.Fail("a film has some seconds, and frames in each");
    camera = ReadMoves(json, "camera");
    iris = ReadMoves(json, "iris");
    json.Read("shake", shake);
    json.Read("flicker", flicker);
    if (const Json* parts = json.Find("cycles")) {
        for (const auto& [name, part] : parts->items()) {
            JsonObject cycle(source, part);
            cycle.Need("pictures", cycles[name].pictures);
            cycle.Need("each", cycles[name].each);
            cycle.End();
            // `Shown` divides by `each` and takes a remainder by the number of pictures, so
            // neither may be zero.
            if (cycles[name].pictures.empty() || cycles[name].each <= 0) cycle.Fail("the cycle never moves");
        }
    }
    if (const Json* parts = json.Find("layers")) {
        for (const Json& part : *parts) ReadLayer(JsonObject(source, part));
    }
    json.End();
}

FilmMoves Film::ReadMoves(JsonObject& json, const std::string& key) const
{
    Json rows = Json::array();
    json.Read(key, rows);
    FilmMoves moves;
    for (const Json& row : rows) {
        if (!row.is_array() || row.size() < 5 || row.size() > 6) json.FailAt(key, "a move is no row: " + row.dump());
        moves.push_back({row[0], row[1], row[2], row[3], row[4], row.size() == 6 ? row[5].get<std::string>() : ""});
    }
    return moves;
}

void Film::ReadLayer(JsonObject json)
{
    // A layer without "until" stays to the end of the film, so `seconds` must be read before the
    // layers.
    FilmLayer layer{.until = seconds};
    std::string name;
    json.Read("name", name);
    json.Need("shows", layer.shows);
    json.Read("pivot", layer.pivot);
    json.Read("until", layer.until);
    json.Read("still", layer.isStill);
    layer.moves = ReadMoves(json, "moves");
    json.End();
    if (layer.shows.empty() || layer.pivot.size() != 2) json.Fail("the layer shows nothing");
    layers.push_back(std::move(layer));
}

// A cycle's name is replaced by its pictures, so the result covers whatever `Shown` can return.
// The set names a shared drawing once.
std::vector<std::string> Film::Drawings() const
{
    std::set<std::string> drawings;
    for (const FilmLayer& layer : layers) {
        for (const auto& [time, name] : layer.shows) {
            auto cycle = cycles.find(name);
            if (cycle == cycles.end())
                drawings.insert(name);
            else
                drawings.insert(cycle->second.pictures.begin(), cycle->second.pictures.end());
        }
    }
    return {drawings.begin(), drawings.end()};
}

std::string Film::Shown(const FilmLayer& layer, double time) const
{
    // The first row also counts before its own time. After that the last row in the list that has
    // begun wins.
    std::string name = layer.shows[0].second;
    for (const auto& [from, next] : layer.shows) {
        if (from <= time) name = next;
    }
    auto found = cycles.find(name);
    if (found == cycles.end()) return name;
    const FilmCycle& cycle = found->second;
    // The cycle runs from the start of the film, not from the row that shows it. With two pictures
    // of 0.08 s each, time 0.2 gives step 2, which is the first picture again.
    return cycle.pictures[static_cast<size_t>(time / cycle.each) % cycle.pictures.size()];
}

std::optional<FilmMove> Film::At(const FilmMoves& moves, double time)
{
    // Without rows the result is the default: at 0 0, full size and opaque.
    if (moves.empty()) return FilmMove();
    if (time < moves[0].time) return std::nullopt;
    // Expects rows in order of time. The first row has begun by now, so there is one before
    // `next`. Of two rows at the same time the later one is taken, which makes a jump and never
    // divides by zero.
    auto next = std::ranges::find_if(moves, [time](const FilmMove& move) { return move.time > time; });
    const FilmMove& from = *(next - 1);
    if (next == moves.end()) return from;
    // The ease is that of the row being approached. From x 10 at 2 s to x 30 at 4 s with "in",
    // time 3 gives part 0.25 and x 15.
    double part = Eased(next->ease, (time - from.time) / (next->time - from.time));
    auto between = [part](double a, double b) { return a + (b - a) * part; };
    return FilmMove{time, between(from.x, next->x), between(from.y, next->y), between(from.scale, next->scale),
                    between(from.alpha, next->alpha)};
}

} // namespace content

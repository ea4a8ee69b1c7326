#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "../json_object.h"

namespace content {

// Drawings that move, as a film.json beside them describes:
//
//   {
//       "seconds": 14, "frames": 12,              frames a second
//       "camera": [[0, 187.5, 406, 1, 1], ...],   rows of time, x, y, scale, alpha and, if wanted, the ease towards it
//       "layers": [{                              the one at the back first
//           "name": "girl", "pivot": [120, 330],  the point of the drawing that stands at x y
//           "shows": [[0, "run"], [7, "wave"]],   rows of time and a drawing or a cycle
//           "moves": [...], "until": 11.3,        as the camera's; without, it stands as it is drawn
//           "still": true                         the camera doesn't move it
//       }],
//       "iris": [[0, 200, 430, 2, 1], ...],       the same rows: a hole of so many units in the dark; nothing covers it
//       "cycles": {"run": {"pictures": ["run-1", "run-2"], "each": 0.08}},
//       "shake": [[0, 0.3], ...], "flicker": [0.02, -0.05, ...]    one after the other, from frame to frame
//   }
struct FilmMove
{
    double time = 0, x = 0, y = 0, scale = 1, alpha = 1;
    std::string ease; // "in", "out", "both"; else even
};
using FilmMoves = std::vector<FilmMove>;

struct FilmLayer
{
    std::vector<std::pair<double, std::string>> shows;
    FilmMoves moves;
    std::vector<double> pivot = {0, 0};
    double until = 0;
    bool isStill = false;
};

struct FilmCycle
{
    std::vector<std::string> pictures;
    double each = 0; // s
};

class Film
{
public:
    explicit Film(const Source& source);

    const Source& Script() const { return m_source; }

    std::vector<std::string> Drawings() const; // all that it shows
    // The drawing that a layer shows at a time.
    std::string Shown(const FilmLayer& layer, double time) const;
    static std::optional<FilmMove> At(const FilmMoves& moves, double time); // nothing before the first

    double seconds = 0;
    int frames = 0; // a second
    FilmMoves camera, iris;
    std::vector<FilmLayer> layers;
    std::map<std::string, FilmCycle> cycles;
    std::vector<std::vector<double>> shake;
    std::vector<double> flicker;

private:
    FilmMoves ReadMoves(JsonObject& json, const std::string& key) const;
    void ReadLayer(JsonObject json);

    const Source& m_source;
};

} // namespace content

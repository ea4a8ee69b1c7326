#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "../json_object.h"

namespace content {

struct Colours
{
    std::vector<std::string> of, from;
    std::map<std::string, std::vector<std::string>> to;
};

// What is said about a picture.
struct Look
{
    std::string atlas;
    float drawn = 1, shown = 1, density = 1;
    std::array<float, 4> border = {};
    std::array<float, 2> pivot = {0.5f, 0.5f};
    bool isPart = false; // no picture of its own: others are made of it
};

// A pictures.json. It holds for its folder and for those below that have none:
//
//   {
//       "drawn": 128, "shown": 48,      how many units of the drawing are how many on the screen (1, 1)
//       "density": 2,                   more texels for what a camera comes close to (1)
//       "atlas": "Board",               pictures of one atlas are drawn together and take up memory together (the
//                                       folder's path); "Hair*" is one for each colour, "each" one for each picture
//       "part": true,                   they are no pictures of their own: others are made of them (false)
//       "pictures": {"panel": {"border": [50, 50, 50, 52], "pivot": [0.5, 0], "density": 1, ...}},
//       "colours": {"of": ["hair", "brow"], "from": ["#A9633F"], "to": {"honey": ["#EFC27C"]}},
//       "joined": {"in": "Story/Heads", "head-mila": ["mila"]}
//   }
//
// "eyes*" means all pictures whose names begin so; what comes later counts. With "colours", each drawing whose name
// begins so also gives "NAME-honey", with the colours swapped one for one. "joined" makes new pictures of others that
// are drawn on one canvas, the first at the back.
class PictureSettings
{
public:
    explicit PictureSettings(const Source& source);

    Look LookOf(const std::string& picture) const;
    void CheckNames(const SourceTree& sources) const;

    const Source& source;
    Colours colours;
    std::map<std::string, std::vector<std::string>> joined; // full names of the parts

private:
    static void ReadLook(JsonObject& json, Look& look);
    void ReadColours(JsonObject json);
    void ReadJoined(JsonObject json);

    Json m_json;
    Json m_pictures = Json::object();
    Look m_look;
};

class AllPictureSettings
{
public:
    explicit AllPictureSettings(const SourceTree& sources);

    const PictureSettings& For(const Source& drawing) const;
    const std::map<std::string, std::unique_ptr<PictureSettings>>& ByFolder() const { return m_byFolder; }

private:
    std::map<std::string, std::unique_ptr<PictureSettings>> m_byFolder;
};

} // namespace content

#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "../source.h"
#include "engine/core/math.h"

namespace content {

struct Card;

// One sprite to be: a drawing, perhaps in other colours, and what its folder's pictures.json says about it.
struct Picture
{
    const Source* source = nullptr;
    std::string name; // "Icons/coin"
    std::string atlas;
    std::string svg;           // the source's text in this picture's colours
    float scale = 1;           // texels for one unit of the drawing
    float pixelsPerUnit = 3;   // texels for one unit of the screen
    float unitsPerWorld = 100; // units of the screen for 100 of the drawing
    engine::Edges border;      // in units of the drawing
    engine::Vec2 pivot = {0.5f, 0.5f};
    bool isPart = false;              // of joined ones only
    std::shared_ptr<const Card> card; // for one that is put together from others instead of drawn

    std::string DrawingKey() const; // of the drawn pixels
    std::string Key() const;        // of the sprite: pixels and all settings
    std::string DrawingFile() const;
};

struct Look;
Picture NewPicture(const Source& source, std::string name, std::string svg, const Look& look);

// Every picture that the tree's drawings and settings make; see PictureSettings.
std::vector<Picture> FindPictures(const SourceTree& sources);

// The pictures that lie in textures together, by the name of their atlas.
using Atlases = std::map<std::string, std::vector<Picture>>;
Atlases FindAtlases(const SourceTree& sources);
std::string AtlasKey(const std::vector<Picture>& pictures);
std::string AtlasIndexFile(const std::string& atlas); // its share of the index

} // namespace content

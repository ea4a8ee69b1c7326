/*
 * Makes the list of pictures from the source tree, and the keys and file names that go with them.
 * FindPictures takes the drawings with their settings first, then what the figures add, then the
 * joined ones, which look for their parts in the list so far; only then may the parts be dropped.
 * FindAtlases groups the outcome. Keys build on one another, from the drawing to the sprite to the
 * atlas.
 */
#include "picture.h"

#include <algorithm>

#include "../figures/figure.h"
#include "../output.h"
#include "../step.h"
#include "card.h"
#include "engine/assets/atlas_format.h"
#include "joined_drawing.h"
#include "paint.h"
#include "picture_settings.h"

namespace content {

namespace {

// Goes into every drawing's key, and through Key and AtlasKey into those of sprites and atlases:
// another text here changes them all.
constexpr std::string_view drawVersion = "draw 1";
constexpr std::string_view atlasVersion = "atlas 5";
constexpr float density = 3; // texels for one unit of the screen

// "Hair*" is an atlas for each colour.
Look InColour(Look look, const std::string& ending)
{
    // "Hair*" becomes "Hair-honey" for the ending "-honey", and "Hair" for the drawing in its own
    // colours.
    if (look.atlas.ends_with('*')) look.atlas.replace(look.atlas.size() - 1, 1, ending);
    return look;
}

void AddDrawing(std::vector<Picture>& pictures, const Source& source, const PictureSettings& settings)
{
    // Settings go by the drawing's own name, so its coloured versions share this look, apart from
    // the atlas.
    Look look = settings.LookOf(source.Stem());
    pictures.push_back(NewPicture(source, source.Name(), source.text, InColour(look, "")));
    for (const std::string& start : settings.colours.of) {
        if (!source.Stem().starts_with(start)) continue;
        for (const auto& [colour, set] : settings.colours.to) {
            std::string svg = Paint{settings.colours.from, set}.Over(source.text), ending = "-" + colour;
            pictures.push_back(NewPicture(source, source.Name() + ending, svg, InColour(look, ending)));
        }
    }
}

void AddJoined(std::vector<Picture>& pictures, const PictureSettings& settings)
{
    for (const auto& [name, partNames] : settings.joined) {
        std::vector<std::string> parts;
        for (const std::string& partName : partNames) {
            // The list grows while it is searched, so a joined picture can itself be a part of one
            // that is joined later.
            auto part = std::ranges::find(pictures, partName, &Picture::name);
            if (part == pictures.end()) settings.source.FailAt('"' + name + '"', "there is no picture " + partName);
            parts.push_back(part->svg);
        }
        std::string fullName = settings.source.Folder() + "/" + name;
        pictures.push_back(NewPicture(settings.source, fullName, JoinDrawings(parts), settings.LookOf(name)));
    }
}

std::string Text(float value)
{
    // Always six digits after the point, so equal values give equal text in a key.
    return std::to_string(value);
}

} // namespace

Picture NewPicture(const Source& source, std::string name, std::string svg, const Look& look)
{
    Picture picture;
    // Only a pointer: the source has to outlive the picture and its copies.
    picture.source = &source;
    picture.name = std::move(name);
    picture.atlas = look.atlas == "each" ? picture.name : look.atlas;
    picture.svg = std::move(svg);
    picture.pixelsPerUnit = density * look.density;
    // With 48 shown for 128 drawn and a density of 1, the scale is 3 * 48 / 128 = 1.125 and a
    // drawing 128 units wide gets 144 texels; unitsPerWorld is 37.5.
    picture.scale = picture.pixelsPerUnit * look.shown / look.drawn;
    picture.unitsPerWorld = 100 * look.shown / look.drawn;
    picture.border = {look.border[0], look.border[1], look.border[2], look.border[3]};
    picture.pivot = {look.pivot[0], look.pivot[1]};
    picture.isPart = look.isPart;
    return picture;
}

std::string Picture::DrawingKey() const
{
    // Only what changes the pixels belongs here. A new pivot or border changes Key but leaves the
    // drawing's key as it was.
    return KeyOf({drawVersion, card ? card->Key() : svg, Text(scale)});
}

std::string Picture::Key() const
{
    return KeyOf({DrawingKey(), name, atlas, Text(pixelsPerUnit), Text(border.left), Text(border.top),
                  Text(border.right), Text(border.bottom), Text(pivot.x), Text(pivot.y), Text(unitsPerWorld)});
}

std::string Picture::DrawingFile() const
{
    return std::string(partsFolder) + "pictures/" + name;
}

std::vector<Picture> FindPictures(const SourceTree& sources)
{
    AllPictureSettings settings(sources);
    FigureContent figures(sources);
    std::vector<Picture> pictures;
    for (const Source* source : sources.In("", ".svg")) {
        // Settings are looked up only for drawings that no figure owns, so a figure's folder can
        // do without a pictures.json.
        if (!figures.Owns(*source)) AddDrawing(pictures, *source, settings.For(*source));
    }
    figures.AddPictures(pictures);
    for (const auto& [folder, own] : settings.ByFolder()) AddJoined(pictures, *own);
    std::erase_if(pictures, [](const Picture& picture) { return picture.isPart; });
    return pictures;
}

Atlases FindAtlases(const SourceTree& sources)
{
    Atlases atlases;
    for (const Picture& picture : FindPictures(sources)) atlases[picture.atlas].push_back(picture);
    return atlases;
}

std::string AtlasKey(const std::vector<Picture>& pictures)
{
    // The order counts too: it is that of FindPictures.
    std::string keys;
    for (const Picture& picture : pictures) keys += picture.Key();
    return KeyOf({atlasVersion, engine::atlasFormat, keys});
}

std::string AtlasIndexFile(const std::string& atlas)
{
    return std::string(partsFolder) + "atlases/" + atlas + ".index";
}

} // namespace content

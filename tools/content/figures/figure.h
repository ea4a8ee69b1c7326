#pragma once

#include <map>
#include <string>
#include <vector>

#include "../pictures/picture.h"
#include "../source.h"
#include "wardrobe.h"

namespace content {

// A place on a figure, by the name of its drawings: "mouth-smile" shows its slot's "smile", "skirt+coat-skirt" lies in
// "skirt" while something lies in "coat-skirt".
struct FigureSlot
{
    std::string bone, soft; // "chest 480 350": follows the chest from there to there; without the last to its lower end
    float density = 1;
    int order = 0; // from the back
};

// One of those that share bones, slots and animations.
struct Figure
{
    std::string folder, name; // "People/Mila", "Mila"
    int ids = 0;              // of its rows: this and the id of what it wears
    int character = 0, wardrobe = 0; // who she is in the story and in her wardrobe; 0 = nobody
    std::vector<std::string> comesIn; // what she wears before anything was chosen
    std::map<std::string, Paint> dyes;
};

// A .figure.json. A figure's own drawings lie in its folder, those of its things below, by kind and name:
// "People/Mila/hair/bob/hair-front.svg". What fits all of them lies in the shared folder: "Wardrobe/cloth/tee/top.svg".
struct FigureFamily
{
    explicit FigureFamily(const Source& source);

    bool Owns(const Source& drawing) const;

    const Source* source;
    Json json;
    std::vector<Figure> figures;
    std::string shared;
    std::map<std::string, FigureSlot> slots;
    std::map<std::string, std::string> alsoCalled; // skins that the game's code knows by names of its own
};

// Something drawn on a figure, and where it belongs.
struct FigurePart
{
    const Source* drawing;
    std::string slot, as, with;
    std::string picture; // its name: "Wardrobe/cloth/tee-honey/top"

    struct Place
    {
        float left = 0, top = 0, width = 0, height = 0;
    };
    Place At() const; // on the figure's canvas: the drawing's viewBox
};

class FigureContent
{
public:
    explicit FigureContent(const SourceTree& sources);

    const std::vector<FigureFamily>& Families() const { return m_families; }
    const Wardrobe& Things() const { return m_wardrobe; }

    std::vector<FigurePart> BodyOf(const FigureFamily& family, const Figure& figure) const;
    // In the order of the slots; none when the figure can't wear it.
    std::vector<FigurePart> PartsOf(const FigureFamily& family, const Figure& figure, const Thing& thing,
                                    const Form& form) const;
    // Brows in her hair's colour
    std::vector<FigurePart> DyedPartsOf(const FigureFamily& family, const Figure& figure, const Form& form) const;

    // Its picture in lists, below "DressUp/": "cloth/tee-honey", or "Mila/hair/bob" where each has her own. Whatever
    // somebody is offered has one, and what was given a drawing there.
    std::string CardOf(const FigureFamily& family, const Figure& figure, const Thing& thing, const Form& form) const;

    bool Owns(const Source& drawing) const;
    void AddPictures(std::vector<Picture>& pictures) const;

private:
    bool IsDrawn(const std::string& card) const;
    void AddDrawings(std::vector<Picture>& pictures) const;
    void AddCards(std::vector<Picture>& pictures) const;
    std::vector<FigurePart> In(const FigureFamily& family, const std::string& folder, const std::string& pictures) const;

    std::vector<FigureFamily> m_families;
    Wardrobe m_wardrobe;
    std::map<std::string, std::vector<const Source*>> m_drawings; // by folder
};

} // namespace content

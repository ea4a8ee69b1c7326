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
    std::string folder, name;         // "People/Mila", "Mila"
    int ids = 0;                      // of its rows: this and the id of what it wears
    int character = 0, wardrobe = 0;  // who she is in the story and in her wardrobe; 0 = nobody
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

// Something that a figure can wear. A few things exist for every figure, drawn or not: they have no parts.
struct Worn
{
    const FigureFamily* family;
    const Figure* figure;
    const Thing* thing;
    const Form* form;
    std::string skin;              // "cloth/tee-honey"
    std::vector<FigurePart> parts; // with her brows, where it gives her hair another colour
    const Paint* paint;            // of its drawings
    std::string card;              // its picture in lists, below "DressUp/": "cloth/tee-honey", or "Mila/hair/bob"
                                   // where each has her own; empty where no list shows it
};

class FigureContent
{
public:
    explicit FigureContent(const SourceTree& sources);
    FigureContent(const FigureContent&) = delete;

    const std::vector<FigureFamily>& Families() const { return m_families; }
    const Wardrobe& Things() const { return m_wardrobe; }
    const std::vector<Worn>& All() const { return m_all; }

    std::vector<FigurePart> BodyOf(const FigureFamily& family, const Figure& figure) const;
    bool Owns(const Source& drawing) const;
    void AddPictures(std::vector<Picture>& pictures) const;

private:
    void Collect(const FigureFamily& family, const Figure& figure, const Thing& thing, const Form& form);
    std::vector<FigurePart> In(const FigureFamily& family, const std::string& folder,
                               const std::string& pictures) const;
    bool IsDrawn(const std::string& card) const;
    void AddCards(std::vector<Picture>& pictures) const;

    std::vector<FigureFamily> m_families;
    Wardrobe m_wardrobe;
    std::vector<Worn> m_all;
    std::map<std::string, std::vector<const Source*>> m_drawings; // by folder
};

} // namespace content

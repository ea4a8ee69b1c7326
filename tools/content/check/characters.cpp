/*
 * Checks the characters, the clothes they come in, the skins of their figures and the backgrounds
 * of their wardrobes. CheckCharacters goes through the rows once, hands each to CheckFigure and
 * just those with a wardrobe to CheckWardrobe, and looks at the backgrounds at the end. Faults are
 * collected instead of thrown, so one run can name several.
 */
#include <algorithm>
#include <map>

#include "check.h"

namespace content {

namespace {

// She goes back to these when she takes something off. A dress of her own would lie over every top.
void CheckWardrobe(const Row& character, const Tables& tables, Faults& faults)
{
    // The numbers are values of the column Part; the names are for the message alone.
    static const std::map<int, std::string> parts = {
        {102, "top"}, {103, "trousers or skirt"}, {105, "shoes"}, {201, "hair"}};
    for (const auto& [part, name] : parts) {
        // One item is enough, but it must be hers, of this part, and marked as a default, all in
        // the same row.
        bool hasOne = std::ranges::any_of(tables.Rows("Wardrobe"), [&](const Row& item) {
            return item.Number("CharacterID") == character.Id() && item.Number("Part") == part &&
                   item.Number("DefaultSkin") == 1;
        });
        if (!hasOne) faults.push_back(character.Blame("her wardrobe has no " + name + " that she comes in"));
    }
}

void CheckFigure(const Row& character, const Names& names, Faults& faults)
{
    const FigureNames* figure = names.FigureIn("GameMain/ArtResources/" + std::string(character.Text("PrefabPath")));
    if (!figure) return faults.push_back(character.Blame("PrefabPath: this is no template of a figure"));
    for (const char* column : {"BasePutUpHandSkin", "BaseEmptySkin"}) {
        std::string_view skin = character.Text(column);
        // An empty cell and "-1.0" both mean that she has no such skin.
        if (!skin.empty() && skin != "-1.0" && !figure->skins.contains(skin))
            faults.push_back(character.Blame(std::string(column) + ": there is no skin \"" + std::string(skin) + "\""));
    }
}

// Everybody starts in the first two.
void CheckBackgrounds(const Tables& tables, Faults& faults)
{
    constexpr int male = 1, female = 2;
    const auto& backgrounds = tables.Rows("WardrobeBackground");
    for (int id : {male, female}) {
        if (!backgrounds.empty() && !tables.Find("WardrobeBackground", id))
            faults.push_back(backgrounds[0].Blame("there is no background " + std::to_string(id)));
    }
    for (const Row& row : backgrounds) {
        if (row.Id() != male && row.Id() != female) continue;
        // The comparison on the right gives 0 or 1: row 1 must have 0 in IsFemale, and row 2 must
        // have 1.
        if (row.Number("IsFemale") != (row.Id() == female)) faults.push_back(row.Blame("1 is for men, 2 for women"));
        if (row.Number("Price") != 0) faults.push_back(row.Blame("the backgrounds 1 and 2 are free"));
    }
}

} // namespace

void CheckCharacters(const Tables& tables, const Names& names, Faults& faults)
{
    std::map<int, const Row*> figures;
    for (const Row& character : tables.Rows("Characters")) {
        int figure = character.Number("PrefabID");
        if (figure <= 0) faults.push_back(character.Blame("a character needs a PrefabID"));
        // The first character with a number keeps it and the later one is blamed. Numbers of 0 or
        // less are compared as well, so a second row with 0 gets both faults.
        if (!figures.emplace(figure, &character).second)
            faults.push_back(character.Blame("another character has the same PrefabID"));
        CheckFigure(character, names, faults);
        if (character.Number("Wardrobe") == 1) CheckWardrobe(character, tables, faults);
    }
    CheckBackgrounds(tables, faults);
}

} // namespace content

#pragma once

#include <map>
#include <string>
#include <vector>

#include "../pictures/paint.h"
#include "../source.h"

namespace content {

// Dyed hair has a second row, so much further on: it is offered to whoever wears that cut in her own colour.
constexpr int dyeing = 5000;

// A thing in one colour, or as it is drawn.
struct Form
{
    std::string name;   // "striped-navy"
    std::string colour; // "navy"; empty for the only one
    int id = 0;         // of its rows, before the figure's own number; 0 = it has none
    Paint paint;
    bool isDyed = false;                       // in a hair colour of whoever wears it
    std::map<std::string, std::string> offers; // by the figure's name: "1 10 money 250"
    Json columns = Json::object();             // of its row of Skins, where they differ from its kind's
};

// Whatever a figure can put on: clothes, hair, make-up, what care leaves on her, tools.
struct Thing
{
    std::string kind, name; // "cloth", "striped"
    std::vector<Form> forms;
    std::vector<std::string> hides;  // slots of the figure
    std::vector<std::string> brings; // kinds: what the figure comes in of these belongs to it
    Json parts = Json::object();     // by drawing: what differs from its slot's

    std::string SkinOf(const Form& form) const { return kind + "/" + form.name; }
};

// The list of all things, Wardrobe/wardrobe.json; its guide describes the form. What all things of a kind share stands
// in kinds.json: columns of their rows, how their cards look, and whether every figure has them "always", drawn or not.
struct Wardrobe
{
    explicit Wardrobe(const SourceTree& sources);

    const Source* list = nullptr; // null = this content has no wardrobe
    const Source* kindsFile = nullptr;
    std::vector<Thing> things;
    Json kinds;
};

} // namespace content

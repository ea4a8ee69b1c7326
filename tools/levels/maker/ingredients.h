#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace levels {

// Something that a level can be about
struct Ingredient
{
    enum class Way
    {
        Layer,  // under or over candies
        Piece,  // in their place
        Giver,  // few of them, and they never wear out
        Square, // over two by two cells
        Line,
        Scent, // comes from above
        Curtain
    };

    std::string_view name; // "Statues", as a sentence begins
    int since;             // the level in which players meet it
    Way way;
    std::vector<std::string> words; // the easiest first
    std::string_view goals;         // "Bush, Monster"; none: it only stands beside others
    int least, most;                // cells, squares or lines on the whole board; of givers, what they have to give
};

const std::vector<Ingredient>& AllIngredients();

} // namespace levels

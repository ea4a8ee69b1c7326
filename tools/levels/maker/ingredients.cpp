/*
 * Supplies the fixed table of themes for levels, with the words that put each one on a board, the
 * goals that go with it and the range of amounts. The rows stand in rising order of the level in
 * which players meet them, and two pairs share a level. Nothing here picks or places anything;
 * callers read the rows and do that themselves.
 */
#include "ingredients.h"

namespace levels {

// The table is built on the first call and lives until the program ends, so references into it
// stay valid.
const std::vector<Ingredient>& AllIngredients()
{
    using Way = Ingredient::Way;
    using enum Way;
    // The values fill the struct by position, so a new field in the middle shifts every row. Ice,
    // for example, comes from level 4 on, in 10 to 26 cells, and begins with "?+Ice". Curtains
    // have no words at all, so check before taking the first one.
    static const std::vector<Ingredient> ingredients = {
        {"Ice", 4, Layer, {"?+Ice", "?+Ice2", "?+Ice3"}, "Ice", 10, 26},
        {"Vases", 7, Piece, {"Vase"}, "Vase", 6, 14},
        {"Snow", 12, Piece, {"Snow", "Snow2", "Snow3"}, "Snow", 8, 18},
        {"Vines", 16, Layer, {"?+Vine", "?+Vine2"}, "Vine", 8, 20},
        {"Paint boxes", 22, Piece, {"ColorBox:", "ColorBox2:"}, "ColorBox", 6, 12},
        {"Cameras", 24, Giver, {"Camera"}, "Photo", 10, 20},
        {"Scents", 27, Scent, {"Gold"}, "Gold", 3, 6},
        {"Shells", 32, Piece, {"Pearl2", "Pearl"}, "Pearl4", 5, 10},
        {"Safes", 34, Square, {"SafeBox"}, "SafeBox", 2, 4},
        {"Statues", 36, Piece, {"Statue2", "Statue3"}, "Statue", 5, 12},
        {"Dogs", 42, Giver, {"ToteBag"}, "Dog", 10, 20},
        {"Curtains", 44, Way::Curtain, {}, "", 2, 2},
        {"Juice", 47, Piece, {"Juice1"}, "Juice2", 6, 12},
        {"Cupboards", 52, Square, {"Cupboard:5", "Cupboard:8"}, "Plate", 2, 4},
        {"Lather", 54, Layer, {"?+Lotion"}, "Lotion", 10, 24},
        {"Bushes", 57, Square, {"Bush"}, "Bush, Monster", 1, 2},
        {"Meadows", 62, Layer, {"?+Lawn", "?+Lawn2"}, "Lawn", 12, 30},
        {"Jewel boxes", 72, Piece, {"JewelBoxClose", "JewelBoxOpen"}, "Jewel", 6, 12},
        {"Clouds", 82, Piece, {"Cloud"}, "Clouds", 6, 12},
        {"Carpet", 92, Layer, {"?+Floor"}, "Floor", 2, 6},
        {"Chameleons", 102, Layer, {"~"}, "", 4, 12},
        {"Down", 112, Layer, {"?+Cotton"}, "Cotton", 12, 26},
        {"Cushions", 112, Piece, {"Cushion"}, "Cushion2, Cotton", 2, 4},
        {"Garlands", 122, Line, {"Garland"}, "Garland", 2, 4},
        {"Bones", 132, Giver, {"BoneCans"}, "Bone", 10, 20},
        {"Shoe boxes", 142, Giver, {"ShoesBox1:3-5"}, "Purple", 30, 50},
        {"Perfumes", 152, Square, {"PerfumeCloset:"}, "Perfume", 1, 3},
        {"Clay", 162, Layer, {"?+Adobe"}, "Adobe", 5, 10},
        {"Gramophones", 172, Giver, {"Phonograph:3"}, "MusicalNote", 6, 10},
        {"Wine coolers", 182, Square, {"WineCooler:"}, "Wine", 1, 2},
        {"Ice pillars", 192, Line, {"IcePillar"}, "IcePillar", 2, 5},
        {"Treasure chests", 202, Square, {"PearlBox"}, "PearlBox, MovableSnow", 1, 3},
        {"Snowballs", 202, Piece, {"MovableSnow"}, "MovableSnow", 8, 16},
        {"Presents", 222, Square, {"PlushtoyBox"}, "PlushtoyBox", 1, 2},
        {"Ghosts", 232, Layer, {"?+Monster"}, "Monster", 8, 20},
        {"Iron", 242, Piece, {"Unbreakable"}, "", 2, 6},
    };
    return ingredients;
}

} // namespace levels

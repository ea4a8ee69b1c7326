/*
 * Puts one ingredient at a time on the canvas, in a way that depends on its kind. Place picks the
 * method, which looks for free cells, writes the words and adds the goals, and then Place
 * completes the phrase for the idea line. Later things only find what earlier ones left free,
 * except curtains, which are added to words already there and so must come last. All but the
 * curtains are placed on the left half and mirrored. What least and most limit differs from way to
 * way: cells, squares, columns or the amount of a goal.
 */
#include <algorithm>
#include <cctype>
#include <numeric>

#include "composer.h"

// How each kind of thing comes to the board
namespace levels {

bool Composer::Place(const Ingredient& ingredient)
{
    std::string before = m_phrases;
    bool isPlaced = false;
    switch (ingredient.way) {
    case Ingredient::Way::Layer:
    case Ingredient::Way::Piece: isPlaced = PlaceCells(ingredient); break;
    case Ingredient::Way::Giver: isPlaced = PlaceGivers(ingredient); break;
    case Ingredient::Way::Square: isPlaced = PlaceSquares(ingredient); break;
    case Ingredient::Way::Line: isPlaced = PlaceLines(ingredient); break;
    case Ingredient::Way::Scent: isPlaced = PlaceScents(ingredient); break;
    case Ingredient::Way::Curtain: isPlaced = HangCurtains(); break;
    }
    // A method that fails may have changed the canvas already, so the Composer can't go on after
    // this. Draw gives up the whole attempt.
    if (!isPlaced) return false;
    std::string phrase(ingredient.name);
    phrase[0] = static_cast<char>(std::tolower(phrase[0]));
    // The method has appended only where the thing lies. That part is cut off again and put behind
    // the name: from "vase in the corners" and " along the edge" comes "vase in the corners, and
    // ice along the edge".
    std::string where = m_phrases.substr(before.size());
    m_phrases = before + (before.empty() ? "" : ", and ") + phrase + where;
    return true;
}

std::string Composer::Color()
{
    return m_chance.Pick(m_colors);
}

std::string Composer::WordOf(const Ingredient& ingredient)
{
    int strongest = static_cast<int>(ingredient.words.size()) - 1;
    bool isHard = m_rank == Rank::Hard || m_rank == Rank::SuperHard;
    // A later word is a stronger stage. Treats take the first, usual levels one of the first two,
    // hard ones the second or third, as far as the ingredient has that many.
    int stage = m_rank == Rank::Treat ? 0 : std::min(m_chance.Between(isHard ? 1 : 0, isHard ? 2 : 1), strongest);
    std::string word = ingredient.words[static_cast<size_t>(stage)];
    if (word.starts_with("ColorBox")) return word + Color();
    // The entries of m_colors differ from one another, so these are two colours. The four bottles
    // below are picked singly and may repeat.
    if (word.starts_with("WineCooler")) return word + m_colors[0] + "," + m_colors[1];
    if (word.starts_with("PerfumeCloset")) {
        std::string bottles;
        for (int i = 0; i < 4; ++i) bottles += (i > 0 ? "," : "") + Color();
        return word + bottles;
    }
    return word;
}

// In the first pattern that has about the right number of cells
bool Composer::PlaceCells(const Ingredient& ingredient)
{
    std::vector<size_t> order(AllPatterns().size());
    std::iota(order.begin(), order.end(), 0);
    m_chance.Shuffle(order);
    for (size_t which : order) {
        const Pattern& pattern = AllPatterns()[which];
        auto spots = SpotsOf(pattern, m_canvas);
        int count = 0;
        // Cells on the middle column are their own mirror image and count once. Five spots with
        // one of them in the middle make 9 cells.
        for (Spot spot : spots) count += m_canvas.Mirrored(spot) == spot ? 1 : 2;
        if (count < ingredient.least || count > ingredient.most) continue;
        std::string word = WordOf(ingredient);
        bool isBox = word.starts_with("ColorBox");
        int row = -1;
        for (Spot spot : spots) {
            // Keeps the word up to its colon and changes the colour behind it. This relies on the
            // spots coming row by row, and on each ColorBox word having a colon.
            if (isBox && row != spot.y) word = word.substr(0, word.find(':') + 1) + Color(); // a colour a row
            row = spot.y;
            m_canvas.Put(spot, word);
        }
        m_phrases += " " + std::string(pattern.phrase);
        AddGoalWithMore(ingredient, count);
        return true;
    }
    return false;
}

// Of what falls, more may come from above than lies there.
void Composer::AddGoalWithMore(const Ingredient& ingredient, int count)
{
    constexpr std::string_view falling[] = {"Vase", "Pearl", "Juice1", "MovableSnow"};
    auto kind = std::ranges::find(falling, ingredient.words.back());
    // In about a third of the cases, things that fall get a number above what lies there: 12 on
    // the board become a goal of 15 to 20, and a "new" line names the kind that comes in.
    // Otherwise the goal has no number.
    if (kind == std::end(falling) || !m_chance.Comes(35)) return AddGoal(ingredient.goals);
    AddGoal(ingredient.goals, count + m_chance.Between(3, 8));
    m_more += "new     " + std::string(*kind) + " " + std::to_string(m_chance.Between(4, 8)) + "\n";
    m_phrases += " and falling in";
}

// Far enough from one another that no group serves two at once
bool Composer::PlaceGivers(const Ingredient& ingredient)
{
    std::vector<Spot> spots;
    for (int y = 2; y < m_canvas.height - 1; ++y) {
        for (int x = 1; x < (m_canvas.width + 1) / 2; ++x) {
            // A giver needs its own cell and its four neighbours free.
            bool isRoomy = m_canvas.IsFree({x - 1, y}) && m_canvas.IsFree({x + 1, y}) && m_canvas.IsFree({x, y - 1}) &&
                           m_canvas.IsFree({x, y + 1}) && m_canvas.IsFree({x, y});
            if (isRoomy) spots.push_back({x, y});
        }
    }
    if (spots.empty()) return false;
    m_chance.Shuffle(spots);
    m_canvas.Put(spots[0], ingredient.words[0]);
    for (Spot spot : spots) {
        // From a distance of 3 steps on, two cells share no neighbour. Only the first spot that
        // far away gets a chance, and the loop ends whether or not it is used.
        if (std::abs(spot.x - spots[0].x) + std::abs(spot.y - spots[0].y) < 3) continue;
        if (m_chance.Comes(60)) m_canvas.Put(spot, ingredient.words[0]);
        break;
    }
    // Purple can only be a goal if it is among the level's colours, so it takes the place of the
    // first one.
    if (ingredient.goals == "Purple" && std::ranges::count(m_colors, "P") == 0) m_colors[0] = "P";
    // Here least and most limit the amount to collect, not the givers on the board.
    AddGoal(ingredient.goals, m_chance.Between(ingredient.least, ingredient.most));
    return true;
}

bool Composer::PlaceSquares(const Ingredient& ingredient)
{
    auto fits = [this](Spot at) {
        for (Spot cell : {at, Spot{at.x + 1, at.y}, Spot{at.x, at.y + 1}, Spot{at.x + 1, at.y + 1}}) {
            if (!m_canvas.IsFree(cell)) return false;
        }
        return true;
    };
    std::vector<Spot> places;
    int middle = m_canvas.width / 2;
    for (int y = 2; y + 1 < m_canvas.height; ++y) {
        for (int x = 0; x + 1 < middle; ++x) places.push_back({x, y});
        // With an even width, a square at middle - 1 lies across the axis and is its own mirror
        // image: with width 8 it covers columns 3 and 4. It counts as one, any other as two.
        if (m_canvas.width % 2 == 0) places.push_back({middle - 1, y});
    }
    m_chance.Shuffle(places);
    std::string word = WordOf(ingredient);
    int wanted = m_chance.Between(ingredient.least, ingredient.most), count = 0;
    for (Spot at : places) {
        bool isMiddle = at.x == middle - 1 && m_canvas.width % 2 == 0;
        // Tested anew for each place, because squares put down before may have taken its cells.
        // The total may stay below what was wanted; only none at all is a failure.
        if (!fits(at) || count + (isMiddle ? 1 : 2) > wanted) continue;
        for (int dx : {0, 1}) {
            for (int dy : {0, 1}) m_canvas.Put({at.x + dx, at.y + dy}, word);
        }
        count += isMiddle ? 1 : 2;
    }
    if (count < 1) return false;
    AddGoal(ingredient.goals);
    return true;
}

// They hang down, with a free column between two of them.
bool Composer::PlaceLines(const Ingredient& ingredient)
{
    int top = m_chance.Between(2, 4), length = m_chance.Between(3, 4), count = 0;
    std::string word = ingredient.words[0] + (m_chance.Comes(50) ? ":Top" : ":Bottom");
    // The end keeps a line and its mirror image apart. With width 8, x stays below 3, so columns 3
    // and 4 remain free; with width 9 it is column 4.
    for (int x = m_chance.Between(0, 1); x < m_canvas.width / 2 - (m_canvas.width % 2 == 0); x += 2) {
        bool isFree = true;
        // IsFree also refuses cells beyond the edge, so a line too long for the board is left out.
        for (int y = top; y < top + length; ++y) isFree &= m_canvas.IsFree({x, y});
        if (!isFree || count + 2 > ingredient.most) continue;
        for (int y = top; y < top + length; ++y) m_canvas.Put({x, y}, word);
        count += 2;
    }
    if (count == 0) return false;
    AddGoal(ingredient.goals);
    return true;
}

bool Composer::PlaceScents(const Ingredient& ingredient)
{
    // Goes from column 1 or 2 towards the middle and takes the first free cell of the top row,
    // together with its mirror image.
    for (int x = m_chance.Between(1, 2); x < (m_canvas.width + 1) / 2; ++x) {
        if (!m_canvas.IsFree({x, 0})) continue;
        m_canvas.Put({x, 0}, ingredient.words[0]);
        AddGoal(ingredient.goals, m_chance.Between(ingredient.least, ingredient.most));
        m_more += "gold    10\n";
        return true;
    }
    return false;
}

// One on each side, over whatever fits below them
bool Composer::HangCurtains()
{
    int width = m_chance.Between(2, 3), height = m_chance.Between(2, 3);
    // The curtain ends at the middle at the latest, so the two sides can't overlap. The left half
    // must be at least as wide as the curtain.
    int left = m_chance.Between(0, m_canvas.width / 2 - width), top = m_canvas.height - height - m_chance.Between(0, 1);
    for (int side : {0, 1}) {
        std::string curtain =
            "+Curtain:" + Color() + "," + std::to_string(m_chance.Between(9, 16)) + "," + std::to_string(side);
        for (int y = top; y < top + height; ++y) {
            for (int x = left; x < left + width; ++x) {
                // Each side has its own colour, count and final number, so the cells are written
                // singly instead of with Put. A free cell on the left may become
                // "?+Curtain:R,12,0".
                Spot spot = side == 0 ? Spot{x, y} : m_canvas.Mirrored({x, y});
                // Looks at characters, not whole words: "?" and "Vase" pass, while a hole "#" or a
                // word with a colon makes the attempt fail.
                if (m_canvas.At(spot).find_first_not_of("?+IceLawnVs23") != std::string::npos) return false;
                m_canvas.At(spot) += curtain;
            }
        }
    }
    return true;
}

void Composer::PlaceFireworks(int count)
{
    const std::vector<std::string> kinds{"H", "V", "W", "F"};
    // Forty tries keep a crowded board from holding this up forever, so fewer than count may be
    // placed. Away from the middle column, each one counted puts two on the board.
    for (int tries = 40; tries > 0 && count > 0; --tries) {
        Spot spot{m_chance.Between(0, (m_canvas.width - 1) / 2), m_chance.Between(1, m_canvas.height - 2)};
        if (!m_canvas.IsFree(spot)) continue;
        m_canvas.Put(spot, m_chance.Pick(kinds));
        --count;
    }
}

} // namespace levels

/*
 * Composes the text of a level from its number and an attempt. The number settles the rank, and
 * rank and number settle which things are chosen; Draw has them placed on the canvas one by one
 * while goals, phrases and further lines pile up in members, and joins everything at the end. As
 * the members only grow, Draw is meant to be called once per Composer. The same number and attempt
 * give the same text.
 */
#include "composer.h"

#include <algorithm>
#include <cctype>
#include <numeric>

#include "engine/core/text.h"

namespace levels {

namespace {

// Deals everything once before anything comes again, and never the same twice in a row.
size_t Dealt(size_t count, int number, uint64_t deck)
{
    auto round = static_cast<uint64_t>(number) / count;
    auto shuffled = [&](uint64_t which) {
        std::vector<size_t> cards(count);
        std::iota(cards.begin(), cards.end(), 0);
        Chance(deck * 1000 + which).Shuffle(cards);
        return cards;
    };
    auto cards = shuffled(round);
    if (round > 0 && cards.front() == shuffled(round - 1).back()) std::swap(cards[0], cards[1]);
    return cards[static_cast<size_t>(number) % count];
}

constexpr int patience = 30; // attempts with one thing

const Shape& ShapeFor(int number, int attempt)
{
    constexpr int patienceWithShapes = 6;
    // Attempts 0 to 5 use the card of the number itself, 6 to 11 the one seven further on, and so
    // forth.
    return AllShapes()[Dealt(AllShapes().size(), number + attempt / patienceWithShapes * 7, 1)];
}

// Only in bonus levels
const Ingredient coins{"Coins", 0, Ingredient::Way::Piece, {"Coin"}, "Coin", 6, 14};

std::string Joined(const std::vector<std::string>& words)
{
    std::string text;
    for (auto& word : words) text += (text.empty() ? "" : " ") + word;
    return text;
}

} // namespace

// CutOut already draws from m_chance, so m_chance must stay declared before m_canvas. The seed
// leaves room for 1000 attempts per level: level 12, attempt 3 gives 12003.
Composer::Composer(int number, int attempt)
    : m_number(number),
      m_attempt(attempt),
      m_chance(static_cast<uint64_t>(number) * 1000 + static_cast<uint64_t>(attempt)),
      m_rank(RankOf(number)),
      m_shape(ShapeFor(number, attempt)),
      m_canvas(CutOut(m_shape, m_chance)),
      m_colors{"R", "Y", "G", "B", "P", "O"}
{
    bool isHard = m_rank == Rank::Hard || m_rank == Rank::SuperHard;
    // The chance of a fifth colour in usual levels grows from 15 to 45 per cent, which is reached
    // at level 360; level 120 has 25. Treats, races and bonus levels have four colours at this
    // point.
    int manyColors = isHard ? 70 : m_rank == Rank::Usual ? std::min(15 + number / 12, 45) : 0; // per cent
    m_chance.Shuffle(m_colors);
    m_colors.resize(m_chance.Comes(manyColors) ? 5 : 4);
}

Composer::Rank Composer::RankOf(int number) const
{
    // Multiples of 30 are multiples of 10 too, so they must be asked for first: 20 is hard, 30 is
    // super hard, 21 a treat, 16 a bonus level and 26 a race.
    if (number % 30 == 0) return Rank::SuperHard;
    if (number % 10 == 0) return Rank::Hard;
    if (number % 10 == 1) return Rank::Treat;
    if (number % 30 == 16) return Rank::Bonus;
    return number % 30 == 26 ? Rank::Race : Rank::Usual;
}

// --- What it is about

// What players have met a short while ago comes more often.
const Ingredient* Composer::FreshIngredient() const
{
    for (auto& ingredient : AllIngredients()) {
        // Something with since = 12 is fresh in levels 13, 15, 18 and 20. The first match in the
        // list wins.
        int age = m_number - ingredient.since;
        if (age == 1 || age == 3 || age == 6 || age == 8) return &ingredient;
    }
    return nullptr;
}

// The first choice always has a goal: the fresh ingredient if it has one, else one that is dealt
// and changes every 30 attempts. Companions are then taken from the shuffled rest.
std::vector<const Ingredient*> Composer::Chosen()
{
    std::vector<const Ingredient*> known, main;
    for (auto& ingredient : AllIngredients()) {
        if (ingredient.since >= m_number) continue;
        known.push_back(&ingredient);
        if (!ingredient.goals.empty()) main.push_back(&ingredient);
    }
    auto* fresh = FreshIngredient();
    bool isMain = fresh && !fresh->goals.empty();
    std::vector<const Ingredient*> chosen{isMain ? fresh
                                                 : main[Dealt(main.size(), m_number + m_attempt / patience, 2)]};
    m_chance.Shuffle(known);
    // Put in front, it is tried before the others. It now stands in the list twice, which does no
    // harm, as the check for repeats drops the second.
    if (fresh && !isMain) known.insert(known.begin(), fresh);
    size_t count = m_rank == Rank::SuperHard ? 3 : m_rank == Rank::Treat ? 1 : 2;
    for (auto* other : known) {
        using enum Ingredient::Way;
        // Only layers and pieces may share their way with another choice, and at most one choice
        // may lack a goal.
        bool repeats = std::ranges::any_of(chosen, [=](auto* one) {
            return one == other || (one->way == other->way && other->way != Layer && other->way != Piece) ||
                   (one->goals.empty() && other->goals.empty());
        });
        if (chosen.size() < count && !repeats) chosen.push_back(other);
    }
    // Curtains hang before what is there already.
    std::ranges::stable_partition(chosen, [](auto* one) { return one->way != Ingredient::Way::Curtain; });
    return chosen;
}

std::optional<std::string> Composer::Draw()
{
    constexpr int leastCells = 38;
    if (m_canvas.CountOpen() < leastCells) return std::nullopt;
    std::string kind;
    // Only a beginning: tuning puts other limits in its place.
    int moves = 25;
    switch (m_rank) {
    case Rank::Race:
        PlaceFireworks(m_chance.Between(1, 3));
        AddColorGoals(m_chance.Between(1, 2), 40);
        m_phrases = "a race against the clock";
        break;
    case Rank::Bonus:
        kind = "bonus\n";
        moves = 45;
        if (!Place(coins)) return std::nullopt;
        m_colors.resize(3); // else so many coins leave no groups
        m_more = "new     Coin 50\n";
        m_phrases = "a bonus level, " + m_phrases + " and falling in";
        break;
    default:
        for (auto* ingredient : Chosen()) {
            if (!Place(*ingredient)) return std::nullopt;
        }
        if (m_rank == Rank::Treat) PlaceFireworks(m_chance.Between(2, 4));
        // No comma means at most one goal, so a colour is added as a second. Treats get one in any
        // case.
        if (m_rank == Rank::Treat || std::ranges::count(m_goals, ',') == 0) AddColorGoals(1, 20);
        kind = m_rank == Rank::Hard ? "hard\n" : m_rank == Rank::SuperHard ? "super hard\n" : "";
    }
    std::string limits = std::to_string(moves) + ", hard " + std::to_string(moves) + "\n";
    std::string shape(m_shape.name);
    shape[0] = static_cast<char>(std::toupper(shape[0]));
    return "idea    " + shape + ": " + m_phrases + ".\n" + kind + (m_rank == Rank::Race ? "seconds " : "moves   ") +
           limits + "colours " + Joined(m_colors) + "\n" + "goals   " + m_goals + "\n" + m_more + m_canvas.Drawing();
}

// --- Goals

bool Composer::HasGoal(std::string_view name) const
{
    auto goals = engine::Split(m_goals, ',');
    // Compares the first word alone, so "Red" is found in "Vase, Red 25".
    return std::ranges::any_of(goals, [=](auto goal) { return engine::Split(engine::Trim(goal), ' ')[0] == name; });
}

void Composer::AddGoal(std::string_view goals, int amount)
{
    for (auto goal : engine::Split(goals, ',')) {
        goal = engine::Trim(goal);
        if (goal.empty() || HasGoal(goal)) continue; // two things may end in the same one
        m_goals += (m_goals.empty() ? "" : ", ") + std::string(goal);
        if (amount > 0) m_goals += " " + std::to_string(amount);
    }
}

void Composer::AddColorGoals(int count, int amount)
{
    constexpr std::pair<std::string_view, std::string_view> names[] = {{"R", "Red"},  {"Y", "Yellow"}, {"G", "Green"},
                                                                       {"B", "Blue"}, {"P", "Purple"}, {"O", "Orange"}};
    for (auto& [letter, name] : names) {
        bool isThere = std::ranges::count(m_colors, letter) > 0 && !HasGoal(name);
        // Colours are asked in a fixed order and each is taken with even chance, but orange, the
        // last, is taken whenever it is reached. Amounts grow by 0, 5, 10 or 15, so 40 becomes 55
        // at most.
        if (isThere && count > 0 && (m_chance.Comes(50) || letter == "O")) {
            AddGoal(name, amount + 5 * m_chance.Between(0, 3));
            --count;
        }
    }
    // Fewer than count may come of it. Only a level that would have no goal at all goes round
    // again.
    if (count > 0 && m_goals.empty()) AddColorGoals(count, amount);
}

} // namespace levels

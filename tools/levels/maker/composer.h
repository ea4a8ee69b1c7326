#pragma once

#include <optional>
#include <string>
#include <vector>

#include "canvas.h"
#include "chance.h"
#include "ingredients.h"
#include "patterns.h"
#include "shapes.h"

namespace levels {

// Draws a level as a designer would begin: an outline, something to work on, an older friend beside it. What comes of
// it is for the test player to say.
class Composer
{
public:
    Composer(int number, int attempt);
    std::optional<std::string> Draw(); // nothing when things don't fit together

private:
    enum class Rank
    {
        Usual,
        Treat, // after a hard one
        Race,
        Bonus,
        Hard,
        SuperHard
    };

    Rank RankOf(int number) const;
    std::vector<const Ingredient*> Chosen();
    const Ingredient* FreshIngredient() const;

    bool Place(const Ingredient& ingredient);
    bool PlaceCells(const Ingredient& ingredient);
    bool PlaceGivers(const Ingredient& ingredient);
    bool PlaceSquares(const Ingredient& ingredient);
    bool PlaceLines(const Ingredient& ingredient);
    bool PlaceScents(const Ingredient& ingredient);
    bool HangCurtains();
    void PlaceFireworks(int count);
    std::string WordOf(const Ingredient& ingredient);
    std::string Color();
    bool HasGoal(std::string_view name) const;
    void AddGoal(std::string_view goals, int amount = 0);
    void AddGoalWithMore(const Ingredient& ingredient, int count);
    void AddColorGoals(int count, int amount);

    int m_number, m_attempt;
    Chance m_chance;
    Rank m_rank;
    const Shape& m_shape;
    Canvas m_canvas;
    std::vector<std::string> m_colors;
    std::string m_goals, m_phrases, m_more;
};

} // namespace levels

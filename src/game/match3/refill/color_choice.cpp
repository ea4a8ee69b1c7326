/*
 * Chooses candy colours by striking out those that would match with neighbours and then drawing
 * from the rest. In some of the draws made at runtime, only colours of open goals take part,
 * provided they survived the striking out. NewColor draws by the level's weights, which
 * ComboPromotion may have rewritten, while GetRandomColor works on a plain list and checks all
 * sides. Blue is the answer when no colour is left.
 */
#include "game/match3/refill/color_choice.h"

#include <algorithm>
#include <initializer_list>
#include <optional>

#include "engine/core/random.h"
#include "game/match3/pieces/candy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace MatchGame::Scenes {

static constexpr int goalShare = 30; // per cent (plus one) of the new candies that get a colour of a goal

// The colour that all these cells match in
static std::optional<CandyColor> CommonColor(const Board& board, std::initializer_list<Cell> cells)
{
    std::optional<CandyColor> common;
    for (Cell cell : cells) {
        auto candy = As<Candy>(board.GetTile(cell.x, cell.y));
        // One cell without a matchable candy is enough to rule out a match, so nothing has to be
        // avoided.
        if (!candy || !candy->CanHorizontalOrVerticalMatch()) return std::nullopt;
        if (common && *common != candy->color) return std::nullopt;
        common = candy->color;
    }
    return common;
}

bool ColorChoice::LeansToGoals(int draw, bool runtime) const
{
    return runtime && draw <= goalShare;
}

int ColorChoice::GoalsLeft(CandyColor color) const
{
    // Counts open goals, not the candies still missing from them.
    return static_cast<int>(std::ranges::count_if(board.level->goals, [&](auto& goal) {
        auto* wanted = dynamic_cast<const CollectCandyGoal*>(goal.get());
        return wanted && wanted->candyType == color && !goal->IsComplete(board.gameState);
    }));
}

// New pieces see only what is to the left and above: the board is built from there, and generators stand at the top.
CandyColor ColorChoice::NewColor(int x, int y, bool runtime)
{
    int draw = Random::Range(0, 100);
    WeightedList<CandyColor> colors(board.level->availableColors, board.level->availableColorsWeighting);
    if (auto left = CommonColor(board, {{x - 1, y}, {x - 2, y}})) colors.Remove(*left);
    if (auto above = CommonColor(board, {{x, y - 1}, {x, y - 2}})) colors.Remove(*above);

    WeightedList<CandyColor> wanted;
    if (LeansToGoals(draw, runtime)) {
        for (CandyColor color : board.goalCandyColors) {
            auto* entry = colors.Search(color);
            // A struck-out colour has no entry and gets no turns, even if a goal wants it.
            // Otherwise its weight goes in once for each open goal, so two goals for one colour
            // add it twice.
            for (int i = entry ? GoalsLeft(color) : 0; i > 0; --i) wanted.Add(color, entry->weight);
        }
    }
    if (!wanted.IsEmpty()) return wanted.Draw();
    return colors.IsEmpty() ? CandyColor::Blue : colors.Draw();
}

static void RemoveFirst(std::vector<CandyColor>& colors, CandyColor color)
{
    // Erases one occurrence at most and accepts a colour that is absent, since several checks may
    // name the same one.
    if (auto found = std::ranges::find(colors, color); found != colors.end()) colors.erase(found);
}

CandyColor ColorChoice::GetRandomColor(int x, int y, CandyColor oldColor, bool runtime)
{
    int draw = Random::Range(0, 100);
    std::vector<CandyColor> colors = board.level->availableColors;
    auto avoid = [&](std::initializer_list<Cell> cells) {
        if (auto color = CommonColor(board, cells)) RemoveFirst(colors, *color);
    };
    // The candy can be at either end or in the middle of a line, which makes three checks across
    // and three down.
    avoid({{x - 1, y}, {x - 2, y}});
    avoid({{x + 1, y}, {x + 2, y}});
    avoid({{x - 1, y}, {x + 1, y}});
    avoid({{x, y - 1}, {x, y - 2}});
    avoid({{x, y + 1}, {x, y + 2}});
    avoid({{x, y - 1}, {x, y + 1}});
    if (!board.TestMode && AbExperimentManager::Instance().GetTileColorVariant() > 0) {
        for (int down : {-1, 1}) {
            // Each diagonal direction gives one square of two by two with this cell as its corner.
            for (int right : {-1, 1}) avoid({{x + right, y}, {x, y + down}, {x + right, y + down}});
        }
    }

    std::vector<CandyColor> wanted;
    if (LeansToGoals(draw, runtime)) {
        for (CandyColor color : board.goalCandyColors) {
            if (std::ranges::find(colors, color) != colors.end()) wanted.insert(wanted.end(), GoalsLeft(color), color);
        }
    }
    std::vector<CandyColor>& candidates = wanted.empty() ? colors : wanted;
    if (candidates.empty()) return CandyColor::Blue;
    // The old colour loses one entry, and only if another remains to pick. With Red, Red, Blue and
    // an old Red, the pick is between Red and Blue.
    if (candidates.size() > 1) RemoveFirst(candidates, oldColor);
    return Random::Pick(candidates);
}

CandyColor ColorChoice::GetRandomCandyColor()
{
    auto& colors = board.level->availableColors;
    return colors.empty() ? CandyColor::Blue : Random::Pick(colors);
}

} // namespace MatchGame::Scenes

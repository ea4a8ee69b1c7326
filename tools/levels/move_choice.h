#pragma once

#include <optional>
#include <vector>

#include "engine/core/enum_names.h"
#include "game/match3/blast/groups.h"
#include "game/match3/flow/match_game_scene.h"

namespace levels {

using namespace MatchGame::Scenes;
using engine::Ref;

enum class Skill
{
    Careless,  // taps anything
    Usual,     // takes the best of a few moves that catch the eye: what serves the open goals or makes specials
    Practised, // overlooks none, and foresees which groups come together when the board falls
};
ENUM_NAMES(Skill, Careless, Usual, Practised)

// What a player would tap next, with the open goals in mind
class MoveChoice
{
public:
    explicit MoveChoice(MatchGameScene& board) : board(board), groups(board) {}
    std::optional<Cell> Next(Skill skill) const; // nothing when there is no move

private:
    struct Move
    {
        Cell cell{0, 0};
        double worth = 0;
        std::vector<int> gone; // cells
    };

    std::vector<Move> Moves() const;
    Move OfGroup(const Match& match) const;
    Move OfSpecials(const Ref<Tile>& tile, const Match& match) const;
    std::vector<int> AreaOf(const Ref<Tile>& tile, const Match& match) const; // what it strikes

    double WorthInside(int index) const; // of a blast on the cell
    double WorthBeside(int index, CandyColor color) const;
    double WorthOfCarpet(const std::vector<int>& struck) const;
    double WorthOfToys(const std::vector<int>& struck) const;
    double WorthOf(const Ref<Tile>& piece) const;
    bool CarriesWanted(int index) const;
    bool ServesGoal(SpecialBlockType block) const;
    bool ServesGoal(MovableBlockType block) const;
    double WorthOfSpecial(size_t groupSize) const;
    double SpecialsOnBoard() const;
    double WorthAfterFall(const std::vector<int>& gone) const;
    size_t TakeGroup(std::vector<int>& colors, int index) const; // its size; its cells are empty then
    template<class Kind> bool IsWanted(Kind kind) const;

    MatchGameScene& board;
    Groups groups;
};

} // namespace levels

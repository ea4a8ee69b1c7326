#pragma once

#include <optional>
#include <vector>

#include "game/match3/blast/groups.h"
#include "game/match3/flow/match_game_scene.h"

namespace levels {

using namespace MatchGame::Scenes;
using engine::Ref;

// What a player would tap next: the move that serves the open goals best, with an eye on the specials it makes and on
// the groups that come together when the board falls.
class MoveChoice
{
public:
    explicit MoveChoice(MatchGameScene& board) : board(board), groups(board) {}
    std::optional<Cell> Best() const; // nothing when there is no move
    std::optional<Cell> Any() const;  // of somebody who doesn't look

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

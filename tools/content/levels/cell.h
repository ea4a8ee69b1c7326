#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/levels/records/candy_types.h"

namespace content {

using namespace MatchGame::Common;

// By its name: not every number is one.
template<class Kind> std::optional<Kind> ReadKind(std::string_view name)
{
    auto kind = engine::ReadEnum<Kind>(name);
    return kind && engine::HasName(*kind) ? kind : std::nullopt;
}

// A cell of a level, written as its piece, then what else it has:
//
//     R Y G B P O      candies by their colours        ?       a random one      ~   one that changes its colour
//     H V W F C        rocket across, rocket down, bomb, butterfly, colour bomb
//     .  #             nothing, a hole
//     Snow2 Vase       all others by the names of their kinds; some with settings: ColorBox2:Red
//     R+Vine+Ice3      covers and elements by their names; Generator, Collector; walls: Top, Bottom, Left, Right
//     R+Curtain:Red,12 under a curtain that 12 red ones open
//     R+In:a R+Out:a   what leaves the one comes out of the other; `To7` leads to cell 7
struct Cell
{
    enum class Piece
    {
        None,
        Candy,
        SpecialCandy,
        SpecialBlock,
        MovableBlock,
        Droppable,
        Collectable
    };

    static Cell Read(std::string_view word); // raises with the reason

    bool Is(SpecialBlockType block) const { return piece == Piece::SpecialBlock && type == static_cast<int>(block); }
    bool Is(MovableBlockType block) const { return piece == Piece::MovableBlock && type == static_cast<int>(block); }
    bool IsHole() const { return Is(SpecialBlockType::UnbreakableHole); }
    bool StaysForever() const; // nothing ever falls into it

    Piece piece = Piece::None;
    int type = 0;                      // the piece's number among its kind
    std::vector<std::string> settings; // of the piece
    CoverType cover = CoverType::None;
    ElementType element = ElementType::None;
    std::string curtain; // its colour and count
    bool isGenerator = false, isCollector = false;
    bool topWall = false, bottomWall = false, leftWall = false, rightWall = false;
    std::string leadsTo, comesFrom; // names of passages
    std::string word;               // as it was written
    size_t offset = 0;              // and where
};

std::optional<CandyColor> ReadColor(std::string_view text); // "R" or "Red"

} // namespace content

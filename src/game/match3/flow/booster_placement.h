#pragma once

#include <string>

#include "engine/core/lease.h"
#include "game/match3/blast/blasts.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

// Boosters that come to the board by themselves take the place of plain candies, one after the other.
class BoosterPlacement : public Tracked
{
public:
    using Boosters = std::vector<BoosterType>;

    BoosterPlacement(Board& board, Blasts& blasts) : board(board), blasts(blasts) {}

    bool HasRoomFor(const Boosters& boosters) const;
    // `source` is reported. `done` gets those for which no candy was left.
    void Place(Boosters boosters, std::string source, Action<const Boosters&> done);

private:
    Routine PlayAddBoardBoosterAnimation(Boosters boosters, std::string source, Action<const Boosters&> done);
    void Replace(const Ref<Candy>& candy, BoosterType type, std::string_view source);

    Board& board;
    Blasts& blasts;
};

} // namespace MatchGame::Scenes

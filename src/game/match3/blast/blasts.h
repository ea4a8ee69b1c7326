/*
 * Builds the parts of the blast logic around one board, so that whoever holds a `Blasts` can reach
 * them all. Damage and fly targets share the same `Flights`.
 */
#pragma once

#include "game/match3/blast/damage.h"
#include "game/match3/blast/explosions.h"
#include "game/match3/blast/flights.h"
#include "game/match3/blast/fly_targets.h"
#include "game/match3/blast/groups.h"
#include "game/match3/blast/specials.h"
#include "game/match3/blast/sweeps.h"
#include "game/match3/blast/wrapped_blast.h"
#include "game/match3/obstacles/surfaces.h"

namespace MatchGame::Scenes {

// What bursts, and what bursting does
struct Blasts
{
    Blasts(Board& board, Gravity& gravity, Surfaces& surfaces)
        : board(board),
          surfaces(surfaces),
          groups(board),
          flights(board),
          damage(board, flights),
          sweeps(board),
          wrappedBlast(board),
          flyTargets(board, flights, gravity),
          specials(*this),
          explosions(board, damage, groups, specials)
    {
    }

    // Members are built in the order declared here, so `flights` must stay above `damage` and
    // `flyTargets`. `specials` receives the whole struct before `explosions` exists, so its
    // constructor must not use that.
    Board& board;
    Surfaces& surfaces;
    Groups groups;
    Flights flights;
    Damage damage;
    Sweeps sweeps;
    WrappedBlast wrappedBlast;
    FlyTargets flyTargets;
    Specials specials;
    Explosions explosions;
};

} // namespace MatchGame::Scenes

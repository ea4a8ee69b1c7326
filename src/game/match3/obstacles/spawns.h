/*
 * Takes the source obstacle as a Ref in its public calls, while the private routines take a Lease
 * on it. Kind tells the shared helpers which of the three things is thrown, so Choose, Send and
 * Land can serve them all.
 */
#pragma once

#include "engine/core/lease.h"
#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Pearls, shoes and notes fly out of obstacles to candies and take their place.
class Spawns : public Tracked
{
public:
    explicit Spawns(Board& board) : board(board) {}

    void SpawnMultiPearlAsync(Ref<Tile> from, Action<> done);
    void SpawnMultiShoesAsync(Ref<Tile> box);
    bool SpawnMusicalNotes(Ref<Phonograph> from, int count);

private:
    using Candies = std::vector<Ref<Candy>>;
    struct Kind;
    static const Kind pearl, shoe, note;

    Routine SendPearls(Lease<Tile> box, Vec3 from, Action<> done);
    Routine SendShoes(Lease<Tile> box);
    Candies Choose(const Kind& kind, int count) const;
    void Send(const Candies& candies, const Kind& kind, Lease<Tile> source, Vec3 from);
    void Land(const Kind& kind, const Ref<Tile>& candy);
    Ref<Tile> AnotherCandy(const Kind& kind) const;
    int ShoesToThrow(const Tile& box) const;

    // Held by reference, so the board must outlive this object.
    Board& board;
};

} // namespace MatchGame::Scenes

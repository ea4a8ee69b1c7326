/*
 * Sends pearls, shoes and musical notes from an obstacle onto candies, which they replace. The
 * entry points decide when and how many; Choose draws random candies, Send starts a flight to
 * each, and Land puts the new piece in the candy's cell. A `Kind` holds what differs between the
 * three. While things fly, their targets stand in `allReplaceingList` and the flag of the kind is
 * held, so that the board is tidied only after the last landing.
 */
#include "game/match3/obstacles/spawns.h"

#include <algorithm>

#include "engine/core/lease.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "game/match3/obstacles/phonograph.h"
#include "game/match3/obstacles/shoe_box.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Scenes {

struct Spawns::Kind
{
    // Pearls and shoes share FlyShoe, so the tidying after a flight waits for both.
    Flag flying;
    float seconds; // of the flight
    // What flies and what lands may differ: a note flies as a trail. Both are functions, because
    // the kinds are static while the pools belong to a board.
    Ref<ObjectPool> (*traveller)(const Board& board);
    Ref<ObjectPool> (*piece)(const Board& board);
    // The bit is 1 shifted by the colour's value, as in `purple`.
    int colorsThatStay = 0; // bits: candies of these colours are never replaced
    bool raisesGoal = false;
};

static Ref<ObjectPool> Pearls(const Board& board)
{
    return board.tilePool->movableSnowPool;
}

static Ref<ObjectPool> Shoes(const Board& board)
{
    return board.tilePool->purpleCandyPool;
}

static Ref<ObjectPool> NoteTrails(const Board& board)
{
    return board.fxPool->musicalNoteTrail;
}

static Ref<ObjectPool> Notes(const Board& board)
{
    return board.tilePool->musicalNotePool;
}

// Shoes become purple candies themselves.
static constexpr int purple = 1 << static_cast<int>(CandyColor::Purple);

const Spawns::Kind Spawns::pearl{
    .flying = Flag::FlyShoe, .seconds = 0.2f, .traveller = &Pearls, .piece = &Pearls, .raisesGoal = true};
const Spawns::Kind Spawns::shoe{
    .flying = Flag::FlyShoe, .seconds = 0.2f, .traveller = &Shoes, .piece = &Shoes, .colorsThatStay = purple};
const Spawns::Kind Spawns::note{
    .flying = Flag::FlyMusicalNote, .seconds = 1, .traveller = &NoteTrails, .piece = &Notes};

static constexpr float sendOffSeconds = 0.15f;

// --- What sends them

void Spawns::SpawnMultiPearlAsync(Ref<Tile> from, Action<> done)
{
    // The position is read now, because the box gives itself back right after this call, while the
    // pearls may still have to wait.
    board.StartRoutine(SendPearls(from, from->Owner().Position(), std::move(done)));
}

Routine Spawns::SendPearls(Lease<Tile> box, Vec3 from, Action<> done)
{
    constexpr int most = 5;
    // As a local it lasts until the routine ends, through all its waits.
    Busy sending = board.HoldEnd();
    co_await Until([this] { return !board.GetFlags(BlockSpawnGoodFlags); });
    Send(Choose(pearl, most), pearl, box, from);
    co_await Seconds(sendOffSeconds);
    // This comes after the send-off and not after the landing: 0.15 seconds have passed, and the
    // flight takes 0.2.
    done();
}

void Spawns::SpawnMultiShoesAsync(Ref<Tile> box)
{
    board.StartRoutine(SendShoes(box));
}

Routine Spawns::SendShoes(Lease<Tile> box)
{
    Busy sending = board.HoldEnd();
    co_await Seconds(0.2f);
    co_await Until([this] { return !board.GetFlags(BlockSpawnGoodFlags); });
    Send(Choose(shoe, ShoesToThrow(*box)), shoe, box, box->Owner().Position());
    co_await Seconds(sendOffSeconds);
    if (auto shoeBox = As<SpawnShoeBox>(box)) shoeBox->SetType(SpecialBlockType::ShoesBox1);
}

int Spawns::ShoesToThrow(const Tile& box) const
{
    int least = 3, below = 7;
    auto cell = std::dynamic_pointer_cast<SpecialBlockTile>(board.GetCandyLevelTile(box.x, box.y));
    // The level's numbers count only if both are at least 1; otherwise 3 and 7 stay. A minimum
    // above the maximum is brought down to it, so 5 and 3 become 3 and 3.
    if (cell && cell->ShoeBoxCountMin >= 1 && cell->ShoeBoxCountMax >= 1) {
        least = std::min(cell->ShoeBoxCountMin, cell->ShoeBoxCountMax);
        below = cell->ShoeBoxCountMax;
    }
    return Random::Range(least, below);
}

bool Spawns::SpawnMusicalNotes(Ref<Phonograph> from, int count)
{
    auto goal = board.level->GetMovableBlockGoal(MovableBlockType::MusicalNote);
    if (!goal) {
        Log::Error("the level has phonographs, but doesn't ask for notes");
        return false;
    }
    // A reference, so the sum below goes into the board's own total, which holds the notes of all
    // phonographs.
    int& sent = board.Play()->TotalSpawnMusicalNoteCnt;
    // Sends no more than the goal still lacks: with 8 of 10 sent, a count of 3 becomes 2. If
    // nothing is lacking, Choose gets zero or less and returns no candies.
    Candies candies = Choose(note, std::min(count, goal->amount - sent));
    if (candies.empty()) {
        // No note will land to clear the flag, so it is cleared here, and the phonograph is wound
        // up to try again later.
        from->IsSpawningShoes = false;
        from->ChangeCurrenyLayer(from->Layers);
        return false;
    }
    Send(candies, note, Ref<Tile>(from), from->Owner().Position());
    from->DelayAction(sendOffSeconds, Bind(from.Get(), [from] { from->ChangeCurrenyLayer(from->Layers); }));
    sent += static_cast<int>(candies.size());
    return sent >= goal->amount;
}

// --- Flights

Spawns::Candies Spawns::Choose(const Kind& kind, int count) const
{
    Candies candies = board.GetCanReplaceCandy(kind.colorsThatStay);
    Random::Shuffle(candies);
    // With 4 candies on hand a count of 6 gives 4, and a negative count gives none.
    candies.resize(std::clamp<int>(count, 0, static_cast<int>(candies.size())));
    return candies;
}

// The obstacle that sends them can send again as soon as the first one has landed.
void Spawns::Send(const Candies& candies, const Kind& kind, Lease<Tile> source, Vec3 from)
{
    // Without a flight no landing would clear the flag, and the obstacle could never send again.
    if (candies.empty() && source) source->IsSpawningShoes = false;
    auto allLanded = [this, &kind] {
        // While another flight holds the flag, the tidying is left to the one that lands last.
        if (board.GetFlag(kind.flying)) return;
        board.ClearSuggestedMatch();
        board.UpdateCandySprite();
    };
    for (Ref<Tile> candy : candies) {
        board.allReplaceingList.push_back(candy);
        auto pool = kind.traveller(board);
        Ref<Object> traveller = ShowEffect(pool, from);
        if (traveller) {
            if (auto piece = traveller->Get<Tile>()) piece->mainSprite->SetOrder(12);
            JumpTo(*traveller, candy->Owner().Position(), 1, 1, kind.seconds).Ease(Ease::InOutCubic);
        }
        auto land = [this, &kind, candy, alive = Lease<Tile>(candy), source, pool, traveller,
                     flying = board.Hold(kind.flying, Bind(this, allLanded))] {
            if (source) source->IsSpawningShoes = false;
            if (traveller) pool->ReturnObject(*traveller);
            std::erase(board.allReplaceingList, candy);
            // The chosen candy is used only if its lease still holds and it is still on the board,
            // as it may have been destroyed during the flight.
            Land(kind, alive && board.IndexOf(candy) >= 0 ? candy : AnotherCandy(kind));
            // Comes last, so that the flag stays up until the piece is in its cell and the tidying
            // sees the new board.
            flying.End();
        };
        board.CountLater(kind.seconds, Bind(this, land));
    }
}

void Spawns::Land(const Kind& kind, const Ref<Tile>& candy)
{
    if (!candy) return;
    // Cell and place are read before TakeOff, because the new piece must go exactly where the
    // candy was.
    Cell cell = candy->pos();
    Vec3 place = board.PositionOf(cell.x, cell.y);
    board.TakeOff(candy);
    board.OnCreateTile(kind.piece(board)->Take<Tile>(place), cell.x, cell.y);
    board.ShowFx(board.fxPool->FailBoosterParticlePool, place);
    // Raised on landing and not on sending, so a pearl that found no candy adds nothing to the
    // goal.
    if (kind.raisesGoal) board.UpdateCoverGoal(MovableBlockType::MovableSnow, 1);
}

// Another target for a thing whose candy has gone meanwhile: the level may need the thing. Specials are replaced only
// if there is no plain candy.
Ref<Tile> Spawns::AnotherCandy(const Kind& kind) const
{
    // The colours that stay are spared here too, but the fallback below takes the first candy of
    // any kind.
    if (Candies plain = board.GetCanReplaceCandy(kind.colorsThatStay); !plain.empty()) return Random::Pick(plain);
    auto any = std::ranges::find_if(board.tiles, [](auto& tile) { return Is<Candy>(tile); });
    return any == board.tiles.end() ? nullptr : *any;
}

} // namespace MatchGame::Scenes

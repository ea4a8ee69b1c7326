/*
 * Drops boosters one by one onto randomly chosen plain candies and puts specials in their place.
 * Place() starts a routine with its own list, from which a booster is removed once its candy has
 * been replaced; what remains when the candies run out goes to done. HasRoomFor() can be asked
 * beforehand, but the board may change meanwhile, so the candies are gathered anew for each drop.
 */
#include "game/match3/flow/booster_placement.h"

#include "engine/core/random.h"
#include "game/match3/flow/board_boosters.h"
#include "game/match3/flow/fail_booster_animation_obj.h"
#include "game/player/booster_inventory.h"
#include "game/services/analytics/analytics_booster_codes.h"
#include "game/services/analytics/analytics_recorder.h"

namespace MatchGame::Scenes {

bool BoosterPlacement::HasRoomFor(const Boosters& boosters) const
{
    return blasts.groups.GetNormalCandyList().size() >= boosters.size();
}

void BoosterPlacement::Place(Boosters boosters, std::string source, Action<const Boosters&> done)
{
    board.StartRoutine(PlayAddBoardBoosterAnimation(std::move(boosters), std::move(source), std::move(done)));
}

// Takes its parameters by value, since the routine goes on after Place() has returned and
// references could dangle.
Routine BoosterPlacement::PlayAddBoardBoosterAnimation(Boosters boosters, std::string source,
                                                       Action<const Boosters&> done)
{
    constexpr double untilItLands = 0.21, untilTheNext = 0.14;
    while (!boosters.empty()) {
        auto candies = blasts.groups.GetNormalCandyList();
        if (candies.empty()) break;
        Lease<Candy> candy = Random::Pick(candies);
        auto booster =
            board.fxPool->FailBoosterAnimationObjPool->Take<FailBoosterAnimationObj>(candy->Owner().Position());
        booster->Drop(boosters.front());
        board.PlaySound("shengchengdaoju");
        co_await Seconds(untilItLands);
        // Given back before the test, so that the object also returns to its pool when another
        // candy must be found.
        GiveBack(*booster);
        if (!candy) continue; // a blast has destroyed it, so another one is looked for
        Replace(candy, boosters.front(), source);
        boosters.erase(boosters.begin());
        board.UpdateCandySprite();
        co_await Seconds(untilTheNext);
    }
    // Called with an empty list if all have found a place.
    done(boosters);
}

static int AnalyticsId(BoosterType type)
{
    // Reports use a separate code for the fly booster instead of asking the inventory.
    return type == BoosterType::BoardFlyBomb ? AnalyticsBoosterCodes::BoardFlyBomb
                                             : BoosterInventory::GetBoosterAnalyticsId(type);
}

void BoosterPlacement::Replace(const Ref<Candy>& candy, BoosterType type, std::string_view source)
{
    Cell cell = candy->pos();
    // Cell and colour are copied while the candy is still on the board; the steps after TakeOff()
    // need them.
    ClearedCandy cleared{cell, candy->color};
    blasts.flights.TargetCurtainActionWithoutAnim(candy);
    board.TakeOff(candy);
    board.CheckCollectItemActivity({cleared});
    board.BuzzRootObject(0.2f);

    board.ShowFx(board.fxPool->FailBoosterParticlePool, board.PositionOf(cell.x, cell.y));
    if (CreateSpecialFor(type, cell, blasts.specials))
        AnalyticsRecorder::RecordBoosterGain(AnalyticsId(type), board.currentSelectLevel, source, 1, 0);
}

} // namespace MatchGame::Scenes

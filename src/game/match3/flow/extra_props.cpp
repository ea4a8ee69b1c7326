/*
 * Hands out boosters and extra moves one at a time. `CheeckAndShowExtra` only raises a flag;
 * `Update` waits until nothing blocks, lowers it and starts at most one thing. When that thing has
 * finished, its callback raises the flag again, and so the next one gets its turn until none is
 * left. Marks on the play keep each kind from being given twice, and boosters that found no cell
 * wait in `owedBoosters`. Bought items come in from outside this cycle, through the two animation
 * methods.
 */
#include "game/match3/flow/extra_props.h"

#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/player/booster_inventory.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace MatchGame::Scenes {

static constexpr int movesOfStep5 = 5;

// --- Once all is quiet

void ExtraProps::CheeckAndShowExtra()
{
    board.SetFlag(Flag::WaitForCheckExtraPopup, true);
    board.ClearSuggestedMatch();
}

void ExtraProps::Update()
{
    // While something blocks, the flag stays up and the check is repeated next frame. It is
    // lowered before anything starts, so that a request made meanwhile isn't lost. If the level is
    // no longer under way, the request is dropped.
    if (!board.GetFlag(Flag::WaitForCheckExtraPopup)) return;
    if (board.GetFlags(BlockExtraPropFlags) || board.GetFlags(BlockSpawnGoodFlags)) return;
    board.SetFlag(Flag::WaitForCheckExtraPopup, false);
    if (board.IsUnderWay()) CheckAndShowExtraPropOnBoard();
}

void ExtraProps::CheckAndShowExtraPropOnBoard()
{
    LevelPlay& play = *board.Play();
    // Owed boosters come first, but room for the first of them is enough: what doesn't fit is owed
    // again. If there is no room even for that one, the other kinds still get their turn.
    if (!play.owedBoosters.empty() && HasRoomFor({play.owedBoosters.front()})) {
        PlaceOwed();
    } else if (ShouldShowBoardBooster()) {
        // Each mark is set before the work starts, so the next pass goes on to the following kind.
        play.HasAddBoardBooster = true;
        AddBoardBooster();
    } else if (ShouldShowConsecutiveSucessAnimation()) {
        play.HasShowConsecutiveSuccessProp = true;
        board.StartRoutine(ShowConsecutiveSuccessAnimation());
    } else if (ShouldAddMoves()) {
        play.HasAddVipStep = true;
        ShowVipAddStep();
    }
}

// --- Boosters

bool ExtraProps::HasRoomFor(const Boosters& boosters) const
{
    // An empty list counts as no room, which makes the callers skip a kind that has nothing to
    // give.
    if (board.IsBonusLevel() || boosters.empty() || board.GetFlag(Flag::OnCandyGuide)) return false;
    return placement.HasRoomFor(boosters);
}

bool ExtraProps::ShouldShowBoardBooster() const
{
    return !board.Play()->HasAddBoardBooster && HasRoomFor(*BoosterInventory::SelectedBoardBoosters);
}

void ExtraProps::AddBoardBooster()
{
    // Copied before the selection is consumed, so that the boosters to place don't depend on what
    // that call leaves in the list.
    Boosters selected = *BoosterInventory::SelectedBoardBoosters;
    BoosterInventory::ConsumeSelectedBoardBoosters();
    Place(std::move(selected), "initial_gift_popup", board.Hold(Flag::AddBoardBooster));
}

void ExtraProps::AddBoardBoosterExp()
{
    auto& owed = board.Play()->owedBoosters;
    // The pending list is emptied as it is read, so no booster is handed out twice. The new ones
    // queue up behind those already owed.
    for (BoosterType type : std::exchange(*BoosterInventory::PendingAnimatedBoosters, {})) owed.push_back(type);
    PlaceOwed();
}

void ExtraProps::PlaceOwed()
{
    // The list must be empty before placing begins, because `Place` appends what is left over to
    // it. Otherwise those boosters would be owed twice.
    Place(std::exchange(board.Play()->owedBoosters, {}), "initial_gift_popup", board.Hold(Flag::AddBoardBooster));
}

void ExtraProps::Place(Boosters boosters, std::string_view source, Busy placing)
{
    // Of three boosters with cells for two, the third comes back in `left` and is owed again. The
    // flag behind `placing` is held until this callback ends it.
    auto done = [this, placing](const Boosters& left) {
        auto& owed = board.Play()->owedBoosters;
        owed.insert(owed.end(), left.begin(), left.end());
        placing.End();
        CheeckAndShowExtra();
    };
    placement.Place(std::move(boosters), std::string(source), Bind(board.Play(), done));
}

bool ExtraProps::ShouldShowConsecutiveSucessAnimation() const
{
    auto& streak = ConsecutiveSuccessManager::Instance();
    return !board.Play()->HasShowConsecutiveSuccessProp && streak.IsEnabledForLevel(board.currentSelectLevel) &&
           HasRoomFor(streak.GetRewardBoosters());
}

// The boosters first drop out beside the mascot.
Routine ExtraProps::ShowConsecutiveSuccessAnimation()
{
    // One hold covers both the wait and the placing: `Place` takes it over and ends it.
    Busy dropping = board.Hold(Flag::ShowConsecutiveSuccessAnim);
    if (board.gameUi) board.gameUi->ShowConsecutiveSuccessRewardEffect();
    co_await Seconds(1.5);
    Place(ConsecutiveSuccessManager::Instance().GetRewardBoosters(), "ConsecutiveSuccess", dropping);
}

// --- Moves

bool ExtraProps::ShouldAddMoves() const
{
    // During a guide no mark is set, so the moves can still be given at a later check.
    auto guide = UI::MatchGuideManager::Instance();
    if (board.Play()->HasAddVipStep || (guide && guide->inGuide())) return false;
    return GlobalVipDataManager::Instance().GetLevelMoves() > 0 || *BoosterInventory::Step5Active;
}

void ExtraProps::ShowVipAddStep()
{
    // Reading the bought step also uses it up. With 3 moves from VIP and the step active, 3 + 5 =
    // 8 are added.
    bool hasStep5 = std::exchange(*BoosterInventory::Step5Active, false);
    int steps = GlobalVipDataManager::Instance().GetLevelMoves() + (hasStep5 ? movesOfStep5 : 0);
    auto done = [this, steps, adding = board.Hold(Flag::ShowVipAddStepAnim)] {
        if (board.IsUnderWay()) AddMoves(steps); // boosters may have won the level meanwhile
        adding.End();
        CheeckAndShowExtra();
    };
    Action<> goOn = Bind(board.Play(), done);
    board.gameUi ? board.gameUi->ShowAnimation({}, steps, true, goOn) : goOn();
}

// In a level against the clock these are seconds. They are added here, because `Continue` would only set the clock back
// to the full time.
void ExtraProps::AddMoves(int count)
{
    // With 12 seconds left and 5 to add, the clock is set to 17.
    if (board.level->limitType == LimitType::Time)
        board.ResetMove(board.currentLimit + count);
    else
        board.Continue(count);
}

// --- Bought over the level

void ExtraProps::PlayAddStepsAndBoosterAnimation(const Boosters& boosters, int moves, Action<> done, bool darkens)
{
    // The caller's `done` runs while the flag is still held, and the flag is released only
    // afterwards.
    auto arrived = [this, done, adding = board.Hold(Flag::AddBoardBooster)] {
        done();
        adding.End();
        board.PlaySound("daojuzengjia");
    };
    Action<> goOn = Bind(board.Play(), arrived);
    board.PlaySound("huodedaoju");
    if (board.gameUi) return board.gameUi->ShowAnimation(boosters, moves, darkens, goOn);
    *BoosterInventory::PendingAnimatedBoosters = boosters;
    // Without a UI there is no animation to bring the boosters in, so they go through the pending
    // list. `goOn` comes first, so this hold has ended before placing takes its own.
    goOn();
    AddBoardBoosterExp();
}

// Puts nothing on the board itself; whatever should follow the animation belongs in `done`.
void ExtraProps::PlayAddBoosterAnimation(const Boosters& boosters, Action<> done, float beginScale)
{
    auto arrived = [done, adding = board.Hold(Flag::AddBoardBooster)] {
        done();
        adding.End();
    };
    Action<> goOn = Bind(board.Play(), arrived);
    board.PlaySound("huodedaoju");
    board.gameUi ? board.gameUi->ShowAnimation(boosters, goOn, beginScale) : goOn();
}

} // namespace MatchGame::Scenes

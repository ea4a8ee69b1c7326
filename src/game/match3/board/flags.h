#pragma once

#include <array>
#include <cstdint>
#include <initializer_list>

#include "engine/core/enum_names.h"
#include "engine/core/error.h"

namespace MatchGame::Scenes {

// What is still going on in a level. "Counted" ones can be raised several times at once.
enum class Flag : uint8_t
{
    AutoMatch,  // the level plays itself
    MatchCandy, // from `ApplyGravity` until all pieces rest
    OnRoundPlay,
    FlyShoe,      // pearls or shoes are under way
    StartFlyTile, // counted: goals will still change, so the level can't end yet
    FlyMusicalNote,
    ExpandCloud,
    ExplodeColorBombWithBomb, // counted
    ExplodeColorBombWithCandy,
    SwapTile,        // a tap is being resolved
    DropTile,        // pieces are falling
    PendingDropTile, // `ApplyGravity` was called while pieces fell: they fall once more after that
    AddBoardBooster,
    ShowVipAddStepAnim,
    WaitForCheckExtraPopup,
    ShowConsecutiveSuccessAnim,
    AwardBooster, // the bonus phase, to the level's end
    QuitAward,    // the player has skipped it
    OnCandyGuide,
    CloudHasExploded, // in this move
    OnBoosterMode,
    StripedBombExplode, // counted
    FlyCandyFlying,     // counted
    HighlightingSuggestedMatch,
    RegeneratingBoard,
    MatchTileCreatingBooster, // counted
    TwoColorBombExplode       // counted
};
ENUM_NAMES(Flag, AutoMatch, MatchCandy, OnRoundPlay, FlyShoe, StartFlyTile, FlyMusicalNote, ExpandCloud,
           ExplodeColorBombWithBomb, ExplodeColorBombWithCandy, SwapTile, DropTile, PendingDropTile, AddBoardBooster,
           ShowVipAddStepAnim, WaitForCheckExtraPopup, ShowConsecutiveSuccessAnim, AwardBooster, QuitAward,
           OnCandyGuide, CloudHasExploded, OnBoosterMode, StripedBombExplode, FlyCandyFlying,
           HighlightingSuggestedMatch, RegeneratingBoard, MatchTileCreatingBooster, TwoColorBombExplode)

class FlagList
{
public:
    constexpr FlagList(std::initializer_list<Flag> flags)
    {
        for (Flag flag : flags) m_bits |= 1u << static_cast<int>(flag);
    }
    constexpr bool Has(Flag flag) const { return m_bits >> static_cast<int>(flag) & 1; }

private:
    uint32_t m_bits = 0;
};

// While one of these is up, taps are ignored.
inline constexpr FlagList BlockUserInputFlags{Flag::SwapTile,
                                              Flag::FlyShoe,
                                              Flag::FlyMusicalNote,
                                              Flag::ExpandCloud,
                                              Flag::ExplodeColorBombWithBomb,
                                              Flag::ExplodeColorBombWithCandy,
                                              Flag::AddBoardBooster,
                                              Flag::StripedBombExplode,
                                              Flag::FlyCandyFlying,
                                              Flag::ShowVipAddStepAnim,
                                              Flag::WaitForCheckExtraPopup,
                                              Flag::ShowConsecutiveSuccessAnim};
// While one of these is up, boosters and moves that belong to the start of a level wait.
inline constexpr FlagList BlockExtraPropFlags{Flag::DropTile,    Flag::MatchCandy,     Flag::FlyShoe,
                                              Flag::ExpandCloud, Flag::FlyMusicalNote, Flag::StripedBombExplode};
// While one of these is up, no pieces fall.
inline constexpr FlagList BlockDropItemFlags{Flag::ExplodeColorBombWithBomb, Flag::StripedBombExplode,
                                             Flag::MatchTileCreatingBooster, Flag::FlyCandyFlying};
// While one of these is up, cells are still being cleared or filled, so it can't be told whether there is a move left
// or whether the level is over.
inline constexpr FlagList ChangingFlags{Flag::SwapTile,       Flag::StripedBombExplode,       Flag::TwoColorBombExplode,
                                        Flag::FlyCandyFlying, Flag::ExplodeColorBombWithBomb, Flag::StartFlyTile,
                                        Flag::ExpandCloud,    Flag::RegeneratingBoard,        Flag::DropTile,
                                        Flag::MatchCandy};
// While one of these is up, obstacles don't send out pearls and shoes.
inline constexpr FlagList BlockSpawnGoodFlags{Flag::OnRoundPlay,
                                              Flag::AddBoardBooster,
                                              Flag::SwapTile,
                                              Flag::ExplodeColorBombWithBomb,
                                              Flag::ExplodeColorBombWithCandy,
                                              Flag::DropTile,
                                              Flag::MatchCandy,
                                              Flag::StripedBombExplode,
                                              Flag::FlyCandyFlying};

// The counts behind the flags: one is up while its count is above 0.
class Flags
{
public:
    static constexpr int count = static_cast<int>(Flag::TwoColorBombExplode) + 1;

    int Count(Flag flag) const { return m_counts[static_cast<size_t>(flag)]; }
    bool IsUp(Flag flag) const { return Count(flag) > 0; }
    bool IsAnyUp(FlagList flags) const;
    void Set(Flag flag, bool up) { At(flag) = up; }
    void Add(Flag flag) { ++At(flag); }
    void Minus(Flag flag)
    {
        if (!IsUp(flag)) throw engine::Error(NameOf(flag) + " ends more often than it began");
        --At(flag);
    }

private:
    int& At(Flag flag) { return m_counts[static_cast<size_t>(flag)]; }

    std::array<int, count> m_counts{};
};

} // namespace MatchGame::Scenes

#pragma once

#include <array>
#include <cstdint>
#include <initializer_list>

#include "engine/core/enum_names.h"
#include "engine/core/error.h"

namespace MatchGame::Scenes {

// What is still going on in a level. Each tells the flow to hold something back.
enum class Flag : uint8_t
{
    AutoMatch,  // the level plays itself
    MatchCandy, // from the moment the board is asked to settle until it rests
    OnRoundPlay,
    FlyShoe,      // pearls or shoes are under way
    StartFlyTile, // counted: something will still change goals, the end of the level waits
    FlyMusicalNote,
    ExpandCloud,
    ExplodeColorBombWithBomb, // counted
    ExplodeColorBombWithCandy,
    SwapTile,        // a tap is being resolved
    DropTile,        // pieces are falling
    PendingDropTile, // one more settle is wanted once they have landed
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

// Taps are ignored.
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
// What a level starts with waits.
inline constexpr FlagList BlockExtraPropFlags{Flag::DropTile,    Flag::MatchCandy,     Flag::FlyShoe,
                                              Flag::ExpandCloud, Flag::FlyMusicalNote, Flag::StripedBombExplode};
// The board doesn't settle.
inline constexpr FlagList BlockDropItemFlags{Flag::ExplodeColorBombWithBomb, Flag::StripedBombExplode,
                                             Flag::MatchTileCreatingBooster, Flag::FlyCandyFlying};
// Cells are still being cleared or filled: nobody can tell yet whether there is a move, or whether the level is over.
inline constexpr FlagList ChangingFlags{Flag::SwapTile,       Flag::StripedBombExplode,       Flag::TwoColorBombExplode,
                                        Flag::FlyCandyFlying, Flag::ExplodeColorBombWithBomb, Flag::StartFlyTile,
                                        Flag::ExpandCloud,    Flag::RegeneratingBoard,        Flag::DropTile,
                                        Flag::MatchCandy};
// Pearls and shoes wait.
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

#pragma once

#include <cstdint>
#include <string>

#include "game/match3/flow/match_game_scene.h"
#include "move_choice.h"

namespace levels {

using namespace MatchGame::Scenes;
using engine::Ref;

struct PlayResult
{
    bool isWon = false;
    bool isStuck = false; // nothing is left to tap, as clouds can do, or the board never rests
    int limit = 0;        // that the player got
    int movesLeft = 0;
    int coins = 0; // that the board gave
    int reshuffles = 0;
    double seconds = 0; // of the game
};

// Plays levels on the real board with a finger, as somebody does who looks for what serves the goals.
class TestPlayer
{
public:
    TestPlayer();
    // `number` decides about the moves that a player gets. Timed levels are played at a player's pace.
    PlayResult Play(const std::string& levelJson, int number, uint64_t seed);
    Skill skill = Skill::Usual;
    static int MovesOf(int limit, int position, int number); // of a level's file

private:
    void Tap(Cell cell);
    void Wait(double seconds);
    bool Settle(); // false: the board doesn't come to rest
    bool IsBusy() const;
    bool HasWon();
    void Step();

    Ref<MatchGameScene> board;
    bool wasShuffling = false;
    int reshuffles = 0;
};

} // namespace levels

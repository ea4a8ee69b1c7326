#pragma once

#include "game/match3/flow/match_game_scene.h"
#include "tests/harness/game/game_test.h"

namespace MatchGame::Tests {

// Plays the whole game by touches alone, through levels, their guides and all dialogs between them.
class TouchTest : public NerioGame::GameTest
{
protected:
    // Fails when the game gets stuck.
    void PlayLevels(int count);
    virtual void BeforeTouch(int /*turn*/) {}
    virtual void OnLevelEnd(int /*ended*/) {}
    virtual int Ended() const; // levels that were won, lost or left

    void DoSomething();
    virtual bool Prefers(const Ref<Common::Tile>& tile);
    void Leave();
    void Touch(std::string_view path); // if it is there; while it still moves in, the tap does nothing

    bool wantsToLeave = false, wantsToBuy = false;
    int timesLeft = 0;

private:
    bool TouchWayOn();
    bool FollowGuide();
    void Move();
    void TouchCell(int index);
    static std::string Seen();

    bool isLeaving = false;
};

} // namespace MatchGame::Tests

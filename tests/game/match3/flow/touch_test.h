#pragma once

#include "game/match3/flow/match_game_scene.h"
#include "tests/harness/game/game_test.h"

namespace MatchGame::Tests {

// The whole game, played by touches alone: finds its way through levels, their guides and what comes between them.
class TouchTest : public NerioGame::GameTest
{
protected:
    // Fails when nothing goes on.
    void PlayLevels(int count);
    virtual void BeforeTouch(int /*turn*/) {}
    virtual void OnLevelEnd(int /*ended*/) {}
    virtual int Ended() const; // levels that were won, lost or left

    void DoSomething();
    virtual bool Prefers(const Ref<Common::Tile>& tile);
    void Leave();
    void Touch(std::string_view path); // if it's there; what still comes in takes no touch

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

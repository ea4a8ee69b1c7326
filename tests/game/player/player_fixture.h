#pragma once

#include <string>

#include "game/framework/event_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

// A game with a player and without screens. Its items are 2 "diamond", 3 "coin", 4 "lollipop" and 101 "unlimited".
class PlayerFixture : public engine::EngineTest
{
protected:
    PlayerFixture();

    // Starts the game anew, with nothing but what was stored.
    void StartGame();
    void GoAway(double seconds) { wallClock.utc = wallClock.utc + engine::TimeSpan::FromSeconds(seconds); }
    void Pause(double seconds);

    UserProxy& Player() const;
    UserModel& Model() const { return Player().Model(); }
    UserModel Stored() const; // the player's record as it was last stored
    EnergyCDManager& Energy() const { return EnergyCDManager::Instance(); }
    // Events about the player's balances since the last call, such as "400 404"
    std::string TakeEvents() { return std::exchange(m_events, {}); }

private:
    engine::TestFolder m_content;
    std::string m_events;
};

} // namespace NerioGame

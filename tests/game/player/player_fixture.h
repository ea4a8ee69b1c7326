#pragma once

#include <string>

#include "game/framework/event_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

// A game with a player and without screens. Items of the table: 2 "diamond", 3 "coin", 4 "lollipop", 101 "unlimited".
class PlayerFixture : public engine::EngineTest
{
protected:
    PlayerFixture();

    // What was stored is all that is left of an earlier run.
    void StartGame();
    void GoAway(double seconds) { wallClock.utc = wallClock.utc + engine::TimeSpan::FromSeconds(seconds); }
    void Pause(double seconds);

    UserProxy& Player() const;
    UserModel& Model() const { return Player().Model(); }
    UserModel Stored() const; // the record as it stands in the settings
    EnergyCDManager& Energy() const { return EnergyCDManager::Instance(); }
    std::string TakeEvents() { return std::exchange(m_events, {}); } // "400 404", those of the player's balances

private:
    engine::TestFolder m_content;
    std::string m_events;
};

} // namespace NerioGame

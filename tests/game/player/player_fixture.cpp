/*
 * Sets up a player with a small item table, listens for events about balances and offers ways to
 * restart or pause the game. The constructor loads the items before the first start, as the
 * rewards look them up there.
 */
#include "tests/game/player/player_fixture.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"

namespace NerioGame {

using namespace engine;

PlayerFixture::PlayerFixture()
{
    Files::Write(m_content / "Item.txt", "|2|diamond|1|0|0|Items/diamond|0\n"
                                         "|3|coin|1|0|0|Items/coin|0\n"
                                         "|4|lollipop|1|0|0|Items/lollipop|0\n"
                                         "|101|unlimited|2|0|0|Items/heart|0\n");
    Assets::AddFolder(m_content.path);
    app::Framework::Add<app::Events>();
    app::Framework::Add<app::DataTables>()->Load(*app::RowClass::Find("DRItem"), "", "Assets/Item.txt");
    Background::Finish();
    Step();

    for (int event : {400, 404, 405, 408, 423, 424, 426}) {
        EventManager::Instance().AddEventListener(EventId<>{event}, Bind(this, [this, event] {
                                                      m_events += (m_events.empty() ? "" : " ") + std::to_string(event);
                                                  }));
    }
    StartGame();
    // Throws away the events of the start, so that a test sees only its own.
    TakeEvents();
}

void PlayerFixture::StartGame()
{
    // The manager goes first, so that nothing it held in memory outlives the restart. The checks
    // come last, as they need the new proxies.
    EnergyCDManager::DestoryInstance();
    ProxyManager::Instance().InitProxy();
    Energy().CheckCountDownData();
    Energy().CheckThreeMatchGameFail();
}

void PlayerFixture::Pause(double seconds)
{
    Frame::Pause(true);
    GoAway(seconds);
    Frame::Pause(false);
}

UserProxy& PlayerFixture::Player() const
{
    return *ProxyManager::userProxy();
}

UserModel PlayerFixture::Stored() const
{
    // Read anew on each call, so a change that wasn't saved doesn't show up here.
    UserModel model;
    ReadJson(Preferences::GetText("UserProxy"), model);
    return model;
}

} // namespace NerioGame

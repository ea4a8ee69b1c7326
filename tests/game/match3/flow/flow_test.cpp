/*
 * Gives tests a board that loads levels from a temporary folder and plays them through the usual
 * start and end. Begin writes the level files, sets the player's level and starts the scene; Press
 * then sends real taps, and time passes only when a test runs it.
 */
#include "tests/game/match3/flow/flow_test.h"

#include "app/data_table.h"
#include "app/forms.h"
#include "app/framework.h"
#include "app/localization.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/io/json.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"

namespace MatchGame::Tests {

FlowTest::FlowTest()
{
    Files::CreateFolder(content / "CandyLevels/Normal");
    Assets::AddFolder(content.path);
    ProxyManager::Instance().RegisterProxy(std::make_unique<UserProxy>("UserProxy"));
    ProxyManager::Instance().RegisterProxy(std::make_unique<OwedProxy>("OwedProxy"));
    board->Test_NoEndGame = false;
}

void FlowTest::ShowHud()
{
    app::Framework::Add<app::DataTables>();
    app::Framework::Add<app::Localization>();
    app::Framework::Add<app::Forms>()->SetMainCanvas(*board->MainCanvas());
    Assets::Load<Template>("Board/Hud/GameUI")->Instantiate(board->MainCanvas()->Owner());
}

void FlowTest::Begin(int number, const std::shared_ptr<CandyLevel>& level)
{
    // Begin(3) writes 3.json and 4.json, so that a win at 3 has a level to lead to. Number 5 is
    // not written.
    for (int each : {number, number + 1})
        Files::Write(content / Format("CandyLevels/Normal/{0}.json", each), WriteJson(*level));
    PuzzleMatchManager::SetCurrentLevel(number);
    PuzzleMatchManager::Instance().InitLevelData();
    board->OnSceneTransition(true);
    AwaitPlay();
}

void FlowTest::AwaitPlay()
{
    // The guide flag is read only after these steps; if it were not raised yet, the wait would end
    // at once.
    Step(4);
    RunUntil(Bind(this, [this] { return !board->GetFlag(Flag::OnCandyGuide); }));
    Step();
}

void FlowTest::Press(int x, int y)
{
    TapAt(board->mainCamera->ToScreen(board->PositionOf(x, y)));
}

double FlowTest::SecondsUntil(const Func<bool>& condition)
{
    double begin = Clock::Now();
    RunUntil(condition);
    return Clock::Now() - begin;
}

} // namespace MatchGame::Tests

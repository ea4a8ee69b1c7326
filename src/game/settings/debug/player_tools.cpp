/*
 * Passes the testers' gifts on to the place that keeps them: currencies to the user proxy,
 * boosters to BoosterInventory and the time of free lives to EnergyCDManager. Counts go through
 * unchecked, which is how a negative number takes something away.
 */
#include "game/settings/debug/player_tools.h"

#include <array>

#include "engine/core/format.h"
#include "game/framework/command_log.h"
#include "game/framework/prelude.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/currency_events.h"

namespace NerioGame {

using enum MatchGame::Common::BoosterType;

static constexpr std::string_view source = "debug";
// Shared by the two functions for board boosters, so a type added here gets both pieces and
// unlimited time.
static constexpr std::array boardBoosters = {BoardHorizontalBomb, BoardRoundBomb, BoardColorBomb};

// Coins and money are two balances and both grow by the count: 10000 gives 10000 of each.
void PlayerTools::AddCoins(int32_t count)
{
    auto player = ProxyManager::userProxy();
    player->AddCoin(count, true);
    player->AddMoney(count, true);
    CommandLog::AppendCommand(Format("增加{0}金币", count));
}

void PlayerTools::AddDiamonds(int32_t count)
{
    ProxyManager::userProxy()->AddDiamond(count, true);
    AnalyticsRecorder::RecordDiamondGain(source, count, 0, 0);
    CommandLog::AppendCommand(Format("增加{0}钻石", count));
}

// The count is for each type: 5 gives 25 boosters over the five types.
void PlayerTools::AddBoosters(int32_t count, bool notify)
{
    for (auto type : {Lollipop, Bomb, Switch, ColorBomb, MagicWand})
        BoosterInventory::AddBooster(type, count, source, notify, 0);
}

void PlayerTools::AddBoardBoosters(int32_t count)
{
    for (auto type : boardBoosters) BoosterInventory::AddBooster(type, count, source, false, 0);
}

void PlayerTools::AddBoardBoosterTime(int32_t seconds)
{
    for (auto type : boardBoosters) BoosterInventory::AddUnlimitedTime(type, seconds);
}

void PlayerTools::AddLifeTime(int32_t seconds)
{
    EnergyCDManager::Instance().StartLifeNotConsumeCountDown(static_cast<float>(seconds));
}

} // namespace NerioGame

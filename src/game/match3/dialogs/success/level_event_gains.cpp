/*
 * Books what a won level brings to the events and keeps the results for later display. Each event
 * is tested on its own, so a field left empty, or a chest of 0, means that nothing was booked for
 * it.
 */
#include "game/match3/dialogs/success/level_event_gains.h"

#include "game/events/lucky_chest/lucky_chest_box_dialog.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"

namespace NerioGame {

static bool FeedsPiggyBank()
{
    constexpr int firstLevel = 16;
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= firstLevel &&
           PiggyBankManager::Instance().HasPiggyBank();
}

LevelEventGains LevelEventGains::TakeIn(int32_t levelNum, bool isBonusLevel)
{
    LevelEventGains gains;
    int collected = MatchFloatingIconManager::Collected();
    if (collected > 0 && TileCollectManager::Instance().HasCollect()) gains.collected = CollectGain::TakeIn(collected);
    if (FeedsPiggyBank()) {
        // Must be read before the next call adds progress, as the old state is what is kept.
        gains.savingsBefore = PiggyBankManager::Instance().Data();
        PiggyBankManager::Instance().LevelSuccessAddProgress();
    }
    // A bonus level still yields a SeasonGain, but one taken in with 0 crowns.
    if (Season().CouldGetCrownOnLevelSuccess())
        gains.crowns = SeasonGain::TakeIn(isBonusLevel ? 0 : Season().GetCrownByLevel(levelNum, false));
    int position = LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(levelNum));
    // Only a level with a position above 0 that is no bonus level owes a chest.
    if (position > 0 && !isBonusLevel) gains.chest = LuckyChestBoxDialog::OweFreeHeap(position);
    return gains;
}

void LevelEventGains::PayGifts() const
{
    if (collected) ProxyManager::owedProxy()->Pay(collected->debt);
    ProxyManager::owedProxy()->Pay(chest);
}

} // namespace NerioGame

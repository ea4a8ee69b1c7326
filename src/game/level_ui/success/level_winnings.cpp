/*
 * Keeps the winnings of a level in the preferences until they are paid to the player. Store writes
 * the amounts with the level's number, and each Pay method takes its own amount out before adding
 * it to the user proxy. An amount that was taken reads as zero, so a repeated payment, or PayAll
 * after a single one, adds nothing more.
 */
#include "game/level_ui/success/level_winnings.h"

#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics_recorder.h"

namespace NerioGame {

static constexpr std::string_view levelKey = "won_level", coinsKey = "won_coins", diamondsKey = "won_diamonds",
                                  moneyKey = "won_money";
static constexpr std::string_view source = "level_success";

void LevelWinnings::Store() const
{
    // These writes replace what is there, so winnings still unpaid have to be paid before the next
    // win is stored.
    Preferences::SetInt(levelKey, levelNum);
    Preferences::SetInt(coinsKey, coins);
    Preferences::SetInt(diamondsKey, diamonds);
    Preferences::SetInt(moneyKey, money);
    Preferences::Flush(); // with the level that was won
}

// The store holds both sides or neither: it is written between frames.
static int32_t TakeOut(std::string_view key)
{
    int32_t amount = Preferences::GetInt(key);
    Preferences::SetInt(key, 0);
    return amount;
}

void LevelWinnings::PayCoins()
{
    int32_t amount = TakeOut(coinsKey);
    if (amount <= 0) return;
    UserProxy& player = *ProxyManager::userProxy();
    player.AddCoin(amount, true);
    // The level's number is read but not taken out, so diamonds paid later are still reported with
    // it.
    AnalyticsRecorder::RecordCoinGain(source, amount, Preferences::GetInt(levelKey), player.Model().ChapterID);
}

void LevelWinnings::PayDiamonds()
{
    int32_t amount = TakeOut(diamondsKey);
    if (amount <= 0) return;
    UserProxy& player = *ProxyManager::userProxy();
    player.AddDiamond(amount, true);
    AnalyticsRecorder::RecordDiamondGain(source, amount, Preferences::GetInt(levelKey), player.Model().ChapterID);
}

void LevelWinnings::PayMoney()
{
    int32_t amount = TakeOut(moneyKey);
    if (amount <= 0) return;
    ProxyManager::userProxy()->AddMoney(amount, true);
    AnalyticsRecorder::RecordCashGain(amount);
}

void LevelWinnings::PayAll()
{
    PayCoins();
    PayDiamonds();
    PayMoney();
}

} // namespace NerioGame

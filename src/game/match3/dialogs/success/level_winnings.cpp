/*
 * Books what a won level pays as a debt and hands it out when asked. Owe writes the sums, with the
 * VIP share, and the level's details into the owed proxy and keeps the number it gets back. Pay
 * passes that number on, for one currency or for all. Give is registered for these debts and adds
 * each good to the player's account and reports it.
 */
#include "game/match3/dialogs/success/level_winnings.h"

#include "engine/core/frame.h"
#include "engine/io/json.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

using ItemId = Constant::Item;

namespace {

// Owe writes this name into the debt and Give is registered under it, so both have to use the same
// one.
constexpr std::string_view source = "level_success";

struct Details
{
    FIELDS(Details, void, level, gainType, levelType)

    int32_t level = 0;
    std::string gainType, levelType;
};

// They are reported for the level that was won, which is no longer the current one.
void Give(const Debt& from, const RewardItem& good)
{
    Details details;
    // Only the reports need the details. The defaults, level 0 and empty names, are there
    // beforehand, and what the player gets doesn't depend on them.
    Guarded("the level that winnings are from", [&] { ReadJson(from.details, details); });
    UserProxy& player = *ProxyManager::userProxy();
    int chapter = player.Model().ChapterID;
    // Other goods would pass without effect; Owe books just these three.
    switch (good.rewardID) {
    case ItemId::Coin:
        player.AddCoin(good.rewardNum, true);
        AnalyticsRecorder::RecordCoinGain(source, good.rewardNum, details.level, chapter, details.gainType,
                                          details.levelType);
        break;
    case ItemId::Diamond:
        player.AddDiamond(good.rewardNum, true);
        AnalyticsRecorder::RecordDiamondGain(source, good.rewardNum, details.level, chapter);
        break;
    case ItemId::Money:
        player.AddMoney(good.rewardNum, true);
        AnalyticsRecorder::RecordCashGain(good.rewardNum);
        break;
    }
}

const GivesOwed levelSuccess(source, &Give);

} // namespace

static int ShareOf(int amount, float rate)
{
    // The fraction is cut off, not rounded: 25 at a rate of 0.25 is 6.25 and gives 6.
    return static_cast<int>(static_cast<float>(amount) * rate);
}

LevelWinnings LevelWinnings::WithBonus() const
{
    LevelWinnings all = *this;
    if (isBonusLevel) return all;
    // Shares are taken from the plain amounts, so calling this on a result would add them twice.
    // Money gets none.
    all.coins += ShareOf(coins, GlobalVipDataManager::Instance().GetCoinBonusRate());
    all.diamonds += ShareOf(diamonds, GlobalVipDataManager::Instance().GetDiamondBonusRate());
    return all;
}

void LevelWinnings::Owe()
{
    LevelWinnings all = WithBonus();
    Details details{levelNum, isRaised ? "ad_more" : "free_get", isBonusLevel ? "bonus_level" : "normal_level"};
    // The number of the earlier booking goes in with the new sums, and the returned one replaces
    // it, because Pay finds the debt by it.
    debt = ProxyManager::owedProxy()->Owe(
        {std::string(source),
         {{ItemId::Coin, "", all.coins}, {ItemId::Diamond, "", all.diamonds}, {ItemId::Money, "", all.money}},
         WriteJson(details),
         debt});
}

void LevelWinnings::Pay(int32_t currency) const
{
    ProxyManager::owedProxy()->Pay(debt, currency);
}

void LevelWinnings::Pay() const
{
    ProxyManager::owedProxy()->Pay(debt);
}

} // namespace NerioGame

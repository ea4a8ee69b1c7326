/*
 * Books the reward of a level of charm as a debt and hands out its goods when the debt is paid.
 * Take checks the claim, records it as taken and books coins, diamonds and clothes under the given
 * source. Give later pays one good at a time. The ids of the clothes travel with the debt as JSON,
 * because its single clothes item doesn't name them.
 */
#include "game/dressup/charm/charm_gift.h"

#include "engine/io/json.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/currency_events.h"

namespace NerioGame {

using ItemId = Constant::Item;

namespace {

struct Details
{
    FIELDS(Details, void, Skin)

    std::vector<int32_t> Skin;
};

void GiveClothes(std::vector<int32_t> parts)
{
    // Ids without a row in the wardrobe table are dropped, so only parts that the table knows at
    // the time of payment are unlocked.
    auto known = GameEntry::DataTable()->Get<DRWardrobe>();
    std::erase_if(parts, [&](int32_t part) { return !known.Find(part); });
    WardrobeManager::Instance().UnlockPart(parts, UnlockPartState::Own);
}

void Give(const Debt& from, const RewardItem& good)
{
    UserProxy& player = *ProxyManager::userProxy();
    // Read at payment, so the analytics carry the level and chapter of that moment rather than of
    // the claim.
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel(), chapter = player.Model().ChapterID;
    if (good.rewardID == ItemId::Coin) {
        AnalyticsRecorder::RecordCoinGain(from.cause, good.rewardNum, level, chapter);
        player.AddCoin(good.rewardNum, true);
    } else if (good.rewardID == ItemId::Diamond) {
        AnalyticsRecorder::RecordDiamondGain(from.cause, good.rewardNum, level, chapter);
        player.AddDiamond(good.rewardNum, true);
    } else {
        // Whatever is neither coin nor diamond counts as clothes.
        Details details;
        ReadJson(from.details, details);
        GiveClothes(details.Skin);
    }
}

// Take stores its source as the cause of the debt, and Give is tied to these two causes.
const GivesOwed character(CharmGift::ofCharacter, &Give), all(CharmGift::ofAll, &Give);

} // namespace

int32_t CharmGift::Take(const DRCharmReward& reward, std::string_view source)
{
    auto& wardrobe = WardrobeManager::Instance();
    if (!wardrobe.CanGetCharmReward(reward)) return 0;
    // Once this is recorded, a second Take of the same level stops at the check above and returns
    // 0.
    wardrobe.RecordCharmReward(reward.Type, reward.Level);
    // Clothes need a picture as well as parts, and a first part of -1 means that there are none.
    bool hasClothes = !reward.SpriteName.empty() && !reward.Skin.empty() && reward.Skin.front() != -1;
    return ProxyManager::owedProxy()->Owe(
        {std::string(source),
         {{ItemId::Coin, "", reward.Coin}, {ItemId::Diamond, "", reward.Diamond}, {clothes, "", hasClothes ? 1 : 0}},
         WriteJson(Details{reward.Skin})});
}

} // namespace NerioGame

/*
 * Lists the game's own proxies and hands the list to the proxy manager on request. Each entry
 * pairs a name with a function that makes the object, so the manager can create them in order
 * without knowing their classes.
 */
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/events/gather_item/gather_item_activity_proxy.h"
#include "game/events/special_gift/special_gift_proxy.h"
#include "game/framework/proxy_manager.h"
#include "game/home/tasks/task_add_coin_proxy.h"
#include "game/player/item_proxy.h"
#include "game/player/lock_task_diamond_proxy.h"
#include "game/player/match_game_proxy.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/story/gift/story_gift_proxy.h"

namespace NerioGame {

namespace {

// Gives each class a plain function of the same signature, which lets the table be constant. The
// name in the table is passed on and may differ from the class: "ThreeMatchProxy" makes a
// `MatchGameProxy`.
template<class T> std::unique_ptr<BaseProxy> Make(std::string_view proxyName)
{
    return std::make_unique<T>(proxyName);
}

// They are made in this order, and each may ask for those before it. A feature enters its class here.
constexpr ProxyManager::Entry proxies[] = {
    {"UserProxy", Make<UserProxy>},           {"ThreeMatchProxy", Make<MatchGameProxy>},
    {"OwedProxy", Make<OwedProxy>},           {"GatherItemActivityProxy", Make<GatherItemActivityProxy>},
    {"InterAdProxy", Make<InterAdProxy>},     {"LockTaskDiamondProxy", Make<LockTaskDiamondProxy>},
    {"ItemProxy", Make<ItemProxy>},           {"TaskAddCoinProxy", Make<TaskAddCoinProxy>},
    {"StoryGiftProxy", Make<StoryGiftProxy>}, {"SpecialGiftProxy", Make<SpecialGiftProxy>},
    {"WardrobeProxy", Make<WardrobeProxy>},   {"WardrobeOneProxy", Make<WardrobeOneProxy>},
};

// The span only points to the table, which is static and therefore outlives it.
const Answer gamesOwn(ProxyManager::gamesOwn, []() -> std::span<const ProxyManager::Entry> { return proxies; });

} // namespace

} // namespace NerioGame

/*
 * Keeps the server's story gift in the proxy's model, which begins with values from the game's
 * configuration and is replaced whole by each update. Every change is saved at once, and purchases
 * or taps without a gift change nothing.
 */
#include "game/story/gift/story_gift_proxy.h"

#include <utility>

#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

// The server's answers never say when to ask next, so these values come from the game's own configuration.
static StoryGiftConfigModel ForNewPlayers()
{
    StoryGiftConfigModel model;
    auto config = GameEntry::Config();
    if (!config) return model;
    model.enable = config->GetBool("StoryGift.Enable");
    model.coin_num = config->GetInt("StoryGift.CoinNum");
    model.line_id = config->GetInt("StoryGift.LineId");
    model.line_sequence = config->GetInt("StoryGift.LineSequence");
    return model;
}

StoryGiftProxy::StoryGiftProxy(std::string_view proxyName) : ProxyOf(proxyName, ForNewPlayers()) {}

void StoryGiftProxy::UpdateConfig(const StoryGiftConfigModel& config)
{
    // The exchange hands out the old gift while the new one goes in, as its price and mark are
    // needed below; a default gift stands in for a missing one.
    auto before = std::exchange(Model(), config).gift.value_or(StoryGiftConfig());
    if (auto& gift = Model().gift; gift && gift->real_price == before.real_price) gift->clicked = before.clicked;
    Save();
}

void StoryGiftProxy::AddPurchaseNum()
{
    if (!Model().gift) return;
    ++Model().gift->purchased_num;
    Model().countdown = 0;
    Save();
    EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
}

bool StoryGiftProxy::HasStoryGift() const
{
    auto& gift = Model().gift;
    // With a maximum of 1, the first purchase makes this 1 < 1, and the offer is over.
    return gift && !gift->purchase_id.empty() && gift->purchased_num < gift->max_purchase_num;
}

void StoryGiftProxy::SetEntryIsClicked(bool isClicked)
{
    if (!Model().gift) return;
    Model().gift->clicked = isClicked;
    Save();
}

} // namespace NerioGame

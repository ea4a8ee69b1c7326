#pragma once

#include <string_view>

#include "game/framework/base_proxy.h"
#include "game/story/gift/story_gift_config.h"

namespace NerioGame {

// Keeps the last offer that the server has made.
class StoryGiftProxy : public ProxyOf<StoryGiftConfigModel>
{
public:
    explicit StoryGiftProxy(std::string_view proxyName);

    void UpdateConfig(const StoryGiftConfigModel& config); // a tapped pack stays tapped while its price is the same
    void AddPurchaseNum();                                 // it was bought

    bool HasStoryGift() const; // one that can still be bought
    bool EntryIsClicked() const { return Model().gift && Model().gift->clicked; }
    void SetEntryIsClicked(bool isClicked);
};

} // namespace NerioGame

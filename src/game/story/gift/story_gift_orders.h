#pragma once

#include <string>

#include "game/story/gift/story_gift_config.h"

namespace NerioGame {

// Packs that the server makes up aren't in the shop's table, and the same product may have other contents each time. So
// the contents of each offer are kept here under a number, which the purchase carries. However late it arrives, the
// player gets what the offer has shown.
struct StoryGiftOrders
{
    static std::string Fault(const StoryGiftConfig& gift); // why it can't be sold, or nothing
    static std::string Offer(const StoryGiftConfig& gift); // from now on it can be bought, under this number
};

} // namespace NerioGame

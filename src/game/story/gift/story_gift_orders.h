#pragma once

#include <string>

#include "game/story/gift/story_gift_config.h"

namespace NerioGame {

// The shop's table doesn't know the packs that the server makes up, and it may fill the same product anew each time. So
// each purchase goes by the number under which the contents that the player saw are kept here, however late it arrives.
struct StoryGiftOrders
{
    static std::string Fault(const StoryGiftConfig& gift); // why it can't be sold, or nothing
    static std::string Offer(const StoryGiftConfig& gift); // from now on it can be bought, under this number
};

} // namespace NerioGame

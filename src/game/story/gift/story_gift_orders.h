#pragma once

#include "game/story/gift/story_gift_config.h"

namespace NerioGame {

// The shop's table doesn't know the packs that the server makes up. What each holds is kept for as long as a purchase
// of it may arrive, also when another pack has taken its place meanwhile.
struct StoryGiftOrders
{
    static void Offer(const StoryGiftConfig& gift); // from now on it can be bought
};

} // namespace NerioGame

#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A pack that the server has put together for the player
struct StoryGiftConfig
{
    FIELDS(StoryGiftConfig, void, purchase_id, name, discount, purchased_num, max_purchase_num, original_price,
           real_price, prizes, clicked)

    std::string purchase_id; // what the phone's store calls it; empty: there is no pack
    std::string name;
    int32_t discount = 0; // %
    int32_t purchased_num = 0, max_purchase_num = 0;
    double original_price = 0, real_price = 0; // USD
    std::vector<OldItemData> prizes;
    bool clicked = false; // the player has tapped its button at home; the server doesn't know
};

// When the server is asked for a pack, and what it has answered last
struct StoryGiftConfigModel
{
    FIELDS(StoryGiftConfigModel, void, enable, level, line_id, line_sequence, coin_num, countdown, need_recommend,
           live_num, gift)

    bool enable = false;
    int32_t level = 0;                      // of the offer, for analytics
    int32_t line_id = 0, line_sequence = 0; // asked from this part of the story on
    int32_t coin_num = 0;                   // asked when the player has fewer
    int32_t countdown = 0;                  // s that the offer lasts
    bool need_recommend = false;            // it opens by itself
    double live_num = 0;                    // what the player has bought so far, for analytics
    std::optional<StoryGiftConfig> gift;
};

} // namespace NerioGame

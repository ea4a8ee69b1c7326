#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct SpecialGiftContentModel
{
    FIELDS(SpecialGiftContentModel, void, purchase_id, original_price, real_price, name, discount, purchased_num,
           max_purchase_num, prizes)

    std::string purchase_id;
    double original_price = 0, real_price = 0; // USD
    std::string name;
    int32_t discount = 0; // %
    int32_t purchased_num = 0, max_purchase_num = 0;
    std::vector<OldItemData> prizes;
};

// A pack for a short time, as the server describes it
struct SpecialGiftData
{
    FIELDS(SpecialGiftData, void, enable, level, countdown, pop_num, gift)

    bool enable = false;
    int32_t level = 0;
    int32_t countdown = 0; // s that the offer runs
    int32_t pop_num = 0;   // how often a day it may open by itself
    std::optional<SpecialGiftContentModel> gift;
};

// Belongs to the same family; nobody reads it.
struct GoldenSpecialSynsModel
{
    FIELDS(GoldenSpecialSynsModel, void, round, ticket_num)

    int32_t round = 0;
    int32_t ticket_num = 0;
};

} // namespace NerioGame

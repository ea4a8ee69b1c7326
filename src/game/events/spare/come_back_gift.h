#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct ComeBackGiftItem
{
    FIELDS(ComeBackGiftItem, void, can_sign, day, prizes)

    bool can_sign = false;
    int32_t day = 0;
    std::vector<OldItemData> prizes;
};

struct ComeBackGiftSignIn
{
    FIELDS(ComeBackGiftSignIn, void, can_sign, countdown, gift, round, sign_day)

    bool can_sign = false;              // now
    int32_t countdown = 0;              // s until it ends
    std::vector<ComeBackGiftItem> gift; // one for each day
    int32_t round = 0;
    int32_t sign_day = 0; // from 1
};

// What the server has for a player who was away: a gift, and more on each of the next days
struct ComeBackGift
{
    FIELDS(ComeBackGift, void, enable, sign_in_enable, sign_in, type, prizes)

    bool enable = false;
    bool sign_in_enable = false;
    ComeBackGiftSignIn sign_in;
    std::string type;
    std::vector<OldItemData> prizes;
};

} // namespace NerioGame

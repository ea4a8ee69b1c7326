#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How far the player is in the season that runs, as it is stored
struct PassStateData
{
    FIELDS(PassStateData, void, grade, crown_num, coin_bank_claimed, end_time, end_notice_gap, has_show_start_popup,
           has_show_remind_popup, has_buy_pass, claim_ids, bonus_claim_ids, pass_claim_ids, end_time_set_aside)

    int32_t grade = 0;     // the highest one reached
    int32_t crown_num = 0; // may exceed what the top grade needs
    bool coin_bank_claimed = false;
    int64_t end_time = 0;       // s of the local wall clock; 0: none yet
    int32_t end_notice_gap = 0; // unused, kept for stored records
    bool has_show_start_popup = false;
    bool has_show_remind_popup = false;
    bool has_buy_pass = false;
    // Grades whose rewards were taken
    std::vector<int32_t> claim_ids, bonus_claim_ids, pass_claim_ids;
    int64_t end_time_set_aside = 0; // by `CorrectTime`
};

} // namespace NerioGame

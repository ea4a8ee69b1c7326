#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The calendar of gifts, as the server sends it: rounds of days, each with what it gives.
struct SignInRewards
{
    FIELDS(SignInRewards, void, type, val)

    std::string type;
    int32_t val = 0;
};

struct SignInSliceData
{
    FIELDS(SignInSliceData, void, type, day_num, multiple, is_gift, rewards)

    std::string type;
    int32_t day_num = 0, multiple = 0;
    bool is_gift = false; // a box
    std::vector<SignInRewards> rewards;
};

struct SignInRoundData
{
    FIELDS(SignInRoundData, void, round, info)

    int32_t round = 0;
    std::vector<SignInSliceData> info;
};

struct SignInConfigData
{
    FIELDS(SignInConfigData, void, enable, config, first_round_seq, second_round_seq)

    bool enable = false;
    std::vector<SignInRoundData> config;
    std::vector<int32_t> first_round_seq, second_round_seq;
};

// How far the player is
struct SignInData
{
    FIELDS(SignInData, void, configData, currentRound, currentDay, currentDayInRound, lastSignInDay)

    SignInConfigData configData; // the last that came
    int32_t currentRound = 0, currentDay = 0, currentDayInRound = 0;
    DateTime lastSignInDay;
};

} // namespace NerioGame

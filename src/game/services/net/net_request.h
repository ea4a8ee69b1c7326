#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The base of what is sent to the game's server: any record with FIELDS that derives from it.
struct NetRequest
{
    FIELDS(NetRequest, void, time_zone)

    std::string time_zone = LocalTimeZone();

    static std::string LocalTimeZone(); // "GMT+05:30", without daylight saving
};

// What the server answers to each request.
template<class T> struct NetResponse
{
    FIELDS(NetResponse, void, data, error_code, msg)

    std::optional<T> data;
    int32_t error_code = 0;
    std::string msg;

    bool IsSuccess() const { return error_code == 0; }
    bool IsSuccessWithData() const { return IsSuccess() && data; }
    std::string ToString() const { return IndentJson(WriteJson(*this)); }
};

// For answers whose data nobody reads
struct ResponseBase
{
    FIELDS(ResponseBase, void)
};

} // namespace NerioGame

#pragma once

#include <cstdint>
#include <string>

#include "engine/core/date_time.h"
#include "engine/io/http.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Now by the date that a public web page carries. The VIP club counts its days with it.
class VipServerTimeManager : public MonoSingleton<VipServerTimeManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    void RequestServerTime();
    int64_t CurTimeStamp() const; // Unix seconds; those of the phone while no page has answered
    DateTime curDate() const;
    int64_t GetServerTimeStamp() const { return -1; }

private:
    void TakePage(const HttpAnswer& page);

    int64_t ahead = 0; // of the phone's clock, s; 0 while no page has answered
};

} // namespace NerioGame

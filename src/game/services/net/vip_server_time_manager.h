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
    void RequestServerTime();
    int64_t CurTimeStamp() const; // Unix seconds; the local clock read as UTC while no page has answered
    DateTime curDate() const;
    int64_t GetServerTimeStamp() const { return -1; }

private:
    void Update() override;
    void TakePage(const HttpAnswer& page);

    int64_t stamp = -1; // Unix seconds; -1 = not known yet
    double second = 0;  // of the second that has begun
};

} // namespace NerioGame

/*
 * Reads the date header of a web page and keeps how far it is from the phone's clock in seconds.
 * `CurTimeStamp` adds that difference to the running clock, so one page serves until the next
 * request. A page without a readable date changes nothing, and the last difference stays.
 */
#include "game/services/net/vip_server_time_manager.h"

#include <cmath>
#include <optional>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/framework/time_util.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

namespace {

constexpr std::string_view dateFormat = "ddd, dd MMM yyyy HH:mm:ss";

// "Tue, 15 Nov 1994 16:12:31 GMT+08:00"; the result is UTC.
std::optional<DateTime> ReadWithZone(std::string_view text)
{
    // The caller has made sure that there is a plus; without one, `plus + 1` would wrap to 0 and
    // the whole text would be taken as the zone.
    size_t plus = text.find('+');
    std::string local = Replace(text.substr(0, plus), "GMT", "");
    std::string zone = Replace(text.substr(plus + 1), ":", "");
    auto time = DateTime::Read(Trim(local), dateFormat);
    // The zone is read as a time of day whose ticks serve as a span, which needs the date part to
    // be zero. "0800" is 8 hours, so 16:12:31 becomes 08:12:31.
    auto ahead = DateTime::Read(Trim(zone), "HHmm");
    return time && ahead ? std::optional(*time - TimeSpan{ahead->ticks}) : std::nullopt;
}

std::optional<DateTime> ReadDate(std::string_view gmt)
{
    // This test comes before the one for "GMT", since a text with a zone may hold both and
    // wouldn't fit the plain format.
    if (gmt.find("+0") != std::string_view::npos) return ReadWithZone(gmt);
    if (ToUpper(gmt).find("GMT") != std::string::npos) {
        return DateTime::Read(gmt, std::string(dateFormat) + " 'GMT'");
    }
    return DateTime::ReadIso(gmt);
}

} // namespace

void VipServerTimeManager::RequestServerTime()
{
    Log::Info("asking for the server's date");
    Http::Send({.url = std::string(NetConstant::TIME_URL)})
        ->Answer()
        .Then(Bind(this, &VipServerTimeManager::TakePage))
        .Catch(Bind(this, [] { Log::Warning("DATE is null"); }));
}

int64_t VipServerTimeManager::CurTimeStamp() const
{
    return WallClock::UnixSeconds() + ahead;
}

DateTime VipServerTimeManager::curDate() const
{
    return TimeUtil::UnixToLocalDateTime(CurTimeStamp());
}

void VipServerTimeManager::TakePage(const HttpAnswer& page)
{
    const std::string* date = page.headers.Find("DATE");
    if (!date) return Log::Warning("DATE is null");
    auto time = ReadDate(*date);
    if (!time) return Log::Plain(LogLevel::Warning, "no date: " + *date);
    // A page that says 1000 while the phone says 990 gives 10, and `CurTimeStamp` then returns
    // 1005 when the phone reaches 995.
    ahead = time->UnixSeconds() - WallClock::UnixSeconds();
    Log::Info("{0}", curDate().WriteIso());
    Log::Info("服务器时间戳 : {0}", CurTimeStamp());
}

} // namespace NerioGame

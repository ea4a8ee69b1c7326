/*
 * Builds and sends the requests that `Post` prepares, and picks the server and the stored token
 * they may need. Each send asks for the address anew, so a change of the experiment's value takes
 * effect with the next request.
 */
#include "game/services/net/net_manager.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/io/preferences.h"
#include "game/framework/common/common_utility.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

std::string NetRequest::LocalTimeZone()
{
    // Where clocks change, the lesser offset of winter and summer is the standard one.
    int year = WallClock::Utc().Year();
    // Offsets come in seconds. With -18000 in January and -14400 in July the lesser is -18000, so
    // -300 minutes and "GMT-05:00".
    int64_t minutes =
        std::min(WallClock::LocalOffset(DateTime::Of(year, 1, 1)), WallClock::LocalOffset(DateTime::Of(year, 7, 1))) /
        60;
    // Hours and minutes are split from the absolute value, as the remainder of a negative number
    // would carry a second minus sign: -210 gives 3 and 30.
    int64_t size = std::abs(minutes);
    return Format("GMT{0}{1:00}:{2:00}", minutes < 0 ? "-" : "+", size / 60, size % 60);
}

std::shared_ptr<HttpCall> NetManager::Send(const Shipment& shipment, const CookieDic& cookieDic)
{
    HttpRequest request = Http::JsonPost(std::string(NetConstant::URL()) + shipment.path, shipment.json);
    std::string& cookie = request.headers["cookie"] = GetToken();
    for (auto& [key, value] : cookieDic) cookie += "; " + key + "=" + value;
    int64_t now = std::llround(static_cast<double>(WallClock::UnixMilliseconds()) / 1000);
    // The time is rounded to whole seconds, 1500 ms to 2. A clock at or before 1970 sends no
    // header.
    if (now > 0) request.headers["X-TS-Sec"] = std::to_string(now);
    // `Call` lowers this number before it sends again after a refused reply, so each such repeat
    // passes a smaller one on.
    request.retries = shipment.retries;
    request.retryDelay = shipment.retrySecondsDelay;
    request.timeout = 5;
    request.mostBytes = 1 << 20;
    return Http::Send(std::move(request));
}

std::string_view NetConstant::URL()
{
    // Stays false, and so picks the release server, while the data isn't ready or the experiment's
    // value is anything but 1.
    bool isForTest = false;
    if (CommonUtility::IsDataReady()) {
        Guarded("the choice of the server",
                [&] { isForTest = AbExperimentManager::Instance().GetNetUrlForTest() == 1; });
    }
    return isForTest ? TEST_URL : RELEASE_URL;
}

std::string AuthTokenStore::GetToken()
{
    return Preferences::GetText("authToken", DEFAULT_TOKEN);
}

void AuthTokenStore::SetToken(std::string_view token)
{
    Preferences::SetText("authToken", token);
}

void AuthTokenStore::SetDefaultCookieHeader()
{
    Http::SetDefaultHeader("Cookie", Format("auth_token={0}", NetManager::GetToken()));
}

} // namespace NerioGame

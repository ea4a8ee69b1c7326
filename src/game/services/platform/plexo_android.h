#pragma once

#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "game/services/platform/plexo_api.h"

namespace Ombrix::Plexo {

// Names and values, sent in this order; empty values are left out. The texts are only referred to, so use this within
// one call.
using Parameters =
    std::vector<std::pair<std::string_view, std::variant<std::monostate, int, double, std::string_view>>>;

// What the game asks of the platform. Nothing ever raises: what fails is logged. Before `InitSDK` nothing happens.
class PlexoAndroid : public PlexoApi
{
public:
    static void InitSDK();
    static void LogEvent(std::string_view eventName, const Parameters& parameters);

    static void LoadAd(AdType adType, std::string_view tuId);
    static void ShowAd(std::string_view tuId);
    static bool IsAdReady(std::string_view tuId);
    static void LogAdShouldShow(std::string_view tuId);

    // Banners
    static void SetAdViewPosition(std::string_view tuId, const AdPosition& position);
    static void HideAdView(std::string_view tuId);
    static void DestroyAdView(std::string_view tuId);
    static void StartAdViewAutoRefresh(std::string_view tuId);
    static void StopAdViewAutoRefresh(std::string_view tuId);

private:
    struct Listener;
};

} // namespace Ombrix::Plexo

#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "device/push.h"
#include "device/remote_config.h"
#include "game/framework/hook.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct GradingGuideShouldShowData
{
    FIELDS(GradingGuideShouldShowData, void, version, should_show)
    int32_t version = 0; // versions before it ask
    bool should_show = false;
};

struct GradingGuideConfigData
{
    FIELDS(GradingGuideConfigData, void, android, ios)
    std::optional<GradingGuideShouldShowData> android, ios;
};

// Switches that the game's makers can turn without a new version. They are fetched once, at the start; until then, and
// without a server, the built-in values hold.
class FBRemoteConfigManager : public MonoSingleton<FBRemoteConfigManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    static inline constinit Hook<int()> lastChapterOfPlayer = [] { return 0; }; // that this version can play

    void Init() {} // being asked for is enough
    void FetchDataAsync();

    bool RegionCanRecord(std::string_view region) const; // "DE": whether anything may be reported from there
    bool NewChapterHasUpadated() const;                  // a newer version of the game has more of the story
    GradingGuideConfigData GradingGuide() const;         // who is asked for stars

    int PurchaseGuideLimit = 1; // nothing asks for it today
    // JSON
    std::string evaluationShouldShow =
        R"({"ios":{"version":0,"should_show":false},"android":{"version":0,"should_show":false}})";
    std::string newVersionDialogShouldShow =
        R"({"iOS":{"checkUpdate":0,"latestVersion":136},"Android":{"checkUpdate":0,"latestVersion":136}})";
    std::string newChapterStoryHasUpdate =
        R"({"iOS":{"checkUpdate":0,"latestChapter":20},"Android":{"checkUpdate":0,"latestChapter":20}})";
    std::string recordRegionFiltering = R"({"iOS":{"regions":[]},"Android":{"regions":[]}})";

    // Any value by its key
    int64_t GetLongValue(std::string_view key) const;
    std::string GetStringValue(std::string_view key) const;

    // The device's address for messages: a secret, never for a log
    std::string FCMtoken() const;
    void SetFCMtoken(std::string_view token);

protected:
    void Started() override;

private:
    void UseService(device::RemoteConfigStatus status);
    void TakeValues(const device::FetchAnswer& answer);
    template<class T> void TakeDocument(std::string_view key, std::string& document);
    void StartPush();
};

} // namespace NerioGame

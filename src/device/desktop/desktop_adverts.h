#pragma once

#include <set>

#include "device/adverts.h"
#include "device/desktop/stand_in.h"
#include "engine/core/object.h"

namespace device {

enum class AdvertEnd
{
    Rewarded,
    RewardedAfterClose,
    Skipped,
    ShowFailed
};

// Shows adverts of its own. As with a publisher's, an advert that was loaded for one unit can be shown by any unit of
// the same kind. The last two letters of a unit tell its kind.
class DesktopAdverts : public StandIn<DesktopAdverts, Adverts>
{
public:
    bool hasAdverts = true; // otherwise every load fails
    float loadSeconds = 0;
    Answers<AdvertEnd> ends; // how the next full-screen adverts end; if empty, the player decides

    void Init() override;
    void SetAdvertListener(AdvertListener listener) override { m_adverts = std::move(listener); }
    void SetPublisherListener(PublisherListener listener) override { m_publisher = std::move(listener); }
    void SetEventProperties(engine::Func<std::string> json) override { m_properties = std::move(json); }
    void SetRemoteConfigListener(engine::Action<> onUpdated) override { m_onRemoteConfig = std::move(onUpdated); }
    void LogEvent(std::string_view name, std::string_view parameters) override;

    void Load(std::string_view kind, std::string_view unit) override;
    bool IsReady(std::string_view unit) const override;
    void Show(std::string_view unit) override;
    void LogShouldShow(std::string_view unit) override { Note("LogShouldShow {0}", unit); }

    void Place(std::string_view unit, std::string_view position) override;
    void Hide(std::string_view unit) override;
    void Destroy(std::string_view unit) override;
    void StartRefresh(std::string_view unit) override { Note("StartRefresh {0}", unit); }
    void StopRefresh(std::string_view unit) override { Note("StopRefresh {0}", unit); }

    // What the publisher may report at any time; called by tests
    void ChangeAttribution(const std::string& json);
    void UpdateRemoteConfig();

private:
    void ShowBanner();
    void Play(const std::string& unit);
    void PlayUnseen(const std::string& unit, const Answers<AdvertEnd>::Given& end);
    void Begin(const std::string& unit);
    void End(const std::string& unit);

    AdvertListener m_adverts;
    PublisherListener m_publisher;
    engine::Func<std::string> m_properties;
    engine::Action<> m_onRemoteConfig;
    std::set<std::string, std::less<>> m_ready; // kinds
    engine::Ref<engine::Object> m_banner;
    bool m_bannerIsOnTop = false;
};

} // namespace device

#pragma once

#include "device/desktop/stand_in.h"
#include "device/remote_config.h"

namespace device {

// The server is a file: RemoteConfig.json in the game's data folder, an object of texts.
class DesktopRemoteConfig : public StandIn<DesktopRemoteConfig, RemoteConfig>
{
public:
    using Values = engine::OrderedMap<std::string, std::string>;

    DesktopRemoteConfig();

    RemoteConfigStatus status = RemoteConfigStatus::Available;
    Answers<FetchAnswer> answers; // how the next fetches end
    Values served;                // what a successful fetch brings

    void Check(engine::Action<RemoteConfigStatus> done) override;
    void SetDefaults(Values values) override { m_defaults = std::move(values); }
    void Fetch(engine::Action<const FetchAnswer&> done) override;
    void Activate() override;
    std::string GetText(std::string_view key) const override;
    int64_t GetLong(std::string_view key) const override;

private:
    Values m_defaults, m_fetched, m_active;
};

} // namespace device

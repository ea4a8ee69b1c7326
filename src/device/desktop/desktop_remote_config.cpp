/*
 * Plays a remote configuration with three sets of values. Fetch copies `served` to the fetched
 * set, Activate makes that the active one and stores it for the next run, and GetText looks in the
 * active set before the defaults. Fetched values therefore stay invisible until Activate is
 * called.
 */
#include "device/desktop/desktop_remote_config.h"

#include "device/desktop/desktop.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace device {

using namespace engine;

static constexpr std::string_view activeKey = "Desktop.RemoteConfig";

static DesktopRemoteConfig::Values ReadValues(const std::string& json)
{
    DesktopRemoteConfig::Values values;
    // A missing file arrives here as an empty text, which is no JSON; it gives an empty set
    // without parsing.
    if (!json.empty()) Guarded("remote configuration", [&] { ReadJson(json, values); });
    return values;
}

std::unique_ptr<RemoteConfig> RemoteConfig::ForDesktop()
{
    return std::make_unique<DesktopRemoteConfig>();
}

DesktopRemoteConfig::DesktopRemoteConfig() : m_active(ReadValues(Preferences::GetText(activeKey)))
{
    // Unattended runs don't read the file, so `served` starts empty there.
    if (Desktop::IsAttended())
        served = ReadValues(Files::Read(Files::DataFolder() + "/RemoteConfig.json").value_or(""));
}

void DesktopRemoteConfig::Check(Action<RemoteConfigStatus> done)
{
    Note("Check");
    Later([this, done] { done(status); });
}

void DesktopRemoteConfig::Fetch(Action<const FetchAnswer&> done)
{
    Note("Fetch");
    auto agreed = answers.Take().value_or(Answers<FetchAnswer>::Given{{.time = WallClock::Utc()}, 0});
    auto answer = [this, done, answer = agreed.answer] {
        // `served` is read when the answer arrives, not when Fetch is called. A failed or
        // cancelled fetch keeps what an earlier one brought.
        if (answer.status == FetchStatus::Success && !answer.isCancelled) m_fetched = served;
        done(answer);
    };
    Later(answer, agreed.seconds);
}

void DesktopRemoteConfig::Activate()
{
    Note("Activate");
    // The set is replaced, not merged: a key that the fetched values lack falls back to its
    // default.
    m_active = m_fetched;
    Preferences::SetText(activeKey, WriteJson(m_active));
}

std::string DesktopRemoteConfig::GetText(std::string_view key) const
{
    return m_active.Get(key, m_defaults.Get(key));
}

int64_t DesktopRemoteConfig::GetLong(std::string_view key) const
{
    int64_t value = 0;
    ReadNumber(GetText(key), value);
    return value;
}

} // namespace device

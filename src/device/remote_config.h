#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "device/service.h"
#include "engine/core/date_time.h"
#include "engine/core/enum_names.h"
#include "engine/core/ordered_map.h"

namespace device {

enum class RemoteConfigStatus
{
    Available,
    Disabled,
    Missing,
    Outdated,
    UnavailableOther
};
ENUM_NAMES(RemoteConfigStatus, Available, Disabled, Missing, Outdated, UnavailableOther)

enum class FetchStatus
{
    Success,
    Failure,
    Pending
};

enum class FetchFailure
{
    None,
    Throttled,
    Error,
    Invalid
};

struct FetchAnswer
{
    bool isCancelled = false;
    FetchStatus status = FetchStatus::Success; // of the last fetch that ended
    FetchFailure failure = FetchFailure::None;
    engine::DateTime time, throttledUntil; // UTC
};

// Switches that the makers can turn without a new version of the game.
class RemoteConfig : public Service<RemoteConfig>
{
public:
    static std::unique_ptr<RemoteConfig> ForDesktop();

    virtual void Check(engine::Action<RemoteConfigStatus> done) = 0; // and makes it available, if it can
    virtual void SetDefaults(engine::OrderedMap<std::string, std::string> values) = 0;
    virtual void Fetch(engine::Action<const FetchAnswer&> done) = 0; // always from the server
    virtual void Activate() = 0;                                     // what was fetched holds from here on

    // The value that was activated in this run or an earlier one, or else the default. If there is neither, an empty
    // text or 0.
    virtual std::string GetText(std::string_view key) const = 0;
    virtual int64_t GetLong(std::string_view key) const = 0;
};

} // namespace device

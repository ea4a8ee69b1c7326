#pragma once

#include <string>

#include "device/service.h"
#include "engine/core/ordered_map.h"

namespace device {

struct PushMessage
{
    std::string from;
    engine::OrderedMap<std::string, std::string> data;
};

// Messages from the game's makers to this phone.
class Push : public Service<Push>
{
public:
    static std::unique_ptr<Push> ForDesktop();

    // The token is the phone's address. It is a secret: never for a log.
    virtual void Start(engine::Action<const std::string&> onToken, engine::Action<const PushMessage&> onMessage) = 0;
};

} // namespace device

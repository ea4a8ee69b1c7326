#pragma once

#include <memory>

#include "engine/core/action.h"
#include "engine/core/per_run.h"

namespace device {

// A service of the phone. On a desktop it is played by a stand-in, until `Use` replaces it for the rest of the run.
// Answers come in a later frame, never inside the call, and nothing raises.
template<class Self> class Service : public engine::Tracked
{
public:
    static Self& Current()
    {
        if (!*s_current) *s_current = Self::ForDesktop();
        return **s_current;
    }
    static void Use(std::unique_ptr<Self> service) { *s_current = std::move(service); }

private:
    static inline engine::PerRun<std::unique_ptr<Self>> s_current;
};

} // namespace device

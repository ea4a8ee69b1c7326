#pragma once

#include <string>

#include "device/service.h"

namespace device {

// What the player allows to be done with his data. Some regions want him to be asked.
class Consent : public Service<Consent>
{
public:
    static std::unique_ptr<Consent> ForDesktop();

    virtual void Start(engine::Action<> onAccepted) = 0; // asks him, unless he has answered or needn't
    virtual bool AreOptionsRequired() const = 0;
    virtual void ShowOptions(engine::Action<const std::string&> onDismissed) = 0; // with an error, or empty
};

} // namespace device

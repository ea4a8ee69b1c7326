#pragma once

#include "device/desktop/stand_in.h"
#include "device/push.h"

namespace device {

class DesktopPush : public StandIn<DesktopPush, Push>
{
public:
    void Start(engine::Action<const std::string&> onToken, engine::Action<const PushMessage&> onMessage) override;
    // Plays an arriving message; call Start first, which sets the listener.
    void Receive(PushMessage message);

private:
    engine::Action<const PushMessage&> m_onMessage;
};

} // namespace device

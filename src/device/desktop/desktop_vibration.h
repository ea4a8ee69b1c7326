#pragma once

#include "device/desktop/stand_in.h"
#include "device/vibration.h"

namespace device {

// A computer can't shake: it only notes what was asked for.
class DesktopVibration : public StandIn<DesktopVibration, Vibration>
{
public:
    void Vibrate(int64_t milliseconds, int strength) override { Note("Vibrate {0} {1}", milliseconds, strength); }
};

} // namespace device

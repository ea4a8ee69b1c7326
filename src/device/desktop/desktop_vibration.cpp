/*
 * Creates the desktop's vibration, which notes requests and shakes nothing.
 */
#include "device/desktop/desktop_vibration.h"

namespace device {

std::unique_ptr<Vibration> Vibration::ForDesktop()
{
    return std::make_unique<DesktopVibration>();
}

} // namespace device

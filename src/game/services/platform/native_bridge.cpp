/*
 * Forwards each call to the device layer and looks up the current vibration, phone or tracking
 * object every time, so no device state is held here.
 */
#include "game/services/platform/native_bridge.h"

#include "device/phone.h"
#include "device/tracking.h"
#include "device/vibration.h"

namespace NerioGame {

void NativeBridge::Vibrate(int64_t milliseconds, int amplitude)
{
    device::Vibration::Current().Vibrate(milliseconds, amplitude);
}

void NativeBridge::showNativeLoading()
{
    device::Phone::Current().ShowLoading();
}

void NativeBridge::dismissNativeLoading()
{
    device::Phone::Current().HideLoading();
}

void NativeBridge::showNativeToast(std::string_view text)
{
    device::Phone::Current().ShowToast(text);
}

int NativeBridge::GetAttAuthorizationStatus() const
{
    // The number is the platform's own enum value, so callers depend on how that enum is numbered.
    return static_cast<int>(device::Tracking::Current().Status());
}

void NativeBridge::RequestAttAuthorization()
{
    device::Tracking::Current().Request();
}

} // namespace NerioGame

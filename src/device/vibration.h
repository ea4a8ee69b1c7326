/*
 * Declares a call that vibrates the device, made through whichever implementation `Current()`
 * returns.
 */
#pragma once

#include <cstdint>

#include "device/service.h"

namespace device {

class Vibration : public Service<Vibration>
{
public:
    static std::unique_ptr<Vibration> ForDesktop();

    virtual void Vibrate(int64_t milliseconds, int strength) = 0; // 1 to 255
};

} // namespace device

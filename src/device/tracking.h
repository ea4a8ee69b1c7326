#pragma once

#include "device/service.h"

namespace device {

enum class TrackingStatus
{
    NotOnThisPlatform = -1,
    NotDetermined,
    Restricted,
    Denied,
    Authorized
};

// Whether the player may be tracked across applications. Some phones require that the game asks.
class Tracking : public Service<Tracking>
{
public:
    static std::unique_ptr<Tracking> ForDesktop();

    virtual TrackingStatus Status() const = 0;
    virtual void Request() = 0; // pauses the game while the player decides; read the status when it resumes
};

} // namespace device

#pragma once

#include "device/desktop/stand_in.h"
#include "device/tracking.h"

namespace device {

// Acts as a phone that doesn't have this question, unless `status` is `NotDetermined`.
class DesktopTracking : public StandIn<DesktopTracking, Tracking>
{
public:
    TrackingStatus status = TrackingStatus::NotOnThisPlatform;
    Answers<TrackingStatus> answers; // in the player's place

    TrackingStatus Status() const override { return status; }
    void Request() override;

private:
    void Decide(TrackingStatus decision);
};

} // namespace device

#pragma once

#include "device/desktop/stand_in.h"
#include "device/tracking.h"

namespace device {

// A phone without that question, unless `status` says that it hasn't been asked yet.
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

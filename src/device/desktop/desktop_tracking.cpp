/*
 * Plays the system's question about tracking: Request pauses the game and gets a decision from a
 * prepared answer or the player, and Decide stores it and lets the game go on.
 */
#include "device/desktop/desktop_tracking.h"

#include "device/desktop/screens.h"
#include "engine/core/frame.h"

namespace device {

using namespace engine;

std::unique_ptr<Tracking> Tracking::ForDesktop()
{
    return std::make_unique<DesktopTracking>();
}

void DesktopTracking::Request()
{
    Note("Request");
    // Once decided, a further Request neither pauses nor asks.
    if (status != TrackingStatus::NotDetermined) return;
    // The pause is scheduled ahead of the decision that lifts it; coming after it, it would leave
    // the game paused.
    Later([] { Frame::Pause(true); });
    if (auto agreed = answers.Take()) {
        Later([this, decision = agreed->answer] { Decide(decision); }, agreed->seconds);
        return;
    }
    auto end = [this](Question::Answer answer) {
        // Closing the question counts as a denial.
        Decide(answer == Question::Answer::Yes ? TrackingStatus::Authorized : TrackingStatus::Denied);
    };
    Question::Ask({.title = "93120", .text = "93121", .yes = "93122", .no = "93123"}, Bind(this, end));
}

void DesktopTracking::Decide(TrackingStatus decision)
{
    status = decision;
    Frame::Pause(false);
}

} // namespace device

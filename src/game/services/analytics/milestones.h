#pragma once

// What a player has reached is compared with the milestones that ship with the game; each counts once on a device.
namespace NerioGame::AnalyticsRecorder {

void OnUserLevelChange(int level);
void OnUserArpChanged(); // revenue
void OnUserAdIpuChange(int adCount);

} // namespace NerioGame::AnalyticsRecorder

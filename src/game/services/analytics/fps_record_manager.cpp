/*
 * Compares each frame with the average of the three before it and counts sudden slow ones.
 * `Update` runs the counters all the time; starting sets them to zero, and ending reports them.
 */
#include "game/services/analytics/fps_record_manager.h"

#include <numeric>

#include "engine/core/clock.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

void FPSRecordManager::StartRecord(FpsRecordType type)
{
    // The last frame times stay, so even the first frame of a record can be compared.
    recordTime = 0;
    jank = bigJank = 0;
    recordType = type;
}

void FPSRecordManager::EndRecord(FpsRecordType type, int id) const
{
    if (type != recordType) return;
    if (type == FpsRecordType::Match) AnalyticsRecorder::RecordLevelJank(jank, bigJank, recordTime, id);
    if (type == FpsRecordType::Story) AnalyticsRecorder::RecordStoryJank(jank, bigJank, recordTime, id);
}

// Counts jolts: slow frames among fast ones.
void FPSRecordManager::Update()
{
    constexpr size_t compared = 3;
    constexpr double slow = 0.084, verySlow = 0.125; // s
    double time = Clock::RealDelta();
    if (frameTimeQueue.size() == compared) {
        double average = std::accumulate(frameTimeQueue.begin(), frameTimeQueue.end(), 0.0) / compared;
        // After an average of 0.03 s, a frame of 0.07 s is too short to count, 0.09 s is a jank,
        // and 0.13 s only a big one.
        if (average > 0 && time > 2 * average) {
            if (time >= verySlow)
                ++bigJank;
            else if (time >= slow)
                ++jank;
        }
        frameTimeQueue.pop_front();
    }
    frameTimeQueue.push_back(time);
    recordTime += static_cast<float>(time);
}

} // namespace NerioGame

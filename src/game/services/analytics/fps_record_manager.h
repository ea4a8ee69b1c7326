#pragma once

#include <deque>

#include "game/framework/singleton.h"

namespace NerioGame {

enum class FpsRecordType
{
    None,
    Story,
    Match
};

// Counts the frames that players feel as a jolt, in a level or a part of the story.
class FPSRecordManager : public MonoSingleton<FPSRecordManager>
{
public:
    void StartRecord(FpsRecordType type);
    void EndRecord(FpsRecordType type, int id) const; // of the level or the part; only the kind that was started

    int jank = 0, bigJank = 0;

private:
    void Update() override;

    FpsRecordType recordType = FpsRecordType::None;
    float recordTime = 0; // s
    std::deque<double> frameTimeQueue;
};

} // namespace NerioGame

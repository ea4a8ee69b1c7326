#pragma once

#include <cstdint>

#include "engine/core/object.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRTasks;
class MixAndMatchSkinBaseManager;

// What sparkles when a task changes something on her or in her room, and where the spark flies up that brings the
// task's progress to its bar.
struct TaskEffects
{
    struct Spark
    {
        Ref<Object> from;   // nothing when she has no such place
        int kind = 0;       // `ParticlesManager::FlyKind`
        bool right = false; // it ends a little beside the middle
    };

    static void Play(const DRTasks& task, const MixAndMatchSkinBaseManager& her, bool isEnd);
    static Spark SparkOf(const DRTasks& task, const MixAndMatchSkinBaseManager& her);
};

} // namespace NerioGame

#pragma once

#include <cstdint>

namespace NerioGame {

// How far the player is through the tasks of the chapter.
struct MainPageTaskCheck
{
    // A part of the story that ended without a finish scene goes on in the next one: its tasks count there, as done.
    struct Count
    {
        int32_t total = 0;
        int32_t carried = 0; // of these, from the part before
    };
    static Count CountTasks();

    static float GetChapterTaskProgress();               // 0 to 1
    static float GetProgressAtStartOf(int32_t nextPart); // which follows the present one
    static bool HasFinishChapterOrNewStoryTask();        // the chapter is over, whatever is left of it
};

} // namespace NerioGame

#pragma once

#include <cstdint>

namespace NerioGame {

// What testers do with the tasks of a chapter and with the story: everything is done and worn, and costs nothing.
struct StoryTools
{
    static void DoTask();     // the first one
    static void DoGroup();    // all that are left of it
    static void DoChapter();  // all groups that are left
    static void EndChapter(); // as if all were done
    static void GoToChapter(int32_t part);
    static void ShowTask(int32_t id); // what it would open on the home page
};

} // namespace NerioGame

#pragma once

#include <deque>
#include <string>
#include <vector>

#include "../stories/story.h"

namespace content {

// The tasks that follow a part of the story, as they were written down; Tasks/guide.md describes the form.
struct TaskList
{
    struct Task
    {
        size_t offset = 0;
        int id = 0, price = 0;
        Words name = nullptr;
        std::string kind;                // of kinds.json: "comb", or "hair" where she chooses her hair
        std::vector<std::string> things; // skins: the choices, or what it takes off
        std::string speaker;             // empty: whoever is dressed
        std::vector<Words> says;
    };

    int number = 0;
    std::string title; // of the part
    std::string who, place;
    std::vector<std::string> wears; // until something was chosen
    bool hasFinishScene = false, isToBeContinued = false;
    std::vector<std::vector<Task>> groups; // the next one opens when all of one are done
    std::deque<Wording> words;             // in the order of the file
};

TaskList ReadTaskList(const Source& source);

} // namespace content

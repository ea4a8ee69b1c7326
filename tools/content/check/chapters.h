#pragma once

#include <vector>

#include "names.h"
#include "tables.h"

namespace content {

// The tasks of a part of the story, and whom they dress.
struct Chapter
{
    const Source* file;
    Json config;
    const Row* character;                         // null: there is none
    const FigureNames* figure;                    // the character's; null: there is none
    std::vector<std::vector<const Row*>> groups;  // of Tasks, without those that aren't there
    std::vector<std::vector<const Row*>> earlier; // of parts whose outfit still shows in this one

    bool HasFinishScene() const { return config.value("hasChapterFinishScene", false); }
};

std::vector<Chapter> FindChapters(const Tables& tables, const Names& names);

} // namespace content

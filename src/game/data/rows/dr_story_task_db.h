#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A chapter of the story.
struct DRStoryTaskDB : app::DataRow
{
    FIELDS(DRStoryTaskDB, DataRow, ChapterFilePath, StoryAssetsPath, LineID, LineSequence)

    bool HasStory() const { return StoryAssetsPath != "-1.0"; }

    std::string ChapterFilePath; // its tasks, below "DataTables/"
    std::string StoryAssetsPath; // "-1.0": none to play
    int32_t LineID = 0;
    int32_t LineSequence = 0; // its place on that line
};

} // namespace NerioGame

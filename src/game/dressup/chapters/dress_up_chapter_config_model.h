#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A task of a chapter.
struct DressUpRowModel
{
    FIELDS(DressUpRowModel, void, taskId, taskToast)

    int32_t taskId = 0;
    std::vector<std::string> taskToast;
};

// A group of tasks: the next one opens when all are done.
struct DressUpChapterSectionModel
{
    FIELDS(DressUpChapterSectionModel, void, num, list, sectionToast)

    int32_t num = 0;
    std::vector<DressUpRowModel> list;
    std::vector<std::string> sectionToast;
};

// What is to be done in a chapter, with whom, and how it ends. One file for each part of the story.
struct DressUpChapterConfigModel
{
    FIELDS(DressUpChapterConfigModel, void, sectionId, sections, taskTitleText, taskTitleLocalId, homePageBg,
           characterID, resetSkinsData, extraSkins, defaultSkin, inFaceSkin, hasChapterFinishScene, isToBeContinue,
           MakeUpUnderTakeType, DressUnderTakeType)

    using ChapterOfSlot = OrderedMap<std::string, int32_t>; // by slot type: the chapter whose outfit shows there

    int32_t sectionId = 0; // the chapter's number for analytics
    std::vector<DressUpChapterSectionModel> sections;
    std::string taskTitleText, taskTitleLocalId;
    std::string homePageBg;
    int32_t characterID = 0;
    bool resetSkinsData = false;      // she begins it with nothing on
    std::vector<int32_t> extraSkins;  // what lies on her until a task takes it off
    std::vector<int32_t> defaultSkin; // what she wears beneath all else
    int32_t inFaceSkin = 0;           // the mask of its mask task
    bool hasChapterFinishScene = false;
    bool isToBeContinue = false; // its tasks can't be done yet
    ChapterOfSlot MakeUpUnderTakeType, DressUnderTakeType;
};

} // namespace NerioGame

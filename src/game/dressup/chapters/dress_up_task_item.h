#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/ref.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRSkins;
struct DRTasks;

enum DressUpTaskType : int32_t
{
    TaskTypeNormal,        // a choice of skins
    TaskTypeFinishChapter, // ends the chapter
    TaskTypeOneTime,       // a change that simply happens
    TaskTypeDinner,
    TaskTypeNewStory,
    TaskTypeNailArt,
    TaskTypeRoomFinish,
    TaskTypePumpkin,
    TaskTypeSpecialTask,
    TaskTypeSpecialClickTask,
    TaskTypeHangFinish
};

// Kinds of special tasks
enum SpecialTaskSkinType : int32_t
{
    SpecialTaskSkinTypeDIYMask = 1,
    SpecialTaskSkinTypeMaskLiquid,
    SpecialTaskSkinTypeTakeOutMask,
    SpecialTaskSKinTypeStoneSpa
};

enum SpecialClickTaskType : int32_t
{
    SpecialClickTaskBag = 1
};

enum SpecialClickItemType : int32_t
{
    Glof = 1,
    Phone,
    FirstAid,
    SunscreenSpray,
    Handkerchief
};

// An entry of a list of tasks.
struct DressUpTaskItem
{
    enum : int32_t
    {
        TaskCell,
        AdCoinCell // an advert that brings coins; it has no task
    };

    std::vector<Ptr<DRSkins>> Skins; // what it puts on, or the choices
    Ptr<DRTasks> Task;
    std::vector<std::string> TaskToast;
    bool IsToBeContinue = false;
    int32_t CellType = TaskCell;
    int32_t AdCoinAmount = 0;
};

} // namespace NerioGame

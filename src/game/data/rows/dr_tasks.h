#pragma once

#include "app/data_table.h"
#include "engine/core/math.h"
#include "game/data/numbered_columns.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A makeover task. "-1.0" in a text and -1 in a text key mean none.
struct DRTasks : app::DataRow
{
    FIELDS(DRTasks, DataRow, SkinsArr, SceneType, Type, UnlockCost, UnlockCostExp, Name, NameLocalID, SpriteName,
           SpritePosition, TaskListSprite, TaskType, AnimationName, AnimationSkinPath, AnimationSkinPath2,
           AnimationSkinPath3, UnlockTaskDiamondSmall, UnlockTaskDiamondBig, UnlockTaskTitle, UnlockTaskContent,
           UnlockTaskSpriteName, TaskFeedBack0, TaskFeedBackLocalID0, TaskFeedBack1, TaskFeedBackLocalID1,
           TaskFeedBack2, TaskFeedBackLocalID2, TaskFeedBack3, TaskFeedBackLocalID3, FeedBackIcon, HideInHomeRightBar,
           TaskCameraPos, TaskSound, SpecialSpineId, DryMachinePrefabID, DryMachinePos, DryMachineSkinPath)
    NUMBERED_COLUMNS(AnimationSkinPath, 2, AnimationSkinPath2, AnimationSkinPath3)
    NUMBERED_COLUMNS(TaskFeedBack, 0, TaskFeedBack0, TaskFeedBack1, TaskFeedBack2, TaskFeedBack3)
    NUMBERED_COLUMNS(TaskFeedBackLocalID, 0, TaskFeedBackLocalID0, TaskFeedBackLocalID1, TaskFeedBackLocalID2,
                     TaskFeedBackLocalID3)

    std::vector<int32_t> SkinsArr; // what it puts on, or the choices of a special task
    int32_t SceneType = 0;         // `ChangeSectionType`
    int32_t Type = 0;              // its kind within section and task type
    int32_t UnlockCost = 0;        // coins
    int32_t UnlockCostExp = 0;
    std::string Name; // shown when it has no text key
    int32_t NameLocalID = 0;
    std::string SpriteName; // of the cell on the home page
    Vec3 SpritePosition{};  // of that cell; a negative x mirrors it
    std::string TaskListSprite;
    int32_t TaskType = 0; // `DressUpTaskType`
    std::string AnimationName;
    std::string AnimationSkinPath;
    std::string AnimationSkinPath2;
    std::string AnimationSkinPath3;
    int32_t UnlockTaskDiamondSmall = 0;
    int32_t UnlockTaskDiamondBig = 0;
    std::string UnlockTaskTitle;
    std::string UnlockTaskContent;
    std::string UnlockTaskSpriteName;
    std::string TaskFeedBack0;
    int32_t TaskFeedBackLocalID0 = 0;
    std::string TaskFeedBack1;
    int32_t TaskFeedBackLocalID1 = 0;
    std::string TaskFeedBack2;
    int32_t TaskFeedBackLocalID2 = 0;
    std::string TaskFeedBack3;
    int32_t TaskFeedBackLocalID3 = 0;
    std::string FeedBackIcon;
    bool HideInHomeRightBar = false; // once done it is not offered again
    Vec3 TaskCameraPos{};
    int32_t TaskSound = 0;
    int32_t SpecialSpineId = 0; // the figure of a special task
    int32_t DryMachinePrefabID = 0;
    Vec3 DryMachinePos{};
    std::string DryMachineSkinPath;
};

} // namespace NerioGame

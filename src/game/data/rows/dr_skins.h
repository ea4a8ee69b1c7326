#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// A piece of an outfit that a task can put on. "-1.0" in a text means none.
struct DRSkins : app::DataRow
{
    FIELDS(DRSkins, DataRow, ChapterID, SkinPath, SpriteName, SpriteName1, SpriteName2, SceneType, Type, IsMultiSkin,
           MultiSkins, SkinAnimationName, AnimationSkinPath, RelySkinPath, ConfirmSkinAfterAnimation, AssistId1,
           AssistId2, AssistId3, RemoveSkinPath)
    NUMBERED_COLUMNS(SpriteName, 1, SpriteName1, SpriteName2)
    NUMBERED_COLUMNS(AssistId, 1, AssistId1, AssistId2, AssistId3)

    int32_t ChapterID = 0;
    std::string SkinPath;
    std::string SpriteName;
    std::string SpriteName1;
    std::string SpriteName2;
    int32_t SceneType = 0;    // `ChangeSectionType`
    int32_t Type = 0;         // the slot within that section
    bool IsMultiSkin = false; // stands for the skins below
    std::vector<int32_t> MultiSkins;
    std::string SkinAnimationName;
    std::string AnimationSkinPath; // worn while the animation plays
    std::string RelySkinPath;      // must be worn for this one to be offered
    bool ConfirmSkinAfterAnimation = false;
    int32_t AssistId1 = 0;      // kind of dress; -1: for who has not chosen
    int32_t AssistId2 = 0;      // dye
    int32_t AssistId3 = 0;      // fabric
    std::string RemoveSkinPath; // taken off for this one: a skin, or kinds of them, "hat gloves"
};

} // namespace NerioGame

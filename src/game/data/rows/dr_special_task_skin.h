#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// A choice of a special task. "-1.0" in a text and -1 in a text key mean none.
struct DRSpecialTaskSkin : app::DataRow
{
    FIELDS(DRSpecialTaskSkin, DataRow, CharacterD, SkinPath, RelySkin1, RelySkin2, RelySkin3, RelySkin4, NeedHideSkin1,
           NeedHideSkin2, NeedHideSkin3, NeedHideSkin4, SpriteName, Title, TitleLocalID, SkinAnimationName,
           AnimationSkinPath, UndertakeSkin, DialogTitle, DialogTitleLocalId)
    NUMBERED_COLUMNS(RelySkin, 1, RelySkin1, RelySkin2, RelySkin3, RelySkin4)
    NUMBERED_COLUMNS(NeedHideSkin, 1, NeedHideSkin1, NeedHideSkin2, NeedHideSkin3, NeedHideSkin4)

    int32_t CharacterD = 0;
    std::string SkinPath;
    std::string RelySkin1; // all four must have been chosen before
    std::string RelySkin2;
    std::string RelySkin3;
    std::string RelySkin4;
    std::string NeedHideSkin1; // taken off while this one is chosen
    std::string NeedHideSkin2;
    std::string NeedHideSkin3;
    std::string NeedHideSkin4;
    std::string SpriteName;
    std::string Title;
    int32_t TitleLocalID = 0;
    std::string SkinAnimationName;
    std::string AnimationSkinPath;
    std::string UndertakeSkin; // worn afterwards
    std::string DialogTitle;
    int32_t DialogTitleLocalId = 0;
};

} // namespace NerioGame

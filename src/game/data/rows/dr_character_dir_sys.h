#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A chapter in the story directory.
struct DRCharacterDirSys : app::DataRow
{
    FIELDS(DRCharacterDirSys, DataRow, CharacterID, CharacterType, ChapterTitle, ChapterTitleLocalID, ChapterIcon,
           ChapterStage, CharacterSort, UnlockCharacterID)

    int32_t CharacterID = 0;
    int32_t CharacterType = 0; // its column
    std::string ChapterTitle;
    int32_t ChapterTitleLocalID = 0; // below 1: the title above is shown
    std::string ChapterIcon;
    int32_t ChapterStage = 0;
    int32_t CharacterSort = 0;     // orders the columns
    int32_t UnlockCharacterID = 0; // who joins the wardrobe after it; 0: nobody
};

} // namespace NerioGame

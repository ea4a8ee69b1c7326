#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacterDirSys;
struct DRCharacters;

// The chapters of the story by the character whom they are about: a type of character has a column of them. A chapter
// may have no entry; it then belongs to the entries around it on the player's story line.
class StoryDirectoryModel : public Singleton<StoryDirectoryModel>
{
public:
    using Entry = Ptr<DRCharacterDirSys>;
    static constexpr int32_t usualType = 1001;

    int ReplayChapterId = -1; // a chapter that is seen again

    const std::vector<int32_t>& GetCharacterTypes();
    void RebuildCharacterTypeList(); // the story line is another one

    static std::vector<Entry> GetAllCharacDirModel(int32_t characType, bool Ascending = true);
    static int GetStoryLineIndex(int32_t chapter);        // 0 also when it isn't on the line
    int32_t GetCharacterTypeOfChapter(int32_t chapterID); // that of the last entry up to it
    Entry GetDirRowForChapter(int32_t chapterID);         // the first entry from it on
    bool IsDirectoryChapter(int32_t chapterID);
    static bool IsCharacterTypeUnlocked(int32_t characterType); // the player has reached a chapter of it
    static Ptr<DRCharacters> GetAllCharacterModel(int32_t characterType);

private:
    std::vector<Entry> AllEntries(); // column by column

    std::optional<std::vector<int32_t>> CharacterTypeList;
};

struct CharacterNameLookup
{
    static std::string GetNameById(int32_t id); // the same in every language; empty for nobody
};

} // namespace NerioGame

/*
 * Sorts the story's chapters into columns by character type and finds the entry that a chapter
 * belongs to. The chapters come from the player's story line plus a fixed tail, and only those
 * with a row in the directory table become entries. `AllEntries` joins the columns, and the
 * searches compare its entries by their place on the story line. The order of the types is cached
 * while the columns are built at each call, so a changed line needs `RebuildCharacterTypeList`.
 */
#include "game/player/story_directory_model.h"

#include <algorithm>
#include <array>
#include <functional>

#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

constexpr std::array<int32_t, 5> afterTheLine = {100, 101, 102, 103, 104}; // chapters that everybody sees announced

std::vector<int32_t> ChapterOrder()
{
    // This is a copy, so the tail can be appended without changing the player's own line.
    auto order = ProxyManager::userProxy()->Model().StoryLineConfig;
    order.insert(order.end(), afterTheLine.begin(), afterTheLine.end());
    return order;
}

} // namespace

// The reference holds only until the next rebuild, which replaces the vector.
const std::vector<int32_t>& StoryDirectoryModel::GetCharacterTypes()
{
    if (!CharacterTypeList) RebuildCharacterTypeList();
    return *CharacterTypeList;
}

void StoryDirectoryModel::RebuildCharacterTypeList()
{
    auto order = ChapterOrder();
    auto rows = GameEntry::DataTable()->Get<DRCharacterDirSys>().Rows();
    std::erase_if(rows, [&](auto* row) { return std::ranges::find(order, row->Id) == order.end(); });
    // The first row of a type decides where its column stands: sorted rows of types 1002, 1001,
    // 1002 give 1002, 1001. Rows with equal `CharacterSort` keep their former order.
    std::ranges::stable_sort(rows, {}, &DRCharacterDirSys::CharacterSort);
    auto& types = CharacterTypeList.emplace();
    for (auto* row : rows) {
        if (std::ranges::find(types, row->CharacterType) == types.end()) types.push_back(row->CharacterType);
    }
}

std::vector<StoryDirectoryModel::Entry> StoryDirectoryModel::GetAllCharacDirModel(int32_t characType, bool Ascending)
{
    std::vector<Entry> column;
    auto rows = GameEntry::DataTable()->Get<DRCharacterDirSys>();
    auto order = ChapterOrder();
    for (auto chapter = order.begin(); chapter != order.end(); ++chapter) {
        auto row = rows.Find(*chapter);
        // Looks only at the places before this one: in 5, 100, 5 the second 5 is found at the
        // front and left out, so a tail chapter that is also on the line appears once.
        bool isRepeated = std::find(order.begin(), chapter, *chapter) != chapter;
        if (row && row->CharacterType == characType && !isRepeated) column.push_back(row);
    }
    if (!Ascending) std::ranges::reverse(column);
    return column;
}

std::vector<StoryDirectoryModel::Entry> StoryDirectoryModel::AllEntries()
{
    std::vector<Entry> entries;
    for (int32_t type : GetCharacterTypes()) std::ranges::copy(GetAllCharacDirModel(type), std::back_inserter(entries));
    return entries;
}

int StoryDirectoryModel::GetStoryLineIndex(int32_t chapter)
{
    return std::max(0, StoryLineManager::GetStoryLineIndex(chapter));
}

// The story's first chapter is of the usual type even if it is an entry, and so are those that follow up to the next
// entry.
int32_t StoryDirectoryModel::GetCharacterTypeOfChapter(int32_t chapterID)
{
    int32_t type = usualType;
    int latest = 0, place = StoryLineManager::GetStoryLineIndex(chapterID);
    for (auto& entry : AllEntries()) {
        int index = StoryLineManager::GetStoryLineIndex(entry->Id);
        // Entries come column by column, not in story order, so the highest place up to the
        // chapter has to be searched for. With entries at 3 and 7, a chapter at 5 gets the type of
        // the one at 3. For a chapter that isn't on the line `place` is -1, every entry is skipped
        // and the usual type remains.
        if (index <= latest || index > place) continue;
        type = entry->CharacterType;
        latest = index;
    }
    return type;
}

StoryDirectoryModel::Entry StoryDirectoryModel::GetDirRowForChapter(int32_t chapterID)
{
    Entry next;
    int place = StoryLineManager::GetStoryLineIndex(chapterID), earliest = 0;
    for (auto& entry : AllEntries()) {
        int index = StoryLineManager::GetStoryLineIndex(entry->Id);
        // Keeps the lowest place that isn't before the chapter: with entries at 9, 4 and 2, a
        // chapter at 3 takes 9 first and then 4. `earliest` counts only once `next` is set.
        if (index < place || (next && index >= earliest)) continue;
        next = entry;
        earliest = index;
    }
    return next;
}

bool StoryDirectoryModel::IsDirectoryChapter(int32_t chapterID)
{
    auto part = StoryLineManager::GetStoryPart(chapterID);
    // The opening part of the first line is no directory chapter, even if it has an entry.
    if (!part || (part->LineID <= 1 && part->LineSequence <= 1)) return false;
    return std::ranges::any_of(AllEntries(), [=](auto& entry) { return entry->Id == chapterID; });
}

bool StoryDirectoryModel::IsCharacterTypeUnlocked(int32_t characterType)
{
    auto& reached = ProxyManager::userProxy()->Model().StroyLineHistroy;
    return std::ranges::any_of(GetAllCharacDirModel(characterType),
                               [&](auto& entry) { return std::ranges::find(reached, entry->Id) != reached.end(); });
}

// The first table row of the type names the character, whether or not its chapter is on the
// player's line.
Ptr<DRCharacters> StoryDirectoryModel::GetAllCharacterModel(int32_t characterType)
{
    auto entry = GameEntry::DataTable()->Get<DRCharacterDirSys>().First(
        [=](auto& row) { return row.CharacterType == characterType; });
    return entry ? GameEntry::DataTable()->Get<DRCharacters>().Find(entry->CharacterID) : nullptr;
}

std::string CharacterNameLookup::GetNameById(int32_t id)
{
    auto character = GameEntry::DataTable()->Get<DRCharacters>().Find(id);
    return character ? character->CharacDirSysName : "";
}

} // namespace NerioGame

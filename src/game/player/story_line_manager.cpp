/*
 * Keeps the player's place in the story: the order of parts, the current one and its neighbours.
 * The line, the chapter and the history lie in the player's record and are changed through
 * `UserProxy`; the rows and the text held here are derived from them. The start, each advance and
 * a login all move the player through `SetCurrentStoryPart`. The line has to be filled before that
 * call, because the next part is looked up on it.
 */
#include "game/player/story_line_manager.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/data/rows/dr_story_line.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

const UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

// "1-2-3"; what is no number is left out.
std::vector<int32_t> ReadStoryLine(std::string_view storyLine)
{
    std::vector<int32_t> ids;
    for (auto piece : Split(storyLine, '-')) {
        int32_t id = 0;
        if (ReadNumber(piece, id))
            ids.push_back(id);
        else
            Log::Error("The story line \"{0}\" has a part \"{1}\".", storyLine, piece);
    }
    return ids;
}

} // namespace

StoryLineManager::StoryLineManager()
{
    CreateLineConfig();
    InitCurrentStoryPart();
    // Set last, so that the call of `SetCurrentStoryPart` during construction appends nothing to
    // the command log.
    IsInitialised = true;
}

void StoryLineManager::Rebuild()
{
    HistoryText.clear();
    ShowTaskArrow = false;
    StoryLines.clear();
    UpcomingStoryParts.clear();
    // Both must be emptied here: `SetCurrentStoryPart` may not run at all, and it sets the
    // previous part only when the history has two entries.
    CurrentStoryPart = PreviousStoryPart = nullptr;
    CreateLineConfig();
    InitCurrentStoryPart();
}

void StoryLineManager::CreateLineConfig()
{
    for (DRStoryLine* row : GameEntry::DataTable()->Get<DRStoryLine>().Rows()) StoryLines.push_back(row);
    if (StoryLines.empty()) return;
    if (Player().StoryLineConfig.empty()) {
        ProxyManager::userProxy()->SetStoryLineId(StoryLines[0]->Id);
        AppendStoryLineConfig(0, StoryLines[0]->StoryLine);
    } else if (auto line = FindPlayersLine()) {
        // Continues from the last part that the player has. With 1-2-3 kept and a row "1-2-3-4-5",
        // reading starts at 3 and brings in 4 and 5. If the row lacks that last part, nothing is
        // added.
        AppendStoryLineConfig(Player().StoryLineConfig.back(), line->StoryLine);
    }
}

void StoryLineManager::InitCurrentStoryPart()
{
    int32_t id = Player().ChapterID;
    // A chapter that isn't on the line has the index -1, so its next part is the first one. An
    // empty line gives -1, and then no part becomes current.
    if (id < 1) id = GetNextStoryPartId(id);
    if (id >= 1) SetCurrentStoryPart(id);
}

Ptr<DRStoryLine> StoryLineManager::FindPlayersLine() const
{
    auto found = std::ranges::find(StoryLines, Player().StoryLineID, [](auto& row) { return row->Id; });
    return found == StoryLines.end() ? nullptr : *found;
}

// Adds the parts from `startId` on, or all if it is 0, to the player's story line. Those that are on it already aren't
// added again.
void StoryLineManager::AppendStoryLineConfig(int32_t startId, std::string_view storyLine)
{
    auto ids = ReadStoryLine(storyLine);
    auto from = startId == 0 ? ids.begin() : std::ranges::find(ids, startId);
    for (; from != ids.end(); ++from) ProxyManager::userProxy()->AddStoryLineConfig(*from);
}

// --- Where parts stand

Ptr<DRStoryTaskDB> StoryLineManager::GetStoryPart(int32_t storyPartId)
{
    return GameEntry::DataTable()->Get<DRStoryTaskDB>().Find(storyPartId);
}

int StoryLineManager::GetStoryLineIndex(int32_t storyPartId)
{
    auto& line = Player().StoryLineConfig;
    auto found = std::ranges::find(line, storyPartId);
    return found == line.end() ? -1 : static_cast<int>(found - line.begin());
}

std::vector<int32_t> StoryLineManager::GetStoryLineUpTo(int32_t storyPartId)
{
    auto& line = Player().StoryLineConfig;
    // Index plus 1 is the length: index 2 gives three parts, and -1 gives none.
    return {line.begin(), line.begin() + (GetStoryLineIndex(storyPartId) + 1)};
}

int32_t StoryLineManager::GetNextStoryPartId(int32_t storyPartId) const
{
    auto& line = Player().StoryLineConfig;
    // The 1 is added before the cast, so -1 becomes 0 and not a huge unsigned number.
    size_t next = static_cast<size_t>(GetStoryLineIndex(storyPartId) + 1);
    return next < line.size() ? line[next] : -1;
}

int32_t StoryLineManager::GetPreviousStoryPartId(int32_t storyPartId) const
{
    int index = GetStoryLineIndex(storyPartId);
    return index > 0 ? Player().StoryLineConfig[static_cast<size_t>(index) - 1] : -1;
}

bool StoryLineManager::StandsAt(size_t position, StoryPartRow part) const
{
    auto& line = Player().StoryLineConfig;
    if (!part) part = CurrentStoryPart;
    return part && position < line.size() && part->Id == line[position];
}

bool StoryLineManager::IsLastStoryPart(StoryPartRow part) const
{
    // On an empty line the subtraction wraps to the largest `size_t`; `StandsAt` then finds the
    // position out of range and answers false.
    return StandsAt(Player().StoryLineConfig.size() - 1, part);
}

std::string StoryLineManager::BuildStoryIdText() const
{
    constexpr int lastLine = 4;
    std::string text;
    for (int32_t id : Player().StoryLineConfig) {
        auto part = GetStoryPart(id);
        // Parts without a row and those of lines after the fourth are left out of the text.
        if (part && part->LineID <= lastLine) text += std::to_string(id) + "_";
    }
    return text;
}

// --- The player moves on

void StoryLineManager::SetCurrentStoryPart(int32_t storyPartId)
{
    if (IsInitialised) {
        // Logged before the record changes, so the history size doesn't count the step being made.
        CommandLog::AppendCommand(Format("storyid :{0}", GetPreviousStoryPartId(storyPartId)));
        CommandLog::AppendCommand(Format("storyid seq :{0}", Player().StroyLineHistroy.size()));
    }
    CurrentStoryPart = GetStoryPart(storyPartId);
    UpcomingStoryParts.clear();
    if (auto next = GetStoryPart(GetNextStoryPartId(storyPartId))) UpcomingStoryParts.push_back(next);

    auto user = ProxyManager::userProxy();
    user->SetChapterID(storyPartId);
    user->AddStoryLineHistory(storyPartId);
    auto& history = Player().StroyLineHistroy;
    // Read after the new part is recorded: in a history of 1, 2, 3 the previous part is 2. With
    // fewer than two entries the old value stays.
    if (history.size() >= 2) PreviousStoryPart = GetStoryPart(history[history.size() - 2]);
    RebuildHistoryText();
}

void StoryLineManager::AdvanceToNextStoryPart()
{
    int32_t next = GetNextStoryPartId(Player().ChapterID);
    // At the end of the line the next id is -1 and the player stays where they are.
    if (next > 0) SetCurrentStoryPart(next);
}

void StoryLineManager::ReplaceStoryLineHistory(std::vector<int32_t> storyPartIds)
{
    ProxyManager::userProxy()->ReplaceStoryLineHistory(std::move(storyPartIds));
    Instance().RebuildHistoryText();
}

void StoryLineManager::UpateStoryLineAfterLogin(int32_t chapterId, int32_t)
{
    auto user = ProxyManager::userProxy();
    user->ClearStoryLineConfig();
    // The player's line may come from a newer version of the game.
    if (!FindPlayersLine() && !StoryLines.empty()) user->SetStoryLineId(StoryLines[0]->Id);
    if (auto line = FindPlayersLine()) AppendStoryLineConfig(0, line->StoryLine);
    user->ReplaceStoryLineHistory(GetStoryLineUpTo(chapterId));
    SetCurrentStoryPart(Player().ChapterID);
    StoryDirectoryModel::Instance().RebuildCharacterTypeList();
}

void StoryLineManager::RebuildHistoryText()
{
    HistoryText.clear();
    for (int32_t id : Player().StroyLineHistroy)
        HistoryText.append(HistoryText.empty() ? "" : "-").append(std::to_string(id));
}

Routine StoryLineManager::LogStoryConfig()
{
    std::string text = "[LogStoryConfig]";
    // The loop waits a frame for each id, and the player's line may change meanwhile; the copy
    // keeps the iteration valid.
    auto line = Player().StoryLineConfig;
    for (int32_t id : line) {
        co_await EndOfFrame();
        text += std::to_string(id) + "--";
    }
    Log::Info(text);
}

} // namespace NerioGame

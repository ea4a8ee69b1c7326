#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/routine.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRStoryLine;
struct DRStoryTaskDB;

// In which order the player meets the story's parts. A row of the story-line table lists them; the player keeps a copy,
// which grows when an update makes the row longer. Everything that is kept lies in the player's record.
class StoryLineManager : public LazySingleton<StoryLineManager>
{
public:
    using StoryPartRow = Ptr<DRStoryTaskDB>;

    static StoryPartRow GetStoryPart(int32_t storyPartId);
    static int GetStoryLineIndex(int32_t storyPartId);                 // -1 when it isn't on the line
    static std::vector<int32_t> GetStoryLineUpTo(int32_t storyPartId); // with it; empty when it isn't on the line
    static void ReplaceStoryLineHistory(std::vector<int32_t> storyPartIds);

    // -1 when there is none. For a part that isn't on the line the next one is the first.
    int32_t GetNextStoryPartId(int32_t storyPartId) const;
    int32_t GetPreviousStoryPartId(int32_t storyPartId) const;
    // Without a row they ask about the current part.
    bool IsFirstStoryPart(StoryPartRow part = nullptr) const { return StandsAt(0, part); }
    bool IsSecondStoryPart(StoryPartRow part = nullptr) const { return StandsAt(1, part); }
    bool IsFifthStoryPart(StoryPartRow part = nullptr) const { return StandsAt(4, part); }
    bool IsLastStoryPart(StoryPartRow part = nullptr) const;
    std::string BuildStoryIdText() const; // "1_2_3_"

    void SetCurrentStoryPart(int32_t storyPartId);
    void AdvanceToNextStoryPart();
    void UpateStoryLineAfterLogin(int32_t chapterId, int32_t storyLineId); // the player's own line id decides
    void Rebuild();                                                        // the player is a new one
    void OnPreloadLeave() {}                                               // from here on it exists
    Routine LogStoryConfig();

    std::string HistoryText; // "1-2-3"
    bool IsInitialised = false;
    bool ShowTaskArrow = false; // the main page points at its task button
    std::vector<Ptr<DRStoryLine>> StoryLines;
    std::vector<StoryPartRow> UpcomingStoryParts; // worth loading ahead
    StoryPartRow CurrentStoryPart, PreviousStoryPart;

private:
    friend class LazySingleton<StoryLineManager>;
    StoryLineManager();

    void CreateLineConfig();
    void InitCurrentStoryPart();
    Ptr<DRStoryLine> FindPlayersLine() const;
    static void AppendStoryLineConfig(int32_t startId, std::string_view storyLine);
    void RebuildHistoryText();
    bool StandsAt(size_t position, StoryPartRow part) const;
};

} // namespace NerioGame

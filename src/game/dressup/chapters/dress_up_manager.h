#pragma once

#include <array>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/assets.h"
#include "game/dressup/chapters/dress_up_chapter_config_model.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/player/outfit_types.h"

namespace NerioGame {

// The tasks of the player's chapter: which are open, what they cost, and what comes when all are done. How far the
// player is stands in their record alone; these lists follow from it.
class DressUpManager : public Singleton<DressUpManager>
{
public:
    // Slots whose skins count as parts of a wardrobe
    static constexpr std::array wardrobeMakeUpTypes = {MakeUpTypeHair,     MakeUpTypeNecklace, MakeUpTypeEarrings,
                                                       MakeUpTypePupil,    MakeUpTypeHairBand, MakeUpTypeEyeShadow,
                                                       MakeUpTypeLipsticks};
    static constexpr std::array wardrobeDressUpTypes = {
        DressUpTypeShirt,    DressUpTypeTrousers, DressUpTypeShoes,   DressUpTypeDress,  DressUpTypeBag,
        DressUpTypeBracelet, DressUpTypeCoat,     DressUpTypeGlass,   DressUpTypeSocks,  DressUpTypeTie,
        DressUpTypeScarf,    DressUpTypeHat,      DressUpTypeGoggles, DressUpTypeGloves, DressUpTypeAddMask};

    void Init(); // once a run, after the story line

    // Reads the player's chapter again. After a part of the story it is a new one; after the last part it stays, and
    // all its tasks count as done.
    void SwitchChapterOrTaskGroup(bool isChangeChapter, bool isReachAllEnd);
    // If all tasks of the group are done, goes on to the next group or, once, to the chapter's end. True when the
    // chapter is over. The arguments say whether this may start the finish scene and the story.
    bool CheckNeedSwitchTaskList(bool autoShowChangeFinishScene, bool autoEnterStory);
    // This version has no tasks for the player's chapter. The previous chapter stays on the stage, progress is 0, and a
    // dialog says that more will come.
    bool IsComingSoon() const { return isComingSoon; }

    // Pays for a task and notes it as done. False when it isn't on the list any more, as after a double tap: then the
    // caller must stop. The caller has checked the coins.
    bool RemoveTask(const DressUpTaskItem& task);
    int32_t GetRealUnlockCost(int32_t Id, int32_t cost, int32_t costExp);      // the price that was shown first stays
    std::vector<DressUpTaskItem> GetUnlockedTaskList(int32_t sceneType) const; // done ones, which can be chosen again
    static std::vector<Ptr<DRSkins>> SkinsOf(const DRTasks& task);
    int32_t GetTaskOrderById(int32_t id) const; // in the chapter, from 1; 0 = none of it

    bool IsStoryLine1() const;
    void PreloadNextStory();
    static int32_t GetWardrobeTypeBySkinType(int32_t part); // the slot for a part of the wardrobe

    std::vector<DressUpTaskItem> CurrentTaskList;                                 // what is left of the present group
    std::optional<DressUpChapterConfigModel> CurrentConfigModel, LastConfigModel; // of this part and of the one before
    // The chapter whose clothes are worn in talks. Until the story of the player's chapter has been told, that is the
    // one before.
    const std::optional<DressUpChapterConfigModel>& ChapterInTalks() const;
    std::vector<std::string> tasksFinishToast;

    static std::optional<DressUpChapterConfigModel> ReadChapter(Ptr<BytesAsset> tasks); // logs what is wrong with it
    static std::optional<DressUpChapterConfigModel> LoadReplayChapterConfig(); // if the player sees a chapter again

private:
    void OrderTasks();
    bool HasTasksOfAnotherChapter() const;
    void BeginChapter();
    void FillTaskList();
    void EndChapter(bool autoShowChangeFinishScene, bool autoEnterStory);
    void GoTo(const std::string& scene);
    void OnUserLoginStatusChanged();

    std::unordered_map<int32_t, int32_t> tasksOrder;
    int32_t currentPart = 0; // of the story, to which the present tasks belong
    bool isComingSoon = false;
    bool hasEnded = false; // the end of the chapter has begun: the story line has moved on
};

} // namespace NerioGame

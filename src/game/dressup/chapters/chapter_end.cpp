/*
 * Decides what follows when the open tasks run out: the next group of tasks, the finish scene or
 * the story. CheckNeedSwitchTaskList moves through the groups and hands over to EndChapter after
 * the last one; EndChapter records the character and gives GoTo to the transition, which calls it
 * to change the scene. hasEnded is the latch between them: once set, a chapter isn't ended again
 * until SwitchChapterOrTaskGroup clears it.
 */
#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/data/asset_load_helper.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/procedure_change_scene.h"
#include "game/scenes/scene_transition.h"

// How a chapter goes on: with its next group of tasks, or into the story.
namespace NerioGame {

using SceneKey = Constant::Config;

bool DressUpManager::CheckNeedSwitchTaskList(bool autoShowChangeFinishScene, bool autoEnterStory)
{
    // Asked again after the end, it answers true without running EndChapter, which would otherwise
    // advance the story line a second time.
    if (hasEnded) return true;
    if (isComingSoon || !CurrentConfigModel || !CurrentTaskList.empty()) return false;

    auto user = ProxyManager::userProxy();
    auto& sections = CurrentConfigModel->sections;
    size_t group = static_cast<size_t>(user->Model().TaskListGroupID);
    if (group < sections.size()) tasksFinishToast = sections[group].sectionToast;
    // Groups count from 0 and each call moves on by one at most. With 3 groups and group 1 done, 2
    // < 3 opens group 2; with group 2 done, 3 < 3 fails and the chapter ends.
    if (group + 1 < sections.size()) {
        // Has to be set before FillTaskList, which reads the group number from the player's
        // record.
        user->SetTaskListGroupID(static_cast<int32_t>(group) + 1);
        FillTaskList();
        tasksFinishToast = sections[group + 1].sectionToast;
        EventManager::Instance().NotifyEvent(Constant::Event::CurrentTaskGroupFinishNotify);
        return false;
    }
    if (user->Model().IsReachAllStroyEnd) return false;
    EndChapter(autoShowChangeFinishScene, autoEnterStory);
    // Still false if the chapter has a finish scene that wasn't started, because the caller
    // forbade it or the character has her own finish animation.
    return hasEnded;
}

void DressUpManager::EndChapter(bool autoShowChangeFinishScene, bool autoEnterStory)
{
    auto user = ProxyManager::userProxy();
    auto go = Bind(this, &DressUpManager::GoTo);
    const UserModel& player = user->Model();
    // Files her under the chapter that is ending, so it comes before the story line advances.
    // `player` refers to the live record: the transition below passes the ID as it stands after
    // the advance.
    user->AddCharacterInChapter(player.ChapterID, *player.CurrentCharacter);
    if (!CurrentConfigModel->hasChapterFinishScene) {
        hasEnded = true;
        StoryLineManager::Instance().AdvanceToNextStoryPart();
        user->SetSceneStatus(UserModel::Story); // if the game is closed now, it begins with the story next time
        if (!autoEnterStory) return;
        SceneTransition::Instance().PerformTransition(std::string(SceneKey::StoryScene), 0, go, player.ChapterID);
        PreloadNextStory();
    } else if (autoShowChangeFinishScene) {
        PreloadNextStory();
        auto row = user->GetCurrentDRCharacter();
        if (row && row->HasOwnFinishAnimation != 0) return;
        hasEnded = true;
        SceneTransition::Instance().PerformBlackTransition(std::string(SceneKey::ChapterFinishScene), 0, go);
    }
}

// If another change of scene is under way, this one waits for its end.
void DressUpManager::GoTo(const std::string& scene)
{
    // Tries again every 0.1 s until the change of scene is over. The name is captured by value,
    // since the caller's string may be gone by then.
    constexpr float soon = 0.1f;
    if (GameEntry::Procedure()->Is<ProcedureChangeScene>())
        DelayedCall(this, soon, Bind(this, [this, scene] { GoTo(scene); }));
    else
        ProcedureBase::Current()->SwitchScene(scene, true, false, false, SceneKey::DressUpScene, -1);
}

void DressUpManager::PreloadNextStory()
{
    for (auto& part : StoryLineManager::Instance().UpcomingStoryParts) {
        if (part && part->HasStory())
            AssetLoadHelper::Instance().LoadAssetAsync<BytesAsset>(AssetUtility::GetAsset(part->StoryAssetsPath));
    }
}

// The player's record was replaced by the server's.
void DressUpManager::OnUserLoginStatusChanged()
{
    auto user = ProxyManager::userProxy();
    if (!user->IsLoginUser()) return;
    if (user->Model().status == UserModel::Story) {
        SceneTransition::Instance().PerformBlackTransition(std::string(SceneKey::StoryScene), 0,
                                                           Bind(this, &DressUpManager::GoTo));
        return;
    }
    // Not a change of chapter, so the progress in the record stands, unless none of its finished
    // tasks belongs to this chapter.
    SwitchChapterOrTaskGroup(false, false);
    GoTo(std::string(SceneKey::DressUpScene));
}

bool DressUpManager::IsStoryLine1() const
{
    // The numbers don't form one range: 20006 is in the list, 30006 isn't.
    static constexpr int32_t parts[] = {30001, 30002, 30003, 30004, 30005, 20006, 20007, 20008, 30009, 30010, 30011};
    return std::ranges::find(parts, ProxyManager::userProxy()->Model().ChapterID) != std::end(parts);
}

} // namespace NerioGame

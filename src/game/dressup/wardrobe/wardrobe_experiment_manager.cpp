/*
 * Decides whether the wardrobe is open to the player and which characters the story has earned so
 * far. The chapter in the user's model leads through the story line to a list of chapters,
 * CharactersOf turns that into characters, and CheckHave hands them to WardrobeManager. Most steps
 * do nothing when the task list variant is 0. Steps meant to run once are guarded by flags, in the
 * preferences or in the model of WardrobeOneProxy.
 */
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"

#include <algorithm>
#include <string_view>

#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

namespace {

int32_t CurrentChapter()
{
    return ProxyManager::userProxy()->Model().ChapterID;
}

std::vector<int32_t> PassedChapters()
{
    auto chapters = StoryLineManager::GetStoryLineUpTo(CurrentChapter());
    // Drops the last entry so that the chapter being played doesn't count as passed. The check is
    // needed because pop_back on an empty vector is undefined.
    if (!chapters.empty()) chapters.pop_back();
    return chapters;
}

bool HasWardrobe()
{
    return AbExperimentManager::Instance().GetTaskListVariant() != 0;
}

// The characters that come with these chapters, according to the story directory.
std::vector<int32_t> CharactersOf(const std::vector<int32_t>& chapters)
{
    std::vector<int32_t> characters;
    for (DRCharacterDirSys* row : GameEntry::DataTable()->Get<DRCharacterDirSys>().Rows()) {
        // An UnlockCharacterID of 0 or less brings nobody. The result follows the order of the
        // table, not of the chapters.
        if (row->UnlockCharacterID > 0 && Contains(chapters, row->Id)) characters.push_back(row->UnlockCharacterID);
    }
    return characters;
}

} // namespace

bool WardrobeExperimentManager::IsWardrobeUnlocked() const
{
    constexpr int fromPart = 5; // of the story line, from 0
    // Both have to hold: at least the sixth part of the story line, as the index starts at 0, and
    // level 29 or later.
    return StoryLineManager::GetStoryLineIndex(CurrentChapter()) >= fromPart &&
           MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= WardrobeUnlockLevel;
}

// --- New players

void WardrobeExperimentManager::CheckIsNewPlayer()
{
    constexpr std::string_view isDecided = "HavsCheckedNewPlayer", isCleared = "ClearOldUserNotInExp1Data";
    // Set before the early return, so the check counts as made for players without a wardrobe too.
    IsNewPlayerChecked = true;
    if (!HasWardrobe()) return;
    if (Preferences::GetInt(isDecided) != 1) {
        // Written before the decision, so later calls don't decide anew once the player has gained
        // characters.
        Preferences::SetInt(isDecided, 1);
        DecideNewPlayer();
    }
    bool isInGroup = AbExperimentManager::Instance().GetWardrobeExperimentGroup() == ExperimentGroup::Exp_1;
    // Without the group, the open wardrobe or a missing clear flag there is nothing to do. The
    // flag is set only after the clearing, so until then each call tests again.
    if (!isInGroup || !IsWardrobeUnlocked() || Preferences::GetInt(isCleared) > 0) return;
    // If the passed chapters have brought a character, the unlocked ones are kept.
    if (!CharactersOf(PassedChapters()).empty()) return;
    ProxyManager::WardrobeProxy()->ClearUnlockChara();
    Preferences::SetInt(isCleared, 1);
}

void WardrobeExperimentManager::DecideNewPlayer()
{
    // Includes the current chapter. A chapter below 1 makes the player new without asking the
    // story line.
    bool hasCharacters =
        CurrentChapter() >= 1 && !CharactersOf(StoryLineManager::GetStoryLineUpTo(CurrentChapter())).empty();
    ProxyManager::WardrobeOneProxy()->SetNewPlayer(!hasCharacters);
    Log::Info(hasCharacters ? "ttt 设置为老玩家" : "ttt 设置为新玩家");
}

// --- Characters

void WardrobeExperimentManager::CheckHave(const std::vector<int32_t>& chapters)
{
    // May be called again for the same chapters, as UnlockCharacters ignores those already in its
    // list.
    for (int32_t character : CharactersOf(chapters)) WardrobeManager::Instance().UnlockCharacters(character);
}

void WardrobeExperimentManager::UnlockCharactersOfPassedChapters()
{
    // Leaves out the character of the current chapter, while the next method includes her.
    if (HasWardrobe()) CheckHave(PassedChapters());
}

void WardrobeExperimentManager::UnlockCharactersThroughCurrentChapter()
{
    if (HasWardrobe()) CheckHave(StoryLineManager::GetStoryLineUpTo(CurrentChapter()));
}

bool WardrobeExperimentManager::TryShowWardrobeTrial()
{
    constexpr int32_t welcomeMoney = 500;
    auto guide = ProxyManager::WardrobeOneProxy();
    bool isNews =
        guide->Model().GuideStatus == 0 && !guide->Model().IsGuideFinish && guide->Model().IsFirstShowWardrobeTrail;
    // Nothing is opened or paid unless all conditions hold.
    if (!HasWardrobe() || !IsWardrobeUnlocked() || !isNews) return false;
    UIExtension::OpenUIForm(UIFormType::WardrobeTrailer);
    ProxyManager::userProxy()->AddMoney(welcomeMoney, true);
    // Makes the next call return false, so the dialog and the money come only once.
    guide->SetIsFirstShowWardrobeTrail(false);
    return true;
}

} // namespace NerioGame

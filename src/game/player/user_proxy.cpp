/*
 * Prepares the player's record when the proxy is built and changes its chapter, task, story and
 * guide fields. The constructor brings an older record up to date and then makes the current
 * character and its dictionary entry one shared object. Methods elsewhere in the class use the
 * current character without a null check, so they depend on that step. The operations work on
 * `Model()` in memory and then save the whole record, sometimes through another method that they
 * call last. The day count is the exception: it lives in the preferences, outside the record.
 */
#include "game/player/user_proxy.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/lock_task_diamond_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/event_sinks.h"
#include "game/services/analytics/fb_remote_config_manager.h"

namespace NerioGame {

using Event = Constant::Event;

namespace {

constexpr std::string_view firstDayKey = "user_active_day_date";

// The emptiness test has to come before `back()`, which is undefined on an empty list. The answer
// is 0 both without a proxy and without any entry.
const Answer lastChapterOfPlayer(FBRemoteConfigManager::lastChapterOfPlayer, [] {
    auto player = ProxyManager::userProxy();
    return player && !player->Model().StoryLineConfig.empty() ? player->Model().StoryLineConfig.back() : 0;
});

const Answer currentLevel(ReportedPlayer::currentLevel,
                          [] { return MatchGame::Common::PuzzleMatchManager::CurrentLevel(); });
const Answer chapter(ReportedPlayer::chapter, [] {
    auto player = ProxyManager::userProxy();
    return player ? player->Model().ChapterID : 0;
});
// -1 means that there is no proxy yet, which keeps it apart from 0, a player who has entered no
// part.
const Answer partsEntered(ReportedPlayer::partsEntered, [] {
    auto player = ProxyManager::userProxy();
    return player ? static_cast<int>(player->Model().StroyLineHistroy.size()) : -1;
});

UserModel NewPlayer()
{
    UserModel model;
    model.CoinCount = 100;
    model.LiveCount = 5;
    model.status = UserModel::Story;
    return model;
}

// Reads the digits of the status that belong to this guide.
int32_t GuideStep(int32_t guideStatus, int32_t currrentDimen, int32_t nextDimen)
{
    // With a status of 1234 and the dimensions 10 and 100, 1234 % 100 leaves 34, and taking off 34
    // % 10 gives 30. The step keeps its place value, so callers compare with 30 and not with 3.
    // Neither dimension may be 0, as both are divisors.
    int32_t digits = guideStatus % nextDimen;
    return digits - digits % currrentDimen;
}

} // namespace

UserProxy::UserProxy(std::string_view proxyName) : ProxyOf(proxyName, NewPlayer())
{
    // The upgrade goes first because it may add character 1 to the dictionary, and `JoinOutfits`
    // can link the current character only to an entry that is already there. When the record isn't
    // new, these repairs stay in memory until a later operation saves.
    UpgradeUserData();
    JoinOutfits();
    if (IsNew()) Save();
}

// Early versions knew one character, whose outfit stood in the record itself.
void UserProxy::UpgradeUserData()
{
    UserModel& model = Model();
    // Any entry means that the record already has the newer form, and going on could overwrite
    // character 1.
    if (!model.CharactersDic.IsEmpty()) return;

    // Each row pairs a field of the record with the slot of a character that takes its value, so
    // one loop can copy them all.
    constexpr std::pair<UserModel::Text UserModel::*, CharacterModel::Slot CharacterModel::*> slots[] = {
        {&UserModel::hairSkinPath, &CharacterModel::hairSkinPath},
        {&UserModel::blushSkinPath, &CharacterModel::blushSkinPath},
        {&UserModel::lipstickSkinPath, &CharacterModel::lipstickSkinPath},
        {&UserModel::eyebrowSkinPath, &CharacterModel::eyebrowSkinPath},
        {&UserModel::eyeShadowSkinPath, &CharacterModel::eyeShadowSkinPath},
        {&UserModel::clothSkinPath, &CharacterModel::clothSkinPath},
        {&UserModel::pantsSkinPath, &CharacterModel::pantsSkinPath},
        {&UserModel::shoesSkinPath, &CharacterModel::shoesSkinPath},
        {&UserModel::bagSkin, &CharacterModel::bagSkin},
        {&UserModel::dressSkin, &CharacterModel::dressSkin},
        {&UserModel::earringSkin, &CharacterModel::earringSkin},
        {&UserModel::necklaceSkin, &CharacterModel::necklaceSkin},
        {&UserModel::braceletSkin, &CharacterModel::braceletSkin},
        {&UserModel::faceSkin, &CharacterModel::faceSkin},
    };
    auto isSet = [&](auto& slot) { return !(model.*slot.first).value_or("").empty(); };
    if (std::ranges::all_of(slots, isSet)) return;

    auto outfit = std::make_shared<CharacterModel>();
    outfit->characID = 1;
    for (auto [from, to] : slots) (*outfit).*to = model.*from;
    outfit->hasShaveLegHair = model.hasShaveLegHair;
    model.CharactersDic["1"] = outfit;
}

// A stored record holds the current outfit twice. This makes both places share one.
void UserProxy::JoinOutfits()
{
    UserModel& model = Model();
    // An entry stored without an outfit gets a blank one whose id comes from its key: "7" becomes
    // a character with `characID` 7. Without the id, later comparisons with `characID` would miss
    // it.
    for (auto& [id, outfit] : model.CharactersDic) {
        if (outfit) continue;
        outfit = std::make_shared<CharacterModel>();
        ReadNumber(id, outfit->characID);
    }
    if (!model.CurrentCharacter) model.CurrentCharacter = std::make_shared<CharacterModel>();
    // The dictionary's outfit wins over the separate copy. From here on a change made through
    // either place shows in both. If there is no entry, the current outfit stands alone until
    // `GetCharacter` adds it.
    auto* entry = model.CharactersDic.Find(std::to_string(model.CurrentCharacter->characID));
    if (entry) model.CurrentCharacter = *entry;
}

void UserProxy::SetChapterID(int32_t chapterId)
{
    Model().ChapterID = chapterId;
    Save();
}

void UserProxy::SetTaskListGroupID(int32_t groupId)
{
    Model().TaskListGroupID = groupId;
    Save();
}

void UserProxy::ResetGroupID()
{
    SetTaskListGroupID(0);
}

// Clears the finished tasks, the task group and the current character's two special skin lists.
// Other characters keep theirs, and the shown task costs and the locked task items stay as well.
void UserProxy::ResetChapterData()
{
    UserModel& model = Model();
    model.FinishTaskIDs.clear();
    model.TaskListGroupID = 0;
    model.CurrentCharacter->cacheSpecialClickSpineSkinList.clear();
    model.CurrentCharacter->cacheSpecialSpineSkinList.clear();
    Save();
}

void UserProxy::AddFinishTask(int32_t taskId)
{
    AddOnce(Model().FinishTaskIDs, taskId);
    // This call also does the saving, even if the task had no shown cost. Without it the finished
    // task would stay unsaved.
    RemoveShownTask(std::to_string(taskId));
}

void UserProxy::AddShownTask(std::string_view taskId, int32_t cost)
{
    auto& costs = Model().ShownTaskCost;
    // Assigning through the index would replace a cost that is already there. A task first shown
    // at 3 and then at 5 stays at 3, though the record is saved again.
    if (!costs.Contains(taskId)) costs[std::string(taskId)] = cost;
    Save();
}

void UserProxy::RemoveShownTask(std::string_view taskId)
{
    Model().ShownTaskCost.Remove(taskId);
    Save();
}

void UserProxy::AddIAPLockID(int32_t taskId)
{
    // A task that is already listed ends here, so its diamond count isn't cached a second time.
    // The list and that cache have to change together.
    if (!AddOnce(Model().IAPLockTaskItemIDList, taskId)) return;
    ProxyManager::LockTaskDiamondProxy()->CacheUnlockDiamondCount(taskId);
    Save();
}

void UserProxy::RemoveIAPLockID(int32_t taskId)
{
    // The counterpart of `AddIAPLockID`: the cached count is cleared only if the task was really
    // on the list.
    if (!RemoveFrom(Model().IAPLockTaskItemIDList, taskId)) return;
    ProxyManager::LockTaskDiamondProxy()->ClearCacheUnlockDiamondCount(taskId);
    Save();
}

void UserProxy::SetSceneStatus(int32_t status)
{
    Model().status = status;
    Save();
}

void UserProxy::SetAddStepCount()
{
    ++Model().AddStepCount;
    Save();
}

// Stores the date of the first call and counts calendar days from it. The stored date has no time
// of day, so the number changes at local midnight: with the 1st stored, the 3rd at 10:00 is two
// whole days later and gives 3.
int32_t UserProxy::GetActiveDay()
{
    DateTime today = WallClock::Local().Date();
    std::string stored = Preferences::GetText(firstDayKey);
    // The date was written as JSON, so its quotes have to go before it can be read as an ISO date.
    auto firstDay = DateTime::ReadIso(Replace(stored, "\"", ""));
    if (firstDay) return (WallClock::Local() - *firstDay).Days() + 1;

    // Missing text is normal on the first call and passes silently. Text that can't be read is
    // logged, and the count starts again at 1.
    if (!stored.empty()) Log::Error("the first day can't be read, it is today from now on: {0}", stored);
    Preferences::SetText(firstDayKey, WriteJson(today));
    return 1;
}

void UserProxy::SetStoryLineId(int32_t storyLineId)
{
    Model().StoryLineID = storyLineId;
    Save();
}

void UserProxy::AddStoryLineHistory(int32_t storyPartId)
{
    // Saves only when the part is new to the history, so entering a part again costs no write.
    if (AddOnce(Model().StroyLineHistroy, storyPartId)) Save();
}

void UserProxy::ReplaceStoryLineHistory(std::vector<int32_t> storyPartIds)
{
    // The list is taken as it comes, without the check for duplicates that `AddStoryLineHistory`
    // makes.
    Model().StroyLineHistroy = std::move(storyPartIds);
    Save();
}

void UserProxy::AddStoryLineConfig(int32_t storyLineId)
{
    AddOnce(Model().StoryLineConfig, storyLineId);
    Save();
}

void UserProxy::ClearStoryLineConfig()
{
    Model().StoryLineConfig.clear();
    Save();
}

void UserProxy::SetIsReachAllStroyEnd(bool reached)
{
    Model().IsReachAllStroyEnd = reached;
    Save();
    // The event goes out after the change, so a listener that reads the record finds the new
    // value.
    EventManager::Instance().NotifyEvent(Event::AllStoryReachEnd);
}

bool UserProxy::CheckNewUserGuideStatus(int32_t status, int32_t currrentDimen, int32_t nextDimen) const
{
    return GuideStep(Model().newUserGuideStatus, currrentDimen, nextDimen) == status;
}

bool UserProxy::CheckNewUserGuideStatusAtLeast(int32_t status, int32_t currrentDimen, int32_t nextDimen) const
{
    // Only this guide's digits are compared, so progress in a guide with a higher dimension
    // doesn't count here.
    return GuideStep(Model().newUserGuideStatus, currrentDimen, nextDimen) >= status;
}

void UserProxy::CompleteNewUserGuide(int32_t status, int32_t currrentDimen, int32_t nextDimen)
{
    // Moves on only if the guide stands exactly at `status`. With 1234, step 30 and the dimensions
    // 10 and 100, the status becomes 1244; a second call finds 40 and changes nothing. From step
    // 90 the addition would carry into the next guide's digits, so a guide must end before that.
    if (CheckNewUserGuideStatus(status, currrentDimen, nextDimen)) Model().newUserGuideStatus += currrentDimen;
    Save();
}

void UserProxy::SetNewUserGuideStatus(int32_t status)
{
    Model().newUserGuideStatus = status;
    Save();
}

} // namespace NerioGame

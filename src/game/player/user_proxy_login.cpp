/*
 * Signs the player in and out and takes over progress that the server sends. `SaveLoginData`
 * checks that progress first and refuses all of it on any fault, before the record is touched.
 * Otherwise it sets a mark in `FailRecordStore`, copies the progress, saves, removes the mark and
 * sends the events. A delayed check reports a failure if the mark is still there. Outfits from the
 * server are joined again at the end, so that the current character stays shared with the
 * dictionary.
 */
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/player/fail_record_store.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_login_response.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

using Event = Constant::Event;
using MatchGame::Common::PuzzleMatchManager;

namespace {

constexpr std::string_view restoring = "login_load";

// What is wrong with a progress that the server has sent; empty if nothing is.
std::string Fault(const LoginUserInfo& info)
{
    const std::pair<std::string_view, int32_t> counts[] = {
        {"coin", info.coin}, {"diamond", info.diamond}, {"newUserGuideStatus", info.newUserGuideStatus}};
    // The first fault found is the one returned, so the log names one problem even if there are
    // several.
    for (auto [name, count] : counts) {
        if (count < 0) return Format("{0} is {1}", name, count);
    }
    bool isKnown = info.status == UserModel::DressUp || info.status == UserModel::Story;
    if (!isKnown) return Format("status is {0}", info.status);
    bool hasChapter = static_cast<bool>(GameEntry::DataTable()->Get<DRStoryTaskDB>().Find(info.ChapterID));
    // The chapter may come with a newer version of the game.
    return hasChapter ? "" : Format("there is no chapter {0} here", info.ChapterID);
}

void ReportUnfinishedRestore()
{
    // After a completed restore the mark is already gone and nothing happens. If it is still
    // there, the restore didn't reach its end and is recorded with the same result as a refused
    // one.
    if (!FailRecordStore::Contains(restoring)) return;
    AnalyticsRecorder::RecordLoginLoadResult("1");
    FailRecordStore::Remove(restoring);
}

} // namespace

bool UserProxy::IsLoginUser() const
{
    // The user id alone decides; the login type isn't looked at.
    return !Model().loginUserID.value_or("").empty();
}

void UserProxy::SaveUserId(std::string_view userId, std::string_view loginType)
{
    Model().loginUserID = userId;
    Model().loginType = loginType;
    Save();
}

void UserProxy::ClearLoginData()
{
    // Only the id and the login type change. Progress, balances and characters stay on the phone.
    SaveUserId("", "");
}

void UserProxy::SaveLoginData(const UserLoginResponse& answer)
{
    // An answer without progress is no fault: the player is signed in and keeps what is there.
    std::string fault = answer.user_info ? Fault(*answer.user_info) : "";
    if (!fault.empty()) { // the player isn't signed in either, or this phone would soon overwrite the server's copy
        Log::Error("the server's progress is refused and the player's kept: {0}", fault);
        return AnalyticsRecorder::RecordLoginLoadResult("1");
    }
    if (answer.user_info) {
        // The mark has to be set before the takeover starts, or a restore that breaks off would
        // leave no trace for the delayed check.
        FailRecordStore::Add(restoring, "");
        CoroutineHelper::DoActionDelay(3, &ReportUnfinishedRestore);
    }

    Model().loginUserID = answer.user_id;
    Model().loginType = answer.login_type;
    if (answer.user_info) TakeOver(*answer.user_info);
    Save();

    // "2" stands for progress taken over and "3" for a sign-in without any. The "1" used above
    // stands for a refused or unfinished restore.
    AnalyticsRecorder::RecordLoginLoadResult(answer.user_info ? "2" : "3");
    // If the mark stayed, the delayed check would record a failure on top of this result.
    FailRecordStore::Remove(restoring);
    EventManager::Instance().NotifyEvent(Event::UserDataCoinChangeNotify);
    EventManager::Instance().NotifyEvent(Event::UserDataDiamondChangeNotify);
}

// Takes over the server's progress. Everything else stays: other currencies, lives, and characters that it doesn't
// list.
void UserProxy::TakeOver(const LoginUserInfo& info)
{
    UserModel& model = Model();
    model.DiamondCount = info.diamond;
    model.CoinCount = info.coin;
    model.ChapterID = info.ChapterID;
    // A story line of 0 counts as not sent, and the player's own stays.
    if (info.StoryLineID != 0) model.StoryLineID = info.StoryLineID;
    model.TaskListGroupID = info.TaskListGroupID;
    // A missing list keeps the player's finished tasks, while an empty one clears them.
    if (info.FinishTaskIDs) model.FinishTaskIDs = *info.FinishTaskIDs;
    model.newUserGuideStatus = info.newUserGuideStatus;
    model.status = info.status;
    model.IsReachAllStroyEnd = info.IsReachAllStroyEnd;
    PuzzleMatchManager::SetCurrentLevel(info.ThreeMatchLevel);

    for (const CharactersDicItem& item : info.CharactersDic.value_or(std::vector<CharactersDicItem>())) {
        auto outfit = item.ToOutfit();
        model.CharactersDic[std::to_string(item.id)] = outfit;
        // Both places get the same object. If the server's current character isn't in its list,
        // the player's current one stays.
        if (item.id == info.CurrentCharacterID) model.CurrentCharacter = outfit;
    }
    // The loop may have replaced the entry of a character that stays current. `CurrentCharacter`
    // would then still hold the old outfit, and this points it to the new one.
    JoinOutfits();

    // This saves the record, so it comes last, when the rest is complete.
    StoryLineManager::Instance().UpateStoryLineAfterLogin(info.ChapterID, info.StoryLineID);
}

} // namespace NerioGame

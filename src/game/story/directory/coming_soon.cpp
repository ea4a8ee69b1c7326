/*
 * Decides whether the player has run out of story, and fills the dialog that says so. Show takes
 * its texts from Record, which chooses between an available update and a plain announcement.
 */
#include "game/story/directory/coming_soon.h"

#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

bool ComingSoon::IsNext()
{
    auto& chapters = DressUpManager::Instance();
    bool isAtEnd = ProxyManager::userProxy()->Model().IsReachAllStroyEnd;
    // Reaching the end is not enough by itself: tasks still in the list have to be done first.
    return chapters.IsComingSoon() || (isAtEnd && chapters.CurrentTaskList.empty());
}

// Says either that a newer version has more of the story, or that there is no more yet.
TaskDialogRecord ComingSoon::Record()
{
    auto text = [](std::string_view key) { return GameEntry::Localization()->Get(key); };
    TaskDialogRecord record;
    if (FBRemoteConfigManager::Instance().NewChapterHasUpadated()) {
        record.TitleText = text("10249");
        record.ContentText = text("10252");
        record.ButtonText = text("10251");
    } else {
        record.TitleText = text("10253");
        record.ContentText = text("10255");
        // The button text stays empty in this case, which hides the button and also tells Show
        // which case it has.
        record.UseFirstPicture = true;
    }
    return record;
}

void ComingSoon::Show()
{
    TaskDialogRecord record = Record();
    // Only the plain announcement is recorded as coming soon, not the hint at an update.
    if (record.ButtonText.empty()) AnalyticsRecorder::RecordChapterComingSoon();
    UIExtension::OpenUIForm(UIFormType::ToBeContinueDialog, record);
}

} // namespace NerioGame

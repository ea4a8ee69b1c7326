/*
 * Records that the dialog was shown, then switches on one mark for each unlock condition already
 * met, as read once at opening.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_unlock_tips_dialog.h"

#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/wardrobe_events.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeUnlockTipsDialog);

void WardrobeUnlockTipsDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    constexpr int lastPartWithout = 4, unlockTips = 1;
    AnalyticsRecorder::RecordWardrobeShow(unlockTips);
    int part = StoryLineManager::GetStoryLineIndex(ProxyManager::userProxy()->Model().ChapterID);
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    // The story index has to be past 4, so 4 itself leaves the mark off and 5 turns it on.
    state1->SetActive(part > lastPartWithout);
    // Here the limit itself counts: reaching exactly the unlock level is enough.
    state2->SetActive(level >= WardrobeExperimentManager::WardrobeUnlockLevel);
}

} // namespace NerioGame

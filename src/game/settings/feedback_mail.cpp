/*
 * Opens a mail to the feedback address, with the level, chapter, app version and phone model
 * already in the body.
 */
#include "game/settings/feedback_mail.h"

#include "device/mail.h"
#include "device/phone.h"
#include "engine/core/format.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;

void FeedbackMail::Write()
{
    // Without a player the chapter is given as 0, so a mail can be written even then.
    auto player = ProxyManager::userProxy(); // none while the game still loads
    auto& phone = device::Phone::Current();
    std::string body =
        Format("[Game: Zentory; Level:{0}; Chapter:{1}; Version:{2}; Device:{3};]", PuzzleMatchManager::CurrentLevel(),
               player ? player->Model().ChapterID : 0, phone.AppVersion(), phone.Model());
    device::Mail::Current().Write(Constant::Config::FeedBack_Email(), "Zentory User Feedback", body);
}

} // namespace NerioGame

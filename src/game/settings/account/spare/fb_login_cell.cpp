/*
 * Shows a sign-in cell only while the player isn't logged in, and hands a press to the login
 * engine. It refreshes itself once on creation, because the event it listens to tells only of
 * later changes.
 */
#include "game/settings/account/spare/fb_login_cell.h"

#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/settings/account/user_login_engine.h"

namespace NerioGame {

REGISTER_TYPE(FbLoginCell);

static constexpr int fromCell = 2;

void FbLoginCell::Created()
{
    listening.To(Constant::Event::UserLoginStatusChanged, Bind(this, &FbLoginCell::Refresh));
    Refresh();
}

void FbLoginCell::Refresh()
{
    bool isOffered = !ProxyManager::userProxy()->IsLoginUser();
    Owner().SetActive(isOffered);
    // Reported at each refresh that leaves the cell visible, not just the first.
    if (isOffered) AnalyticsRecorder::RecordSettingAction("facebook", fromCell);
}

void FbLoginCell::OnLogin()
{
    UserLoginEngine::Instance().Login(UserLoginEngine::LoginEngineTypeFaceBook, fromCell, {});
}

} // namespace NerioGame

/*
 * Starts the preload when the launch page is initialized, then checks its two flags at each update
 * and reports back once both are set.
 */
#include "game/boot/splash_launch_page.h"

#include "game/boot/procedure_preload.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(SplashLaunchPage);

void SplashLaunchPage::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    m_PreLoadState = userData.As<Ref<ProcedurePreload>>();
    m_PreLoadState->BeginGame();
}

void SplashLaunchPage::OnUpdate(float seconds, float realSeconds)
{
    UGuiForm::OnUpdate(seconds, realSeconds);
    if (m_PreLoadState && m_PreLoadState->HasRoleload && m_PreLoadState->HasStoryload) {
        m_PreLoadState->LaunchFinish();
        // Dropping the reference keeps `LaunchFinish` from being called again at the next update.
        m_PreLoadState = nullptr;
    }
}

} // namespace NerioGame

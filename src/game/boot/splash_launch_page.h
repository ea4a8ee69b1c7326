#pragma once

#include "game/ui/ugui_form.h"

namespace NerioGame {

class ProcedurePreload;

// The first page: it stands while everything is loaded.
class SplashLaunchPage : public UGuiForm
{
    FIELDS(SplashLaunchPage, UGuiForm)
protected:
    void OnInit(const engine::Any& userData) override;
    void OnUpdate(float seconds, float realSeconds) override;

private:
    engine::Ref<ProcedurePreload> m_PreLoadState;
};

} // namespace NerioGame

#pragma once

#include "game/scenes/procedure_base.h"

namespace NerioGame {

// The first state: applies what the player has set, and has the content made ready.
class ProcedureLaunch : public ProcedureBase
{
public:
    bool UseNativeDialog() const override { return true; }
    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;

    // Apply the stored settings. For a new player they store the defaults first.
    static void InitLanguageSettings();
    static void InitSoundSettings();
    static void InitCurrentVariant();

private:
    void InitResources();
    void OnInitResourcesComplete() { m_InitResourcesComplete = true; }

    bool m_InitResourcesComplete = false;
    bool m_NeedCheckResourceUpdate = false; // the server may have newer content
};

} // namespace NerioGame

/*
 * Declares the state for two places that share one procedure, with hooks for entering and leaving
 * and a flag that others can read.
 */
#pragma once

#include "app/events.h"
#include "game/scenes/procedure_base.h"

namespace NerioGame {

// The forward declaration is enough for the Ref below; code that uses the character needs the full
// header.
class MixAndMatchSkinBaseManager;

// At home and in the dressing room.
class ProcedureDressUpScene : public ProcedureBase
{
public:
    bool IsAutoShowTaskDialog() const { return isAutoShowTaskDialog; }

    void OnEnter(app::Procedures& owner) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;

private:
    void ShowCharacter();
    void OnFormOpened(const app::EventArgs& args);

    bool isHomePage = false;
    bool isAutoShowTaskDialog = false;
    engine::Ref<MixAndMatchSkinBaseManager> character;
};

} // namespace NerioGame

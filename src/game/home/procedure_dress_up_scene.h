/*
 * Declares a game procedure with enter and leave hooks, a handler for opened forms and three flags
 * that all start out false; outside code can read the auto-show flag, but only the class itself
 * sets it.
 */
#pragma once

#include "app/forms.h"
#include "game/framework/prelude.h"
#include "game/scenes/procedure_base.h"

namespace NerioGame {

// At home and in the dressing room.
class ProcedureDressUpScene : public ProcedureBase
{
public:
    std::string_view SceneKey() const override { return Constant::Config::DressUpScene; }
    bool IsAutoShowTaskDialog() const { return isAutoShowTaskDialog; }

    void OnEnter(app::Procedures& owner) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;

private:
    void OnFormOpened(const app::FormOpened& event);
    void ShowTasksOnce();
    void FreePicturesSoon();

    bool isHomePage = false;
    bool isAutoShowTaskDialog = false;
    bool showsTasksNow = false; // once an entry
};

} // namespace NerioGame

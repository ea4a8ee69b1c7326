#pragma once

#include "game/dressup/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The home page, over the room in which the character stands.
class MainPageUI : public UGuiForm
{
    FIELDS(MainPageUI, UGuiForm, top)
    ACTIONS(OpenSettings)
public:
    Ref<MixAndMatchSkinBaseManager> CurrentMixSkinManager;

    int TabBarSelectIndex = 0; // there is one tab yet
    void CloseSkinView() {}    // and nothing to try on

    void OpenSettings();
    void ShowTaskDialog();

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> top; // what hangs from the upper edge
};

} // namespace NerioGame

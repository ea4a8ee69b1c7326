#pragma once

#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"
#include "game/home/click_match_button.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The home page, over the room in which the character stands.
class MainPageUI : public UGuiForm
{
    FIELDS(MainPageUI, UGuiForm, top, ThreeMatchBtn)
    ACTIONS(OpenSettings, ClickThreeMatchBtn)
public:
    Ref<MixAndMatchSkinBaseManager> CurrentMixSkinManager;

    int TabBarSelectIndex = 0; // there is one tab yet
    void CloseSkinView() {}    // and nothing to try on

    void OpenSettings();
    void ClickThreeMatchBtn(); // on to the next level
    void ShowTaskDialog();

protected:
    void OnOpen(const Any& userData) override;

private:
    void RefreshPlayButton();

    Ref<Object> top; // what hangs from the upper edge
    Ref<ClickMatchButton> ThreeMatchBtn;
};

} // namespace NerioGame

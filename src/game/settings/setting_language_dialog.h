#pragma once

#include <vector>

#include "app/localization.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A button for each language. The chosen one's texts are loaded first; then the game begins anew at home.
class SettingLanguageDialog : public Component
{
    FIELDS(SettingLanguageDialog, Component, parent, ButtonItem, selectSp, normalSp, panel, selectStyle, normalStyle)
protected:
    void Started() override;
    void Destroyed() override { listening.End(); }

private:
    void MakeButton(int index);
    void Select(int index, bool apply);
    void SetLocalLanguage(int index);
    void ApplyLanguage();
    void OnCovered();
    void BeginAnew();
    void OnDictionaryLoaded(const app::EventArgs& args);
    void OnDictionaryFailed(const app::EventArgs& args);
    bool IsOwn(const app::EventArgs& args) const;

    Ref<Object> parent, panel;
    Ref<Button> ButtonItem; // the one that is copied
    Ptr<Sprite> selectSp, normalSp;
    std::string selectStyle, normalStyle; // of the labels
    std::vector<Ref<Button>> languageButtons;
    app::Language LanguageTemp = app::Language::English; // on its way
    Listening listening;
    bool isCovered = false, isApplied = false; // the way home begins once both are true
};

} // namespace NerioGame

#pragma once

#include <vector>

#include "app/localization.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace NerioGame {

// A button for each language. The chosen one's texts are loaded first; then the game begins anew at home.
class SettingLanguageDialog : public engine::Component
{
    FIELDS(SettingLanguageDialog, Component, parent, ButtonItem, selectSp, normalSp, panel, selectStyle, normalStyle)
protected:
    void Started() override;
    void Destroyed() override;

private:
    void MakeButton(int index);
    void Select(int index, bool apply);
    void SetLocalLanguage(int index);
    engine::Routine ApplyLater();
    void ApplyLanguage();
    void OnCovered();
    void BeginAnew();
    void OnDictionaryLoaded(const app::EventArgs& args);
    void OnDictionaryFailed(const app::EventArgs& args);
    bool IsOwn(const app::EventArgs& args) const;

    engine::Ref<engine::Object> parent, panel;
    engine::Ref<engine::Button> ButtonItem; // the one that is copied
    engine::Ptr<engine::Sprite> selectSp, normalSp;
    std::string selectStyle, normalStyle; // of the labels
    std::vector<engine::Ref<engine::Button>> languageButtons;
    app::Language LanguageTemp = app::Language::English; // on its way
    bool isListening = false;
    bool isCovered = false, isApplied = false; // the way home begins once both are true
};

} // namespace NerioGame

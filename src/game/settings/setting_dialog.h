#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/ui/pause_game_base_dialog.h"

namespace NerioGame {

// Sound, music, language, and the ways to the maker. The part about accounts is there but never shown.
class SettingDialog : public PauseGameBaseDialog
{
    FIELDS(SettingDialog, PauseGameBaseDialog, soundToggle, musicToggle, fbLoginButton, appleLoginButton, logOutButton,
           userIdArea, userIdText, versionText, settingPanel, lanuagePanel, imgBgSoundToggle, imgBgMusicToggle,
           umpOptionBtn, btnBgSprites)
    ACTIONS(OpenPrivacyPolicy, OpenTerms, ClickFeedBack, OpenLanuagePanel, CloseLanuagePanel, FadeOut, Login, LogOut,
            ShowPrivacyOptions, OnClickVersionText, OnMutiClickVeriosnText)
public:
    void OpenPrivacyPolicy();
    void OpenTerms();
    void ClickFeedBack(); // a mail that tells how far the player is
    void OpenLanuagePanel();
    void CloseLanuagePanel();
    void FadeOut();
    void Login(int provider);
    void LogOut();
    void ShowPrivacyOptions();
    void OnClickVersionText();
    void OnMutiClickVeriosnText(); // the hidden way to the test mode

protected:
    void OnInit(const engine::Any& userData) override;
    void OnOpen(const engine::Any& userData) override;
    void OnClose(bool isShutdown, const engine::Any& userData) override;

private:
    void InitSwitch(engine::Toggle& toggle, engine::Ref<engine::Image> background, std::string_view group);
    void RefreshAccount();
    void ShowLanguages(bool shown);

    engine::Ref<engine::Toggle> soundToggle, musicToggle; // on = muted
    engine::Ref<engine::Image> imgBgSoundToggle, imgBgMusicToggle;
    std::vector<engine::Ptr<engine::Sprite>> btnBgSprites; // muted, heard
    engine::Ref<engine::Object> fbLoginButton, appleLoginButton, logOutButton, userIdArea, umpOptionBtn;
    engine::Ref<engine::Text> userIdText, versionText;
    engine::Ref<engine::Object> settingPanel, lanuagePanel;
    int quickTaps = 0;
    double lastTap = 0; // s; real time
};

} // namespace NerioGame

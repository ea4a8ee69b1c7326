#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/framework/prelude.h"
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
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void InitSwitch(Toggle& toggle, Ref<Image> background, std::string_view group);
    void RefreshAccount();
    void TurnPage(bool toLanguages);
    void ShowLanguages(bool shown);

    Ref<Toggle> soundToggle, musicToggle; // on = muted
    Ref<Image> imgBgSoundToggle, imgBgMusicToggle;
    std::vector<Ptr<Sprite>> btnBgSprites; // muted, heard
    Ref<Object> fbLoginButton, appleLoginButton, logOutButton, userIdArea, umpOptionBtn;
    Ref<Text> userIdText, versionText;
    Ref<Object> settingPanel, lanuagePanel;
    int quickTaps = 0;
    double lastTap = 0; // s; real time
};

} // namespace NerioGame

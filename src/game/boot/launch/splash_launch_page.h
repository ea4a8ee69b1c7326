#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

class ProcedurePreload;

// The first screen of every run. While everything is loaded its bar creeps forward; then a new player agrees to the
// terms with the play button, and one who has agreed before goes on without a tap. After an account was closed it opens
// again, and play leads into the story.
class SplashLaunchPage : public UGuiForm
{
    FIELDS(SplashLaunchPage, UGuiForm, firstLaunch, noLoginPart, m_Process, imgProcess, playButton, loadingText,
           playText, feedBack, policyTxtContainer, policyTxtContainer2, plTxt1, plTxt2, plTxt3, plTxt4, plTxt5,
           appleLogin, facebookLogin, androidFacebookLogin)
    ACTIONS(InitUI, OnPlayButton, OnFeedbackClick, OnEULA, OnPP, OnAppleLoginButtonClick, OnFacebookLoginButtonClick,
            OnClickWinnerText)
public:
    void InitUI();
    void OnPlayButton();
    void OnFeedbackClick();
    void OnEULA();
    void OnPP();
    void OnClickLink(std::string_view link);
    void OnAppleLoginButtonClick();
    void OnFacebookLoginButtonClick();
    void OnClickWinnerText(); // taps in quick succession open the debug dialog

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnUpdate(float seconds, float realSeconds) override;

private:
    static constexpr float initProgressValue = 0.011f, value = 0.083f; // the bar's steps
    static constexpr float fullBar = 0.99f;

    void AdvanceBar(float seconds);
    void FillBar(float amount, float seconds);
    bool IsBarFull() const { return imgProcess->FillAmount() >= fullBar; }
    void ShowContent();
    void PulsePlayButton();
    void SetTexts();
    void BreakPolicyLine(); // when it is wider than the screen
    void OnConsent();
    Routine EnterWhenFull();
    void AutoEnter();
    void Agree();
    void EnterStory();
    void Login(int provider);

    Ref<ProcedurePreload> m_PreLoadState;
    bool m_IsLaunching = false;     // the bar runs
    bool directSwitchStory = false; // opened without preload
    bool waitForAutoEnter = false;  // consent came before the bar was full: it enters by itself
    bool hasEntered = false;        // once an opening
    float curtotalvalue = 0;        // where time alone would put the bar
    float barGoal = 0;
    Tween barTween, pulse;
    int clickTimes = 0;
    double lastClickTime = 0; // s

    Ref<Object> firstLaunch, noLoginPart, m_Process, playButton;
    Ref<Image> imgProcess;
    Ref<Text> loadingText, playText, feedBack;
    Ref<Rectangle> policyTxtContainer, policyTxtContainer2;
    Ref<Text> plTxt1, plTxt2, plTxt3, plTxt4, plTxt5;
    Ref<Object> appleLogin, facebookLogin, androidFacebookLogin;
};

} // namespace NerioGame

#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

struct GradingGuideShouldShowData;

// Asks for one to five stars. Five lead on to the platform's own review, fewer are thanked for. Who has answered, or
// said "later" twice, isn't asked again.
class GradingGuideUI : public UGuiForm
{
    FIELDS(GradingGuideUI, UGuiForm, stars, selectSprite, unSelectSprite, submitButton, submitImage, submitText,
           tipText, usText, Panle, toast)
    ACTIONS(OnLightStar, OnSubmitButton, OnLaterButton)
public:
    // If it is due; else `closed` comes at once. Nothing happens where its makers' switch is damaged.
    static void Show(Action<> closed = {});
    static int GetAllShowCount(); // answers so far
    static int LaterCnt();
    static bool IsFirstShow() { return GetAllShowCount() < 1; }

    void OnLightStar(int count);
    void OnSubmitButton();
    void OnLaterButton();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    static bool IsDue(const GradingGuideShouldShowData& config);
    void ShowSubmit(bool canSubmit);
    void LaterClose();
    Routine ThankAndClose();

    std::vector<Ref<Image>> stars;
    Ptr<Sprite> selectSprite, unSelectSprite;
    Ref<Button> submitButton;
    Ref<Image> submitImage;
    Ref<Text> submitText, tipText;
    Ref<Object> usText, Panle, toast;

    int Rating = 0; // 0: none yet
    Action<> CloseAction;
};

} // namespace NerioGame

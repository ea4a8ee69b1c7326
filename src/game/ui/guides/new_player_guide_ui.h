#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/user_model.h"
#include "game/ui/ugui_form.h"
#include "game/ui/ui_form_type.h"
#include "game/ui/widgets/masks/multi_rect.h"

namespace NerioGame {

// What event 501 carries
struct GuideSeasonConstants
{
    static constexpr int NoReason = 0;
    static constexpr int GuideClosed = 1; // by a tap anywhere
    static constexpr int PanelShown = 1;
};

// Guides new players through the screens outside of a level: it darkens the screen except for what is to be tapped, and
// says why. If that element is missing or goes away, the guide closes.
//
// A step is named by its number in the player's record and by the guide's digits there: `UserModel::TaskItemClick,
// UserModel::Dimen1, UserModel::Dimen2`.
class NewPlayerGuideUI : public UGuiForm
{
    FIELDS(NewPlayerGuideUI, UGuiForm, multiRect, revertMask, guideTips, guideTipsContent, arrowOuter, arrowInner, Icon,
           closeBtn, heads)
public:
    enum class Ends
    {
        ByControl,   // the element under the hole ends the guide when it is tapped
        ByTap,       // a tap anywhere ends it; a control under the hole still gets its tap
        ByTapUnsaved // the same, but the step isn't saved as done
    };
    struct Step
    {
        int32_t status = 0, dimen = UserModel::Dimen1, nextDimen = UserModel::Dimen2;
        UIFormType form = UIFormType::Undefined;
        std::string focus, arrow; // paths within that form; if `arrow` is empty it points at the focus
        Ends ends = Ends::ByControl;
    };

    static constexpr std::string_view DebugDialogBlockUserGuide = "DebugDialogBlockUserGuide"; // 1: testers want none

    static bool IsShowing();
    static bool IsShowingOver(UIFormType form); // whether it points at something of that screen
    static void OpenGuide(const Step& step);
    // Returns false and does nothing if the player isn't at that step.
    static bool CloseGuide(int32_t status, int32_t dimen, int32_t nextDimen, bool isTap);
    // Closes the guide without saving its step. In the wardrobe the next step follows.
    static void CloseGuideForceWithDontSaveData(int32_t status);

    // --- All that there are
    static void ShowTaskGuide1();
    static void ShowTaskItemGuide1();
    static void ShowThreeMatchGuide1();
    static void ShowThreeMatchGuide2();
    static void ShowTaskGuide2();
    static void ShowTaskItemGuide2();
    static void ShowDazizOfficeTaskGuide1();
    static void ShowDazizOfficeTaskItemGuide1();
    static void ShowOutsideBoosterGuide();
    static void ShowWinStreakStartGuide();
    static void ShowWinStreakBoxTipGuide();
    static void ShowWinStreakMoveToBoxGuide();
    static void ShowFantasyPassStartGuide(UIFormType form);
    static void ShowFantasyPassFirstRewardGuide(UIFormType form);
    static void ShowFantasyPassBeatLevelGuide(UIFormType form);
    static void ShowFantasyPassClickVipGuide(UIFormType form);
    static void ShowDailyTask();
    static void ShowThirtyDaySignInFirstRewardGuide(UIFormType form);
    static void ShowThirtyDaySignInCloseGuide(UIFormType form);
    static void ShowSignInGuide();
    static void ShowWardrobeGuide1();
    static void ShowWardrobeGuide2(std::string_view item);
    static void ShowWardrobeGuide3();
    static void ShowWardrobeGuide4();
    static void ShowWardrobeGuide5();
    static void ShowCollectGuide();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    struct Look;
    static const Look& LookOf(const Step& step);

    Routine Begin();
    void SetHollowPosition();
    void PointAt(const Object& focus, const Object& arrow);
    Ref<Object> FindTarget(std::string_view path) const;
    void CutHole(const Rectangle& focus, const Look& look);
    void PlaceArrow(const Object& target, const Look& look);
    void LetArrowBob();
    void PlaceTip(const Object& focus, const Look& look);
    void OpenToTaps(const Object& focus);
    Routine GoWith(Ref<Object> focus, Ref<Object> arrow);
    bool LeadsOn(const Object& target) const;
    void EndByTap();
    Routine RaiseAboveWardrobe();

    Ref<MultiRect> multiRect;
    Ref<Image> revertMask, Icon;
    Ref<Rectangle> guideTips, arrowOuter, arrowInner;
    Ref<Text> guideTipsContent;
    Ref<Button> closeBtn;
    std::vector<Ptr<Sprite>> heads; // Vuro, Daziz, Dodez
    Step step;
    Tween bobbing;
};

} // namespace NerioGame

/*
 * Opens the new player guides, one step per method. A step names a status, the form it lies over
 * and the path of the object in that form which it points at, and all of it goes to OpenGuide. The
 * small helpers at the top hold what a family of steps has in common: the form, the pair of Dimen
 * values, how the step ends and whether analytics hear of it. The public methods add only what
 * differs, so a change to a whole family belongs in its helper.
 */
#include "engine/core/format.h"
#include "game/framework/proxy_manager.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

// Which guides there are, and where each points
namespace NerioGame {

namespace {

using Guide = NewPlayerGuideUI;
using enum NewPlayerGuideUI::Ends;
using Form = UIFormType;

// Three steps point here: both task guides and the first office task guide.
constexpr const char* taskButton = "BottomMainArea/TaskBtn/body";
// Ends with a slash because a child's name is appended: "{0}VipCell" gives
// ".../PassRewardCell(Clone)/VipCell".
constexpr std::string_view seasonRewards =
    "CorvelleSeasonPanel/Rewards/Scroll View/Viewport/Content/PassRewardCell(Clone)/";

// Opens a step and then records it as shown. The order is the step's place in the recorded
// sequence, which runs from 1 in ShowTaskGuide1 to 7 in ShowOutsideBoosterGuide; a step put in
// between means renumbering those after it.
void ShowMain(int32_t status, Form form, std::string focus, std::string_view name, int order, std::string arrow = {})
{
    // Named fields, so those left out keep the defaults of the struct, the Dimen values and the
    // way of ending among them.
    Guide::OpenGuide({.status = status, .form = form, .focus = std::move(focus), .arrow = std::move(arrow)});
    AnalyticsRecorder::RecordNewPlayerGuideStep(name, "show", order);
}

// The focus is the whole cell, while the arrow points at the button inside it. Both callers record
// the same name, so only the order, 2 or 6, tells their steps apart.
void ShowTaskCell(int32_t status, std::string_view name, int order)
{
    ShowMain(status, Form::TaskDialog, "CellContain/TaskCell(Clone)", name, order,
             "CellContain/TaskCell(Clone)/Button");
}

void ShowSeason(int32_t status, Form form, std::string focus, int order)
{
    // The values go by position and must follow the order in which the struct declares its fields.
    // The empty braces hold the place between the focus and the way of ending.
    Guide::OpenGuide({status, UserModel::Dimen4, UserModel::Dimen5, form, std::move(focus), {}, ByTap});
    AnalyticsRecorder::RecordFantasyPassGuideStep("show", order);
}

void ShowStreak(int32_t status, std::string focus)
{
    // With the dialog closed there is nothing to point at. The step is dropped, and the caller
    // gets no word of it.
    if (!UIExtension::HasUIForm(Form::StreakWinDialog)) return;
    Guide::OpenGuide(
        {status, UserModel::Dimen3, UserModel::Dimen4, Form::StreakWinDialog, std::move(focus), {}, ByTap});
}

void ShowSignIn(int32_t status, Form form, std::string focus)
{
    Guide::OpenGuide({status, UserModel::Dimen6, UserModel::Dimen7, form, std::move(focus), {}, ByTap});
}

void ShowWardrobe(int32_t status, std::string focus, Guide::Ends ends = ByControl)
{
    // The proxy learns the step before the guide opens, so whatever runs during the opening comes
    // after the change.
    ProxyManager::WardrobeOneProxy()->SetGuideStep(status);
    Guide::OpenGuide({status, UserModel::Dimen7, UserModel::Dimen8, Form::WardrobeDialog, std::move(focus), {}, ends});
}

} // namespace

// --- Tasks and levels

void NewPlayerGuideUI::ShowTaskGuide1()
{
    ShowMain(UserModel::TastBtnClick, Form::MainPageUI, taskButton, "guidance_todo_entrance_1", 1);
}

void NewPlayerGuideUI::ShowTaskItemGuide1()
{
    ShowTaskCell(UserModel::TaskItemClick, "guidance_todo_list", 2);
}

void NewPlayerGuideUI::ShowThreeMatchGuide1()
{
    ShowMain(UserModel::MatchGameEntry1, Form::MainPageUI, "BottomMainArea/3MatchBtn", "guidance_match_entrance", 3);
}

void NewPlayerGuideUI::ShowThreeMatchGuide2()
{
    ShowMain(UserModel::MatchGameEntry2, Form::LevelGoalDialog, "Panel/Button", "guidance_match_play", 4);
}

void NewPlayerGuideUI::ShowTaskGuide2()
{
    ShowMain(UserModel::TaskBtnClick2, Form::MainPageUI, taskButton, "guidance_todo_entrance_2", 5);
}

void NewPlayerGuideUI::ShowTaskItemGuide2()
{
    ShowTaskCell(UserModel::TaskItemClick2, "guidance_todo_list", 6);
}

void NewPlayerGuideUI::ShowDazizOfficeTaskGuide1()
{
    // Opens directly, not through ShowMain, which would also record a step.
    OpenGuide({.status = UserModel::RidazoOfficeTask1_1, .form = Form::MainPageUI, .focus = taskButton});
}

void NewPlayerGuideUI::ShowDazizOfficeTaskItemGuide1()
{
    // Same cell and arrow as in ShowTaskCell, but without the recording that comes with it.
    OpenGuide({.status = UserModel::DazizOfficeTaskItem1,
               .form = Form::TaskDialog,
               .focus = "CellContain/TaskCell(Clone)",
               .arrow = "CellContain/TaskCell(Clone)/Button"});
}

void NewPlayerGuideUI::ShowOutsideBoosterGuide()
{
    OpenGuide({UserModel::BoardBoosterUnlock,
               UserModel::Dimen2,
               UserModel::Dimen3,
               Form::LevelGoalDialog,
               "Panel/BoardBoosterContain",
               {},
               ByTap});
    AnalyticsRecorder::RecordNewPlayerGuideStep("guidance_outside_booster", "show", 7);
}

// --- Events

void NewPlayerGuideUI::ShowWinStreakStartGuide()
{
    // Names no way of ending and so keeps the default of the struct, unlike the two streak steps
    // below, which end ByTap.
    OpenGuide({UserModel::WinStreakStartGuide, UserModel::Dimen3, UserModel::Dimen4, Form::MainPageUI,
               "ref/RightArea/WinStreak"});
}

void NewPlayerGuideUI::ShowWinStreakBoxTipGuide()
{
    ShowStreak(UserModel::WinStreakStartGuideBox, "bigBoxTrans/box");
}

void NewPlayerGuideUI::ShowWinStreakMoveToBoxGuide()
{
    ShowStreak(UserModel::WinStreakStartGuideMoveBox, "view/itemsParent/manRect");
}

void NewPlayerGuideUI::ShowFantasyPassStartGuide(UIFormType form)
{
    OpenGuide({UserModel::CorvelleSeasonStart, UserModel::Dimen4, UserModel::Dimen5, form,
               "CorvelleSeasonOpenOverPanel/PlayButton"});
    // Counts as step 1 of the pass; ShowSeason records 2, 3 and 4 through another method of the
    // recorder, which is why this step does not go through it.
    AnalyticsRecorder::RecordFantasyPassStartGuide("show", 1);
}

void NewPlayerGuideUI::ShowFantasyPassFirstRewardGuide(UIFormType form)
{
    ShowSeason(UserModel::CorvelleSeasonFirstReward, form, Format("{0}FreeCell", seasonRewards), 2);
}

void NewPlayerGuideUI::ShowFantasyPassBeatLevelGuide(UIFormType form)
{
    ShowSeason(UserModel::CorvelleSeasonBeatLevel, form, "CorvelleSeasonPanel/header/TopInfo/Process", 3);
}

void NewPlayerGuideUI::ShowFantasyPassClickVipGuide(UIFormType form)
{
    ShowSeason(UserModel::CorvelleSeasonClickVip, form, Format("{0}VipCell", seasonRewards), 4);
}

void NewPlayerGuideUI::ShowDailyTask()
{
    OpenGuide(
        {UserModel::DailyTaskGuide, UserModel::Dimen5, UserModel::Dimen6, Form::MainPageUI, "NotePad", {}, ByTap});
}

void NewPlayerGuideUI::ShowThirtyDaySignInFirstRewardGuide(UIFormType form)
{
    ShowSignIn(UserModel::ThirtyDaySignFirstReward, form,
               "Panel/ContentScroll/Viewport/Content/ThirtyDaySignRewardItem(Clone)/Free");
}

void NewPlayerGuideUI::ShowThirtyDaySignInCloseGuide(UIFormType form)
{
    ShowSignIn(UserModel::ThirtyDaySignClose, form, "Panel/CloseButton");
}

void NewPlayerGuideUI::ShowSignInGuide()
{
    ShowSignIn(UserModel::ThirtyDaySignEntryGuide, Form::MainPageUI, "ref/LeftIAPArea/SignInCell");
}

void NewPlayerGuideUI::ShowCollectGuide()
{
    OpenGuide({UserModel::CollectTile, UserModel::Dimen8, UserModel::Dimen9, Form::MainPageUI, "MASK"});
}

// --- The wardrobe: one step follows from the other.

void NewPlayerGuideUI::ShowWardrobeGuide1()
{
    ShowWardrobe(UserModel::Wardro1, "btn1");
}

// The item must be the name of an object under Content, as it becomes part of the path: "A" gives
// "Bottom/Scroll View_Dress/Viewport/Content/A/GuideRect".
void NewPlayerGuideUI::ShowWardrobeGuide2(std::string_view item)
{
    ShowWardrobe(UserModel::Wardro2, Format("Bottom/Scroll View_Dress/Viewport/Content/{0}/GuideRect", item));
}

void NewPlayerGuideUI::ShowWardrobeGuide3()
{
    // Step 5 has the same focus and the same ending, so only the status tells the two apart.
    ShowWardrobe(UserModel::Wardro3, "ValueArea", ByTapUnsaved);
}

void NewPlayerGuideUI::ShowWardrobeGuide4()
{
    ShowWardrobe(UserModel::Wardro4, "Bottom/Closet");
}

void NewPlayerGuideUI::ShowWardrobeGuide5()
{
    ShowWardrobe(UserModel::Wardro5, "ValueArea", ByTapUnsaved);
}

} // namespace NerioGame

#include "game/ui/guides/new_player_guide_ui.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "engine/ui/screen_points.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/base_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(NewPlayerGuideUI);

static PerRun<UIFormType> shownOver; // the screen that is pointed at, from the request until it is closed

// --- How each step looks. Lengths are units of the screen; the arrow points up unless it is turned.

enum class Head : uint8_t
{
    Vuro,
    Daziz,
    Dodez
};

struct NewPlayerGuideUI::Look
{
    int32_t dimen, status;
    const char* text = ""; // none: no words, and no box for them
    Head head = Head::Vuro;
    float arrowAngle = 0;
    Vec2 arrowOffset{0};
    Vec2 arrowSizes{0}; // further offset, in widths and heights of the arrow
    float tipOffset = 0;
    float holeScale = 1; // 2: as large as the focus
    float corner = 20;   // as round as what it lights
    bool darkens = true, isSquare = true;
};

const NewPlayerGuideUI::Look& NewPlayerGuideUI::LookOf(const Step& of)
{
    using enum Head;
    using M = UserModel;
    constexpr float sheet = 26, button = 50, usual = 20;
    constexpr Vec2 above{0, 80}, below{0, -1}, oneUp{0, 1}, right{130, 0}, left{-130, 0}, none{0};
    static const Look looks[] = {
        {M::Dimen1, M::TastBtnClick, "10000", Vuro, 180, above, none, 170, 2, sheet},
        {M::Dimen1, M::TaskItemClick, "10001", Vuro, 0, none, below, -135, 2.3f},
        {M::Dimen1, M::MatchGameEntry1, "10002", Vuro, 180, above, none, 170, 2, button},
        {M::Dimen1, M::MatchGameEntry2, "", Vuro, 0, none, below, 0, 2.3f, button},
        {M::Dimen1, M::TaskBtnClick2, "10003", Vuro, 180, above, none, 170, 2, sheet},
        {M::Dimen1, M::TaskItemClick2, "10004", Vuro, 0, none, below, -135, 2.3f},
        {M::Dimen1, M::RidazoOfficeTask1_1, "10005", Daziz, 180, above, none, 170, 2, sheet},
        {M::Dimen1, M::DazizOfficeTaskItem1, "10006", Daziz, 0, none, below, -135, 2.3f},
        {M::Dimen2, M::BoardBoosterUnlock, "10007", Vuro, 0, none, below, -135, 2.3f},
        {M::Dimen3, M::WinStreakStartGuide, "30610", Vuro, 0, none, below, -135, 2.2f},
        {M::Dimen3, M::WinStreakStartGuideBox, "30611", Vuro, 180, none, oneUp, 135, 2.2f, usual, false},
        {M::Dimen3, M::WinStreakStartGuideMoveBox, "30612", Vuro, 180, none, oneUp, 135, 2.2f, usual, false},
        {M::Dimen4, M::CorvelleSeasonStart, "", Vuro, 0, none, below, 0, 2.3f, button},
        {M::Dimen4, M::CorvelleSeasonFirstReward, "30263", Vuro, 90, right, none, 150, 2.2f},
        {M::Dimen4, M::CorvelleSeasonBeatLevel, "30264", Vuro, 0, {0, -100}, none, -180, 2.2f},
        {M::Dimen4, M::CorvelleSeasonClickVip, "30265", Vuro, -90, left, none, 150, 2.2f},
        {M::Dimen5, M::DailyTaskGuide, "30298", Vuro, 90, none, {1, 0}, 155, 2.3f},
        {M::Dimen6, M::ThirtyDaySignFirstReward, "20145", Vuro, 90, right, none, 150, 2.2f},
        {M::Dimen6, M::ThirtyDaySignClose, "", Vuro, 0, {-17, -70}, none, 0, 2},
        {M::Dimen6, M::ThirtyDaySignEntryGuide, "20146", Vuro, 90, none, {1, 0}, 155, 2.3f},
        {M::Dimen7, M::Wardro1, "20163", Dodez, 180, {0, 120}, below, -250, 2},
        {M::Dimen7, M::Wardro2, "20164", Dodez, 180, {0, 120}, below, 150, 2.3f, usual, false},
        {M::Dimen7, M::Wardro3, "20165", Vuro, 180, {0, 300}, below, -310, 2.3f, usual, false},
        {M::Dimen7, M::Wardro4, "20167", Dodez, 180, {-40, 120}, below, 150, 2.3f, usual, false},
        {M::Dimen7, M::Wardro5, "20168", Dodez, 180, {0, 300}, below, -410, 2, usual, false},
        {M::Dimen8, M::CollectTile, "30592", Vuro, 270, left, none, 150, 2.2f},
    };
    static const Look plain{0, 0, "", Vuro, 0, none, none, 0, 1, usual, true, false};
    auto found = std::ranges::find_if(
        looks, [&of](const Look& look) { return look.dimen == of.dimen && look.status == of.status; });
    return found == std::end(looks) ? plain : *found;
}

// --- Guides come and go

bool NewPlayerGuideUI::IsShowing()
{
    return *shownOver != UIFormType::Undefined;
}

bool NewPlayerGuideUI::IsShowingOver(UIFormType form)
{
    return *shownOver == form;
}

void NewPlayerGuideUI::OpenGuide(const Step& step)
{
    bool isBlocked = Preferences::GetInt(DebugDialogBlockUserGuide) == 1;
    if (step.dimen == UserModel::Dimen1 && isBlocked) return;
    if (UIExtension::OpenUIForm(UIFormType::NewUserGuideUI, step)) *shownOver = step.form; // one at a time
}

static void RecordClick(int32_t status, int32_t dimen)
{
    static constexpr std::string_view mainSteps[] = {"guidance_todo_entrance_1", "guidance_todo_list",
                                                     "guidance_match_entrance",  "guidance_match_play",
                                                     "guidance_todo_entrance_2", "guidance_todo_list"};
    auto record = [](std::string_view name, int order) {
        AnalyticsRecorder::RecordNewPlayerGuideStep(name, "click", order);
    };
    if (dimen == UserModel::Dimen1 && status < static_cast<int32_t>(std::size(mainSteps)))
        record(mainSteps[status], status + 1);
    if (dimen == UserModel::Dimen2 && status == UserModel::BoardBoosterUnlock) record("guidance_outside_booster", 7);
    if (dimen == UserModel::Dimen3 && status == UserModel::WinStreakStartGuide) record("guidance_match_play", 4);
    if (dimen != UserModel::Dimen4) return;
    int order = status / dimen + 1;
    if (status == UserModel::CorvelleSeasonStart)
        AnalyticsRecorder::RecordFantasyPassStartGuide("click", order);
    else
        AnalyticsRecorder::RecordFantasyPassGuideStep("click", order);
}

bool NewPlayerGuideUI::CloseGuide(int32_t status, int32_t dimen, int32_t nextDimen, bool isTap)
{
    UserProxy& player = *ProxyManager::userProxy();
    if (!player.CheckNewUserGuideStatus(status, dimen, nextDimen)) return false;
    player.CompleteNewUserGuide(status, dimen, nextDimen);
    UIExtension::CloseUIForm(UIFormType::NewUserGuideUI);
    RecordClick(status, dimen);
    *shownOver = UIFormType::Undefined;
    EventManager::Instance().NotifyEvent(Constant::Event::NewUserGuideStatusChanged,
                                         isTap ? GuideSeasonConstants::GuideClosed : GuideSeasonConstants::NoReason);
    return true;
}

void NewPlayerGuideUI::CloseGuideForceWithDontSaveData(int32_t status)
{
    UIExtension::CloseUIForm(UIFormType::NewUserGuideUI);
    *shownOver = UIFormType::Undefined;
    auto wardrobe = ProxyManager::WardrobeOneProxy();
    if (!wardrobe->Model().IsGuiding) return;
    if (status == UserModel::Wardro3) ShowWardrobeGuide4();
    if (status == UserModel::Wardro4) ShowWardrobeGuide5();
    if (status == UserModel::Wardro5 && !wardrobe->Model().IsGuideFinish) wardrobe->GuideFinish();
}

// --- One is shown

void NewPlayerGuideUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    step = userData.As<Step>();
    revertMask->SetAlpha(0);
    if (!IsShowing()) return Close(); // it has ended while it was loaded
    StartRoutine(Begin());
    if (step.dimen == UserModel::Dimen7) StartRoutine(RaiseAboveWardrobe());
}

void NewPlayerGuideUI::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    *shownOver = UIFormType::Undefined;
    bobbing.Kill();
    multiRect->Clear();
    multiRect->Refresh();
    arrowOuter->Owner().SetActive(false);
    guideTips->Owner().SetActive(false);
}

Ref<Object> NewPlayerGuideUI::FindTarget(std::string_view path) const
{
    int form = static_cast<int>(step.form);
    auto target = UIExtension::GetUIForm(step.form);
    if (!target) {
        Log::Error("cant find form formid ={0}", form);
        return nullptr;
    }
    auto found = CommonUtility::FindActiveChild(target->Owner(), path);
    if (!found) Log::Error("cant find RectTransform formid ={0},path = {1}", form, path);
    return found;
}

// Whether nobody sees the screen yet, because its pictures come late, or it isn't yet where it will stay
static bool IsArriving(UIFormType form)
{
    auto screen = UIExtension::GetUIForm(form);
    auto dialog = dynamic_cast<BaseDialog*>(screen.Get());
    return screen && (screen->IsComing() || (dialog && dialog->IsSpringingIn()));
}

Routine NewPlayerGuideUI::Begin()
{
    closeBtn->click = {}; // no tap ends a guide that nobody has seen
    while (IsArriving(step.form)) co_await NextFrame();
    SetHollowPosition();
}

void NewPlayerGuideUI::SetHollowPosition()
{
    auto focus = FindTarget(step.focus);
    auto arrow = focus && !step.arrow.empty() ? FindTarget(step.arrow) : focus;
    if (!focus || !arrow) return Close();
    PointAt(*focus, *arrow);
    LetArrowBob();
    if (LookOf(step).darkens) FadeTo(*revertMask, 0.7f, 0.1f);
    OpenToTaps(*focus);
    StartRoutine(GoWith(focus, arrow));
}

void NewPlayerGuideUI::PointAt(const Object& focus, const Object& arrow)
{
    const Look& look = LookOf(step);
    CutHole(*focus.Rect(), look);
    PlaceArrow(arrow, look);
    PlaceTip(focus, look);
}

// If there is a button in the hole, it can be pressed at once, so only taps around the hole are caught.
void NewPlayerGuideUI::OpenToTaps(const Object& focus)
{
    bool hasControl = step.ends == Ends::ByTap && focus.GetBelow<Button>();
    closeBtn->SetEnabled(step.ends != Ends::ByControl);
    closeBtn->Get<HitArea>()->SetEnabled(closeBtn->IsEnabled() && !hasControl);
    closeBtn->click = Bind(this, &NewPlayerGuideUI::EndByTap);
}

void NewPlayerGuideUI::CutHole(const Rectangle& focus, const Look& look)
{
    Vec2 screen = Rect()->Size();
    Box bounds = focus.BoundsIn(*Rect());
    constexpr float mostAround = 4; // or it cuts through what stands beside
    Vec2 size = glm::min(bounds.Size() * (look.holeScale / 2), bounds.Size() + mostAround) / screen;
    Vec2 centre = bounds.Centre() / screen + 0.5f;
    multiRect->Clear();
    multiRect->SetCorner(look.corner);
    if (look.isSquare)
        multiRect->AddRect({centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y});
    else
        multiRect->AddCircle(centre, size.x / 2 * screen.x / screen.y);
    multiRect->Refresh();
}

void NewPlayerGuideUI::PlaceArrow(const Object& target, const Look& look)
{
    arrowOuter->Owner().SetPosition(target.Position());
    arrowOuter->SetPosition(arrowOuter->Position() + look.arrowOffset + look.arrowSizes * arrowOuter->Size());
    arrowOuter->Owner().SetLocalAngles({0, 0, look.arrowAngle});
    arrowOuter->Owner().SetActive(step.ends != Ends::ByTapUnsaved);
}

void NewPlayerGuideUI::LetArrowBob()
{
    Object& inner = arrowInner->Owner();
    auto to = [&inner](float y, float seconds) { return AnchorYTo(inner, y, seconds).Ease(Ease::Linear); };
    bobbing.Kill();
    Sequence bob(this);
    bob.Append(to(5, 0.15f)).Append(to(-5, 0.3f)).Append(to(0, 0.15f)).Loops(-1);
    bobbing = bob;
}

void NewPlayerGuideUI::PlaceTip(const Object& focus, const Look& look)
{
    guideTips->Owner().SetActive(*look.text);
    if (!*look.text) return;
    Icon->SetSprite(heads.at(static_cast<size_t>(look.head)));
    guideTipsContent->SetText(GameEntry::Localization()->Get(look.text));
    guideTips->Owner().SetPosition(focus.Position());
    float highest = (Rect()->Size().y - guideTips->Size().y) / 2; // short screens have no room beyond the last row
    guideTips->SetPosition({0, std::clamp(guideTips->Position().y + look.tipOffset, -highest, highest)});
}

// Closes the guide once the thing that it points at can't be tapped any more, because then nothing else would end it.
// Where the thing moves or grows, the guide follows it: a hole beside it would lock the player in.
Routine NewPlayerGuideUI::GoWith(Ref<Object> focus, Ref<Object> arrow)
{
    constexpr double patience = 1; // s; something that loads may lie over it for a moment
    double lastFree = Clock::Now();
    Vec2 size = Rect()->Size();
    Box lit = focus->Rect()->BoundsIn(*Rect());
    while (focus && focus->IsActive() && Clock::Now() - lastFree < patience) {
        if (arrow && LeadsOn(*arrow)) lastFree = Clock::Now();
        Box bounds = focus->Rect()->BoundsIn(*Rect());
        bool hasMoved = bounds != lit || Rect()->Size() != size;
        if (arrow && hasMoved && !Input::IsDown()) { // a button is smaller while it is pressed
            PointAt(*focus, *arrow);
            lit = bounds;
            size = Rect()->Size();
        }
        co_await NextFrame();
    }
    Close();
}

// Whether a tap on the thing reaches its screen, and a control there if only that ends the guide.
bool NewPlayerGuideUI::LeadsOn(const Object& target) const
{
    Vec3 middle = target.ToWorld(Vec3(target.Rect()->Local().Centre(), 0));
    std::vector<PointerHit> hits;
    Canvas::AddHits(WorldToScreen(middle, target.GetAbove<Canvas>()->GetCamera()), hits);
    for (auto& hit : hits) {
        auto form = hit.object->GetAbove<UGuiForm>();
        if (form && form->Depth() >= Depth()) continue; // the guide itself
        if (form && form->FormId() != static_cast<int>(step.form)) return false;
        auto control = hit.object->GetAbove<Selectable>();
        if (!form && !control) continue; // the cover between two scenes
        return step.ends != Ends::ByControl || (control && control->IsInteractable());
    }
    return step.ends != Ends::ByControl;
}

void NewPlayerGuideUI::EndByTap()
{
    if (step.ends == Ends::ByTapUnsaved)
        CloseGuideForceWithDontSaveData(step.status);
    else if (!CloseGuide(step.status, step.dimen, step.nextDimen, true))
        Close(); // the player is past it already
}

// The wardrobe may open after its guide, so this waits for it, and then raises the guide above it.
Routine NewPlayerGuideUI::RaiseAboveWardrobe()
{
    while (!UIExtension::HasUIForm(UIFormType::WardrobeDialog)) co_await NextFrame();
    int order = UIExtension::GetUIForm(UIFormType::WardrobeDialog)->Depth();
    if (Depth() < order) m_CachedCanvas->SetOrder(order + 1);
}

} // namespace NerioGame

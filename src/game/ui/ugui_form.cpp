/*
 * Carries a screen from its set-up to its closing. `OnInit` prepares the canvas and the fade group
 * that the other methods rely on, and `OnOpen` makes the screen visible and stamps the time.
 * `Close` hides it, fades it or closes it at once; the last two meet in `CloseRecord`, and
 * `OnClose` drops the listeners and tells what lies below. `eventHash` remembers each listener
 * with its function, so that it can be taken off again.
 */
#include "game/ui/ugui_form.h"

#include <algorithm>
#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "engine/render/drawables.h"
#include "engine/ui/font.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/dialog_dim.h"
#include "game/ui/ui_depth.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_group_helper.h"

namespace NerioGame {

static PerRun<std::string> s_MainFont;

int UGuiForm::FormId() const
{
    return Form() ? Form()->UIType() : -1;
}

int UGuiForm::Depth() const
{
    return m_CachedCanvas->Order();
}

bool UGuiForm::IsComing() const
{
    return Drawables::Get().IsComing(*m_CachedCanvas);
}

void UGuiForm::OnInit(const Any& userData)
{
    FormLogic::OnInit(userData);
    m_CachedCanvas = Owner().GetOrAdd<Canvas>();
    m_CachedCanvas->SetOverridesOrder(true);
    // Read before `OnDepthChanged` moves the canvas, because it is added to every new depth; read
    // later, it would count the old place twice.
    OriginalDepth = m_CachedCanvas->Order();
    m_CanvasGroup = Owner().GetOrAdd<CanvasGroup>();
    Rect()->Stretch();
    Owner().SetLayerBelow(Owner().Parent()->Layer()); // the cameras of the interface see its own layer only
}

void UGuiForm::OnOpen(const Any& userData)
{
    FormLogic::OnOpen(userData);
    // An earlier close may have left the alpha at 0, and a fade still running would close the
    // newly opened screen.
    m_CanvasGroup->SetAlpha(1);
    StopRoutines();
    UIExtension::FrontChanged(*this, Form()->Tap());
    EventManager::Instance().NotifyEvent(Constant::Event::UGUIFormOpen, FormId());
    showTimeStamp = WallClock::UnixMilliseconds();
}

// What has faded, or left a clear view of what lies below, was gone before it closes.
static bool IsInSight(const CanvasGroup& group)
{
    auto dim = group.GetBelow<DialogDim>();
    return group.Alpha() > 0 && !(dim && dim->IsClear());
}

void UGuiForm::OnClose(bool isShutdown, const Any& userData)
{
    FormLogic::OnClose(isShutdown, userData);
    AnalyticsRecorder::RecordFormClose(*this);
    // Done before the event below, so the form's own listeners do not hear of its closing.
    RemoveAllEventListeners();
    EventManager::Instance().NotifyEvent(Constant::Event::UGUIFormClose, FormId());
    if (isShutdown) return;
    // A fading close has reported this in `Close` already and arrives with alpha 0, so it is not
    // reported twice.
    if (IsInSight(*m_CanvasGroup)) UIExtension::FrontChanged(*this, EventSystem::Click());
    UIExtension::DequeueSoon();
    // Emptied before the call: if that opens this form again, a newly set action is not wiped.
    std::exchange(whenClosed, {})(); // the next one may open at once
}

void UGuiForm::OnResume()
{
    FormLogic::OnResume();
    m_CanvasGroup->SetAlpha(1);
}

void UGuiForm::Close(bool ignoreFade)
{
    // Ends a fade from an earlier call, so that two calls do not close twice.
    StopRoutines();
    if (isLevelTested()) {
        Owner().SetActive(false);
        return;
    }
    if (!ignoreFade && Owner().IsActive()) {
        UIExtension::FrontChanged(*this, EventSystem::Click()); // what lies below is in sight from here on
        StartRoutine(CloseWithFade());
        return;
    }
    try {
        CloseRecord();
    } catch (const std::exception& error) {
        Log::Error("UGUIForm Close  {0}", error.what());
    }
}

Routine UGuiForm::CloseWithFade()
{
    auto fade = StartRoutine(UIExtension::FadeToAlpha(m_CanvasGroup, 0, FadeTime));
    co_await fade;
    CloseRecord();
}

void UGuiForm::CloseRecord()
{
    // The form may have been closed in another way during the fade.
    if (Form() && GameEntry::UI()->IsExist(FormId())) GameEntry::UI()->Close(Form());
}

void UGuiForm::PlayUISound(int uiSoundId)
{
    SoundExtension::PlaySound(uiSoundId);
}

void UGuiForm::OpenUIForm(int formType)
{
    UIExtension::OpenUIForm(static_cast<UIFormType>(formType));
}

void UGuiForm::SetMainFont(std::string_view mainFont)
{
    if (mainFont.empty() || !Assets::Load<Font>(mainFont))
        Log::Error("Main font is invalid.");
    else
        *s_MainFont = mainFont;
}

// The form's canvas goes to its place, nested ones keep their distance to it, and so do effects that only show later.
void UGuiForm::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    // Must be read before the loop, which moves this canvas too. If the form goes from 300 to 500,
    // a nested canvas at 305 goes to 500 + 305 - 300 = 505. Canvases that do not override the
    // order are left alone.
    int oldDepth = Depth();
    FormLogic::OnDepthChanged(uiGroupDepth, depthInUIGroup);
    int newDepth = uiGroupDepth * UGuiGroupHelper::DepthFactor + depthInUIGroup * DepthFactor + OriginalDepth;
    for (Canvas* canvas : Owner().GetAllBelow<Canvas>(true)) {
        if (canvas->OverridesOrder()) canvas->SetOrder(newDepth + canvas->Order() - oldDepth);
    }
    for (UIDepth* depth : Owner().GetAllBelow<UIDepth>()) depth->Refresh();
    for (UIEffectDepth* depth : Owner().GetAllBelow<UIEffectDepth>(true)) depth->Refresh();
}

void UGuiForm::ApplicationPaused(bool paused)
{
    if (paused) {
        Log::Debug("OnApplicationPauseTrue");
        AnalyticsRecorder::RecordFormClose(*this);
    } else {
        showTimeStamp = WallClock::UnixMilliseconds();
        Log::Debug("OnApplicationPauseFalse");
    }
}

// --- Listeners that end with the form

void UGuiForm::Listen(int eventId, const EventManager::EventDelegate& func, std::string_view key)
{
    // A second listener with the same event and key replaces the first; one with another key is
    // added.
    StopListening(eventId, key);
    eventHash.push_back({eventId, std::string(key), func});
    EventManager::Instance().AddEventListenerImpl(eventId, func, this);
}

void UGuiForm::StopListening(int eventId, std::string_view key)
{
    auto own = std::ranges::find_if(eventHash, [&](auto& each) { return each.eventId == eventId && each.key == key; });
    if (own == eventHash.end()) return;
    // Removal is given the same function that was added, so it is read from the entry before that
    // is erased.
    EventManager::Instance().RemoveEventListenerImpl(eventId, own->func, this);
    eventHash.erase(own);
}

void UGuiForm::RemoveAllEventListeners()
{
    for (auto& own : std::exchange(eventHash, {}))
        EventManager::Instance().RemoveEventListenerImpl(own.eventId, own.func, this);
}

} // namespace NerioGame

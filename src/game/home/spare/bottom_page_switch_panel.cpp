/*
 * Runs a bar of page buttons and keeps their pages exclusive. A click shows the button's page, the
 * button tells ShowOrHideEvent, and OnShown then hides the other pages and makes this one current.
 * Opening and closing forms is left to the buttons, except for home, stage, stories and wardrobe,
 * for which OnInit registers actions of its own. Temporary user data gathered here goes along with
 * a switch and is dropped afterwards. A page type kept per player decides which page a new bar
 * marks as shown.
 */
#include "game/home/spare/bottom_page_switch_panel.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/home_events.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(BottomPageSwitchPanel);

using Form = UIFormType;

namespace {

constexpr int tapSound = 2003;
constexpr std::string_view storiesRedPoint = "storiesRedPoint";

} // namespace

void BottomPageSwitchPanel::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    for (Object* child : PageBtnsParent->Children()) {
        if (auto button = child->Get<PageSwitchButton>()) m_Buttons.push_back(button);
    }
    // The first default button in child order wins. Without one both page members stay null, which
    // the methods below check for.
    auto found = std::ranges::find_if(m_Buttons, [](auto& button) { return button->DefaultPage(); });
    if (found != m_Buttons.end()) m_DefaultPage = m_CurrentPage = *found;
    // This wipes a button's display events too, so it has to come before InitSetEvent adds them.
    for (auto& button : m_Buttons) RegistButtonEvent(*button);
    // A button that starts as the default also starts as shown, so its forms are opened here only
    // if it was hidden in between.
    if (m_DefaultPage && !m_DefaultPage->IsShow()) m_DefaultPage->ShowPage();
    InitSetEvent();
    // Only marks the page: no forms are opened and no listener is told.
    if (*s_LastPageType != PageType::Undefine) ChangePageToShowStatusWithoutEvent(*s_LastPageType);
}

void BottomPageSwitchPanel::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    SetHidePagePanel(false);
    for (auto& button : m_Buttons) button->UpdateText();
    UpdateWardrobeLockState();
}

void BottomPageSwitchPanel::UpdateWardrobeLockState()
{
    WardrobeLockImgObj->SetActive(!WardrobeExperimentManager::Instance().IsWardrobeUnlocked());
}

// --- Buttons

void BottomPageSwitchPanel::RegistButtonEvent(PageSwitchButton& button)
{
    // The actions below run long after this call, so they hold a Ref of their own.
    Ref<PageSwitchButton> own = button;
    // Clears clicks, listeners and display events, so registering a button again doesn't double
    // them.
    button.RemoveAllEvent();
    button.ButtonEvent().AddClick(Bind(this, [this, own] { OnClick(*own); }));
    // OnShown hides the other buttons, which brings this event with false for each of them.
    // Reacting to that as well would make the buttons hide each other in circles.
    button.ShowOrHideEvent.Add(Bind(this, [this, own](bool isShow) {
        if (isShow) OnShown(*own);
    }));
    // A new default takes the mark from all the others. Their own event then comes with false and
    // ends at the check, so it goes no further.
    button.ChangeDefaultPageEvent.Add(Bind(this, [this, own](bool isDefault) {
        for (auto& other : m_Buttons) {
            if (isDefault && other != own) other->SetDefaultPage(false);
        }
    }));
}

void BottomPageSwitchPanel::OnClick(PageSwitchButton& button)
{
    // The index is the PageType value: Story (1) is recorded as 2, Home (2) as 1 and Wardrobe (3)
    // as 3. The first entry isn't used, as Undefine is skipped.
    static constexpr int source[] = {0, 2, 1, 3}; // by page type
    if (button.Type() != PageType::Undefine)
        AnalyticsRecorder::RecordBottomPageClick(source[static_cast<int>(button.Type())], "click");
    // A click on the page already shown is recorded but changes nothing. The data is passed as a
    // copy because showing can lead to OnShown, which clears m_TempUserData during this very call.
    if (!button.IsShow()) button.ShowPage(UserData(m_TempUserData));
}

void BottomPageSwitchPanel::OnShown(PageSwitchButton& button)
{
    // Hiding runs display actions and listeners, so the pages get a copy that stays the same even
    // if one of them changes m_TempUserData.
    UserData data = m_TempUserData;
    for (auto& other : m_Buttons) {
        if (other != &button) other->HidePage(data);
        // ShowPage and HidePage change only the state, so the look of each button is brought up to
        // date here, the shown one included.
        other->DoSelectedEffect();
    }
    m_CurrentPage = &button;
    m_TempUserData.clear();
}

// --- Pages

Ref<PageSwitchButton> BottomPageSwitchPanel::GetButton(PageType type) const
{
    // A button whose type was left at Undefine is never returned, even if the search hits one.
    auto found = std::ranges::find_if(m_Buttons, [type](auto& button) { return button->Type() == type; });
    return type == PageType::Undefine || found == m_Buttons.end() ? nullptr : *found;
}

BottomPageSwitchPanel::UserData BottomPageSwitchPanel::WithTemporary(const UserData& userData) const
{
    // The caller's data goes first, then the temporary data; the button adds its defaults after
    // both. A reader that keeps the first of equal priorities, as OnStoryFormShow does, therefore
    // prefers the caller.
    UserData all = userData;
    all.insert(all.end(), m_TempUserData.begin(), m_TempUserData.end());
    return all;
}

void BottomPageSwitchPanel::ChangeAndShowPage(PageType type, const UserData& userData)
{
    // Unlike a click, this doesn't ask whether the page is shown already, so its forms are opened
    // again and listeners are told again.
    if (auto button = GetButton(type)) button->ShowPage(WithTemporary(userData));
}

void BottomPageSwitchPanel::ShowCurPage(const UserData& userData)
{
    if (m_CurrentPage) m_CurrentPage->ShowPage(WithTemporary(userData));
}

void BottomPageSwitchPanel::HideCurPage(const UserData& userData)
{
    if (!m_CurrentPage) return;
    // m_CurrentPage stays set, so ShowCurPage can bring the same page back.
    m_CurrentPage->HidePage(WithTemporary(userData));
    m_TempUserData.clear();
}

bool BottomPageSwitchPanel::TryShowDefaultPage(const UserData& userData)
{
    if (!m_DefaultPage) {
        auto found = std::ranges::find_if(m_Buttons, [](auto& button) { return button->DefaultPage(); });
        if (found == m_Buttons.end()) return false;
        m_DefaultPage = *found;
        // Null differs from the default just found, so the next branch runs and its type is
        // stored.
        m_CurrentPage = nullptr;
    }
    if (m_CurrentPage != m_DefaultPage) {
        m_CurrentPage = m_DefaultPage;
        *s_LastPageType = m_DefaultPage->Type();
    }
    // The result is true as well when the page was shown already and nothing had to be opened.
    if (!m_DefaultPage->IsShow()) m_DefaultPage->ShowPage(WithTemporary(userData));
    return true;
}

void BottomPageSwitchPanel::ChangePageToShowStatusWithoutEvent(PageType type)
{
    if (type == PageType::Undefine) return Log::Warning("Can't Change to Undefine type Page");
    // All buttons of the type count as shown and the last of them becomes current, whereas
    // GetButton returns the first.
    for (auto& button : m_Buttons) {
        button->SetShowStatusWithoutAnyEvent(button->Type() == type);
        if (button->Type() == type) m_CurrentPage = button;
    }
}

// --- Data and extra forms

void BottomPageSwitchPanel::AddTempUserData(const UserData& userData)
{
    m_TempUserData = WithTemporary(userData);
}

void BottomPageSwitchPanel::SetDefaultUserDataToPage(PageType type, const UserData& userData)
{
    if (auto button = GetButton(type)) button->DefaultUserData = userData;
}

bool BottomPageSwitchPanel::AddExtralUIToCurPage(UIFormType type, bool removeFromPageOnHide, bool showUIImmediately)
{
    if (m_CurrentPage) m_CurrentPage->AddExtraUI(type, removeFromPageOnHide, showUIImmediately);
    return static_cast<bool>(m_CurrentPage);
}

void BottomPageSwitchPanel::RemoveExtralUIFromCurPage(UIFormType type, bool removeAllSameTypeUI,
                                                      bool closeUIImmediately)
{
    if (m_CurrentPage) m_CurrentPage->RemoveExtraUI(type, removeAllSameTypeUI, closeUIImmediately);
}

// --- What happens instead of opening and closing

void BottomPageSwitchPanel::AddCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action,
                                                      bool removeOnCall)
{
    // Every button gets the action, but only those whose page has this form will run it.
    for (auto& button : m_Buttons) button->AddCustomDisplayPageEvent(type, callOnShow, action, removeOnCall);
}

void BottomPageSwitchPanel::AddCustomDisplayPageEvent(PageType pageType, UIFormType type, bool callOnShow,
                                                      const DisplayPageAction& action, bool removeOnCall)
{
    for (auto& button : m_Buttons) {
        if (button->Type() == pageType) button->AddCustomDisplayPageEvent(type, callOnShow, action, removeOnCall);
    }
}

void BottomPageSwitchPanel::RemoveCustomDisplayPageEvent(UIFormType type, bool callOnShow,
                                                         const DisplayPageAction& action)
{
    for (auto& button : m_Buttons) button->RemoveCustomDisplayPageEvent(type, callOnShow, action);
}

// The home page and the stage below it stay open under all pages.
void BottomPageSwitchPanel::InitSetEvent()
{
    constexpr int storySource = 1; // an id
    constexpr bool onShow = true, onHide = false;
    // An action that does nothing still counts as having run, so the button skips its own opening
    // or closing of the form.
    DisplayPageAction nothing = [] {};
    AddCustomDisplayPageEvent(Form::MainPageUI, onShow, Bind(this, [this] {
                                  auto guide = ProxyManager::WardrobeOneProxy();
                                  PlayUISound(tapSound);
                                  // Only an unfinished guide that stands at Wardro5 is closed and
                                  // finished here; in other states showing the page just plays the
                                  // sound.
                                  if (guide->Model().GuideStatus != UserModel::Wardro5 || guide->Model().IsGuideFinish)
                                      return;
                                  NewPlayerGuideUI::CloseGuideForceWithDontSaveData(UserModel::Wardro5);
                                  guide->GuideFinish();
                              }));
    for (bool event : {onShow, onHide}) AddCustomDisplayPageEvent(Form::UIDressMain, event, nothing);
    AddCustomDisplayPageEvent(Form::MainPageUI, onHide, nothing);
    // Priority 1 is enough to be picked, since OnStoryFormShow starts from 0. Data with the same
    // id from a caller comes earlier in the list and so wins with 1 already.
    SetDefaultUserDataToPage(PageType::Story, {{storySource, StoryDirOpenData::FromBottomBar, true, 1}});
    AddCustomDisplayPageEvent(Form::StoryDirSystemUI, onShow,
                              Bind(this, [this](UIFormType, const UserData& data) { OnStoryFormShow(data); }));
    AddCustomDisplayPageEvent(Form::StoryDirSystemUI, onHide, [] { UIExtension::CloseUIForm(Form::StoryDirSystemUI); });
    AddCustomDisplayPageEvent(Form::WardrobeOneForm, onShow, Bind(this, [this] {
                                  UIExtension::OpenUIForm(Form::WardrobeOneForm);
                                  PlayUISound(tapSound);
                                  Preferences::SetInt(storiesRedPoint, 1);
                              }));
}

void BottomPageSwitchPanel::OnStoryFormShow(const UserData& data)
{
    constexpr int storySource = 1;
    const PageUserData* best = nullptr;
    for (auto& each : data) {
        // Entries need a priority above 0 to count, and of equal ones the first stays. With
        // priorities 1, 3 and 3 the second entry is chosen.
        if (each.id == storySource && each.priority > (best ? best->priority : 0)) best = &each;
    }
    if (best && best->data.As<int>() == StoryDirOpenData::FromBottomBar) StartRoutine(OpenStories());
}

// The stories lie just under the bar.
Routine BottomPageSwitchPanel::OpenStories()
{
    constexpr double longest = 4; // s
    Preferences::SetInt(storiesRedPoint, 1);
    UIExtension::OpenUIForm(Form::StoryDirSystemUI, StoryDirOpenData{StoryDirOpenData::FromBottomBar});
    double end = Clock::Now() + longest;
    // The form may take several frames to appear, so this looks once a frame and gives up with an
    // error after 4 seconds.
    while (!UIExtension::HasUIForm(Form::StoryDirSystemUI)) {
        if (Clock::Now() > end) {
            Log::Error("GetUIFormFailed");
            co_return;
        }
        co_await NextFrame();
    }
    auto canvas = UIExtension::GetUIForm(Form::StoryDirSystemUI)->Get<Canvas>();
    // One below the bar: if the bar has order 10, the stories get 9. The override lasts for one
    // frame and is then switched off.
    canvas->SetOrder(m_CachedCanvas->Order() - 1);
    co_await NextFrame();
    // The form may have closed during that frame, which is why the canvas is checked again.
    if (canvas) canvas->SetOverridesOrder(false);
}

} // namespace NerioGame

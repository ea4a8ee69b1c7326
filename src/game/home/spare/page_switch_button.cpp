/*
 * Opens and closes the forms that make up a page and tells listeners about it. ShowPage and
 * HidePage both go through SetForms, which runs the display events registered for a form and falls
 * back to plain opening or closing. After that isShow changes and ShowOrHideEvent is told. Neither
 * method touches the look of the button, so DoSelectedEffect has to be called afterwards, as the
 * listening bar does.
 */
#include "game/home/spare/page_switch_button.h"

#include <algorithm>

#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(PageSwitchButton);

void PageSwitchButton::Created()
{
    // The default page counts as shown from the start, although no form was opened and nobody was
    // told.
    isDefaultPage = isShow = StartDefaultPage;
    m_Button = Get<Button>();
    DoSelectedEffect();
}

// --- Showing and hiding

bool PageSwitchButton::ShowPage(const UserData& userDatas)
{
    if (m_PageType == PageType::Story) {
        Preferences::SetInt("storiesRedPoint", 1);
        EventManager::Instance().NotifyEvent(Constant::Event::RefreshRedDot);
    }
    SetForms(true, userDatas);
    // A page without forms can't become shown this way: its state stays as it was and no listener
    // hears of it, so the bar doesn't switch.
    if (PageUI.empty() && ExtraUIGroup.empty()) return isShow;
    isShow = true;
    // The state has changed already; only the telling waits.
    if (DelayShowEvent)
        StartRoutine(TellLater());
    else
        ShowOrHideEvent.Tell(true);
    return isShow;
}

void PageSwitchButton::HidePage(const UserData& userDatas)
{
    SetForms(false, userDatas);
    // Set before the event, so listeners that ask IsShow get the new state.
    isShow = false;
    ShowOrHideEvent.Tell(false);
}

// A form of the page opens and closes unless one of its events ran. An extra one is left to its events altogether.
void PageSwitchButton::SetForms(bool show, const UserData& userDatas)
{
    UserData data = userDatas;
    data.insert(data.end(), DefaultUserData.begin(), DefaultUserData.end());
    auto set = [show](UIFormType form) {
        if (show)
            UIExtension::OpenUIForm(form);
        else
            UIExtension::CloseUIForm(form);
    };
    for (UIFormType form : std::vector(PageUI)) {
        if (!RunDisplayEvents(form, show, data)) set(form);
    }
    // Goes over a copy, since a display action may add or remove extra forms and so invalidate the
    // iterators.
    for (const ExtraUI& extra : std::vector(ExtraUIGroup)) {
        // An event for hiding alone is enough to keep an extra form from being opened here. A form
        // of PageUI with the same event would still open, as nothing ran for showing.
        bool hasEvents = m_CustomDisplayPageEvents.Find(extra.type);
        if (hasEvents)
            RunDisplayEvents(extra.type, show, data);
        else
            set(extra.type);
    }
}

bool PageSwitchButton::RunDisplayEvents(UIFormType type, bool callOnShow, const UserData& data)
{
    auto* events = m_CustomDisplayPageEvents.Find(type);
    if (!events) return false;
    bool hasRun = false;
    // Goes over a copy, because the removal below erases from the stored list and may drop the
    // whole map entry.
    for (const CustomDisplayPageEvent& event : Events(*events)) {
        if (event.callOnShow != callOnShow) continue;
        event.action(type, data);
        if (event.removeOnCall) RemoveCustomDisplayPageEvent(type, callOnShow, event.action);
        hasRun = true;
    }
    return hasRun;
}

// One frame for each form that isn't open yet, and one before and after
Routine PageSwitchButton::TellLater()
{
    std::vector<UIFormType> forms = PageUI;
    for (const ExtraUI& extra : ExtraUIGroup) forms.push_back(extra.type);
    co_await NextFrame();
    for (size_t i = 0; i < forms.size(); ++i) {
        // Waits one frame for a missing form, not until it is open, so the event also comes if a
        // form never opens. With three forms, one of them missing at its turn, it comes after 3
        // frames.
        if (!UIExtension::HasUIForm(forms[i])) co_await NextFrame();
    }
    co_await NextFrame();
    ShowOrHideEvent.Tell(true);
}

void PageSwitchButton::SetShowStatusWithoutAnyEvent(bool show)
{
    isShow = show;
    DoSelectedEffect();
}

void PageSwitchButton::SetDefaultPage(bool isDefault)
{
    isDefaultPage = isDefault;
    ChangeDefaultPageEvent.Tell(isDefault);
}

// --- Its look

void PageSwitchButton::DoSelectedEffect()
{
    if (SelectedImage) SelectedImage->SetTint(SelectedImage->Tint().WithAlpha(isShow ? 1 : 0));
    // The icon moves only if both markers are set; with one missing it stays in place in either
    // state.
    if (Icon && SelectedImagePosition && DefaultImagePosition)
        Icon->Owner().SetLocalPosition((isShow ? SelectedImagePosition : DefaultImagePosition)->LocalPosition());
    if (SelectedText) SelectedText->SetEnabled(isShow);
}

void PageSwitchButton::UpdateText()
{
    if (SelectedText) SelectedText->SetText(GameEntry::Localization()->Get(TextID));
}

// --- What happens instead

void PageSwitchButton::AddCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action,
                                                 bool removeOnCall)
{
    Events& events = m_CustomDisplayPageEvents[type];
    // The same action for the same moment is kept once. Adding it again changes nothing, not even
    // its removeOnCall.
    bool isThere = std::ranges::any_of(
        events, [&](auto& event) { return event.callOnShow == callOnShow && event.action == action; });
    if (!isThere) events.push_back({callOnShow, action, removeOnCall});
}

void PageSwitchButton::RemoveCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action)
{
    auto* events = m_CustomDisplayPageEvents.Find(type);
    if (!events) return;
    std::erase_if(*events, [&](auto& event) { return event.callOnShow == callOnShow && event.action == action; });
    // An empty list has to go: SetForms takes the mere entry as a sign that an extra form has
    // events, and would neither open nor close it any more.
    if (events->empty()) m_CustomDisplayPageEvents.Remove(type);
}

void PageSwitchButton::RemoveAllEvent()
{
    m_CustomDisplayPageEvents = {};
    m_Button->RemoveAllClicks();
    ChangeDefaultPageEvent.Clear();
    ShowOrHideEvent.Clear();
}

// --- Extra forms

void PageSwitchButton::AddExtraUI(UIFormType type, bool removeFromPageOnHide, bool showUIImmediately)
{
    // A type may be listed several times; RemoveExtraUI takes out the first one or all of them.
    ExtraUIGroup.push_back({type, removeFromPageOnHide});
    if (showUIImmediately) UIExtension::OpenUIForm(type);
}

std::vector<UIFormType> PageSwitchButton::RemoveExtraUI(UIFormType type, bool removeAllSameTypeUI,
                                                        bool closeUIImmediately)
{
    std::vector<UIFormType> removed;
    // After the first removal this is false for the rest, unless all are wanted. From A, B, A a
    // single removal of A leaves B, A.
    auto isNext = [&](const ExtraUI& extra) { return extra.type == type && (removeAllSameTypeUI || removed.empty()); };
    for (auto extra = ExtraUIGroup.begin(); extra != ExtraUIGroup.end();) {
        if (!isNext(*extra)) {
            ++extra;
            continue;
        }
        if (closeUIImmediately) UIExtension::CloseUIForm(type);
        removed.push_back(type);
        // erase returns the element after the removed one, so only the other branch steps forward.
        extra = ExtraUIGroup.erase(extra);
    }
    return removed;
}

} // namespace NerioGame

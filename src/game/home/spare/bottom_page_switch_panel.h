#pragma once

#include <vector>

#include "game/framework/per_player.h"
#include "game/framework/prelude.h"
#include "game/home/spare/page_switch_button.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A bar whose buttons switch between the pages of home: a page that shows hides all others. Nothing opens it today; the
// icons of the home page lead to the same places.
class BottomPageSwitchPanel : public UGuiForm
{
    FIELDS(BottomPageSwitchPanel, UGuiForm, Panel, PageBtnsParent, WardrobeLockImgObj)
public:
    using UserData = PageSwitchButton::UserData;
    using DisplayPageAction = PageSwitchButton::DisplayPageAction;

    void ChangeAndShowPage(PageType type, const UserData& userData = {});
    void ShowCurPage(const UserData& userData = {});
    void HideCurPage(const UserData& userData = {});
    bool TryShowDefaultPage(const UserData& userData = {}); // false when there is none
    void ChangePageToShowStatusWithoutEvent(PageType type); // it counts as shown; nothing opens
    bool IsDefaultPage() const { return m_CurrentPage == m_DefaultPage; }
    Ref<PageSwitchButton> GetButton(PageType type) const; // the first one
    static PageType CurrentPageType() { return *s_LastPageType; }

    void AddTempUserData(const UserData& userData); // for the next switch
    void ClearTempUserData() { m_TempUserData.clear(); }
    void SetDefaultUserDataToPage(PageType type, const UserData& userData);

    bool AddExtralUIToCurPage(UIFormType type, bool removeFromPageOnHide, bool showUIImmediately);
    void RemoveExtralUIFromCurPage(UIFormType type, bool removeAllSameTypeUI, bool closeUIImmediately);

    // On every button, or on those of one type
    void AddCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action,
                                   bool removeOnCall = false);
    void AddCustomDisplayPageEvent(PageType pageType, UIFormType type, bool callOnShow, const DisplayPageAction& action,
                                   bool removeOnCall = false);
    void RemoveCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action);

    void UpdateWardrobeLockState();
    bool HidePagePanel() const { return !Panel->IsActive(); }
    void SetHidePagePanel(bool hide) { Panel->SetActive(!hide); }

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    void RegistButtonEvent(PageSwitchButton& button);
    void InitSetEvent();
    void OnClick(PageSwitchButton& button);
    void OnShown(PageSwitchButton& button);
    void OnStoryFormShow(const UserData& data);
    Routine OpenStories();
    UserData WithTemporary(const UserData& userData) const;

    Ref<Object> Panel, PageBtnsParent, WardrobeLockImgObj;
    std::vector<Ref<PageSwitchButton>> m_Buttons;
    Ref<PageSwitchButton> m_DefaultPage, m_CurrentPage;
    UserData m_TempUserData;
    static inline PerPlayer<PageType> s_LastPageType; // outlives the bar
};

} // namespace NerioGame

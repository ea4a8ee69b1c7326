#pragma once

#include <string>
#include <vector>

#include "engine/core/any.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/listeners.h"
#include "engine/core/ordered_map.h"
#include "engine/core/routine.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

enum class PageType
{
    Undefine,
    Story,
    Home,
    Wardrobe
};
ENUM_NAMES(PageType, Undefine, Story, Home, Wardrobe)

// Something that is handed to whoever shows or hides a page. Of several with one id the highest priority counts.
struct PageUserData
{
    int id = 0;
    Any data;
    bool sendInShow = false;
    int priority = 0;
};

// A button of the bar at the foot, with the forms that make up its page. Showing the page opens them, hiding it closes
// them, unless a display event of a form does something else instead.
class PageSwitchButton : public Component
{
    FIELDS(PageSwitchButton, Component, PageUI, m_PageType, Icon, SelectedImage, SelectedText, TextID,
           DefaultImagePosition, SelectedImagePosition, StartDefaultPage)
public:
    using UserData = std::vector<PageUserData>;
    using DisplayPageAction = Action<UIFormType, const UserData&>;

    UserData DefaultUserData;    // comes with every show and hide
    bool DelayShowEvent = false; // it is told some frames later, when the forms are open
    Listeners<bool> ShowOrHideEvent, ChangeDefaultPageEvent;

    bool ShowPage(const UserData& userDatas = {}); // whether it is shown
    void HidePage(const UserData& userDatas = {});
    void SetShowStatusWithoutAnyEvent(bool isShow);
    void DoSelectedEffect();
    void UpdateText();

    void AddCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action,
                                   bool removeOnCall = false);
    void RemoveCustomDisplayPageEvent(UIFormType type, bool callOnShow, const DisplayPageAction& action);
    void RemoveAllEvent(); // also of the button

    // Forms that belong to the page for a while
    void AddExtraUI(UIFormType type, bool removeFromPageOnHide, bool showUIImmediately);
    std::vector<UIFormType> RemoveExtraUI(UIFormType type, bool removeAllSameTypeUI, bool closeUIImmediately);

    PageType Type() const { return m_PageType; }
    bool IsShow() const { return isShow; }
    bool DefaultPage() const { return isDefaultPage; }
    void SetDefaultPage(bool isDefault);
    Button& ButtonEvent() const { return *m_Button; }

protected:
    void Created() override;
    void Activated() override { UpdateText(); }

private:
    struct CustomDisplayPageEvent
    {
        bool callOnShow = false;
        DisplayPageAction action;
        bool removeOnCall = false;
    };
    struct ExtraUI
    {
        UIFormType type;
        bool removeFromPageOnHide;
    };
    using Events = std::vector<CustomDisplayPageEvent>;

    bool RunDisplayEvents(UIFormType type, bool callOnShow, const UserData& data);
    void SetForms(bool show, const UserData& userDatas);
    Routine TellLater();

    std::vector<UIFormType> PageUI;
    PageType m_PageType = PageType::Undefine;
    Ref<Image> Icon, SelectedImage;
    Ref<Text> SelectedText;
    std::string TextID;
    Ref<Object> DefaultImagePosition, SelectedImagePosition; // of the icon
    bool StartDefaultPage = false;

    Ref<Button> m_Button;
    bool isShow = false, isDefaultPage = false;
    OrderedMap<UIFormType, Events> m_CustomDisplayPageEvents;
    std::vector<ExtraUI> ExtraUIGroup;
};

} // namespace NerioGame

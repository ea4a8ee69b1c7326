#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/routine.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/dressup/charm/wardrobe_charm_result.h"
#include "game/dressup/wardrobe_ui/dress_item.h"
#include "game/dressup/wardrobe_ui/red_dot_manager.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The wardrobe. One character stands before it; a panel with clothes, make-up and rooms slides up over her feet. What
// is tapped there she tries on.
class WardrobeDialog : public BaseDialog
{
    FIELDS(WardrobeDialog, BaseDialog, tapImgList, tapTextList, unselectedColor, selectedColor, Content, DressItem,
           LockDressItem, Bottom, target1, target2, CharmLevelText, CharmImg, charmDotDot, toggle, ClosetShow, clothBtn,
           makeupBtn, roomBtn, rcct, wardrobeCharmResult)
    ACTIONS(OpenClothTab, OpenMakeUTab, OpenRoomTab, CloseBottom, OpenCharmDialog, PlayButtonClickSound,
            ShowCurTypeOwned, Leave)
public:
    using Cell = Ref<NerioGame::DressItem>;

    void OpenClothTab(bool showBottom);
    void OpenMakeUTab(bool showBottom);
    void OpenRoomTab(bool showBottom);
    void ShowBottom(bool state, Action<> completeAciton = {}); // up, or down to let all of her be seen
    void CloseBottom() { ShowBottom(false); }
    void OpenCharmDialog(int sourceTypeVal);
    void PlayButtonClickSound();
    void ShowCurTypeOwned(bool show);

    void Leave(); // for home; the wardrobe closes when its doors are shut

    void ClickItem(Cell item);   // she puts it on, or takes it off
    void ClickBgItem(Cell item); // she goes into that room

    static bool Precedes(const DRWardrobe& x, const DRWardrobe& y); // in the list

    Ref<WardrobeCharmResult> wardrobeCharmResult;

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }
    void OnOpen(const Any& userData) override;
    void BeforeScaleAnimation(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void SizeChanged() override { hasScrolled = true; }

private:
    enum Tab
    {
        Clothes,
        MakeUp,
        Room
    };

    void Update() override;
    void Swipe(Vec2 offset);
    void OpenParts(Tab tab);
    void UpdateTab(Tab tab);
    void ReopenTab();
    void PanelIsUp(const Action<>& then);
    void PointAtFirstGarment();

    void OnUpdateWardrobeData();
    void ShowMore();
    Cell CellAt(size_t index);
    void LeaveTab();
    void ReadWhatIsInView();
    void UpdateCharmInfo();
    void ShowChosenRoom();
    static void CloseDoors();
    Routine CloseBehindDoors();
    static Routine GoHome();

    std::vector<Ref<Image>> tapImgList;
    std::vector<Ref<Text>> tapTextList;
    Color unselectedColor, selectedColor;
    Ref<GridGroup> Content;
    Ref<NerioGame::DressItem> DressItem, LockDressItem; // what cells are copied from, and the one after the last
    Ref<Object> Bottom, target1, target2;               // the panel, and its places when it is up and down
    Ref<Text> CharmLevelText;
    Ref<Image> CharmImg;
    Ref<RedDotManager> charmDotDot;
    Ref<Toggle> toggle;
    bool ClosetShow = false;
    Ref<Object> clothBtn, makeupBtn, roomBtn; // while the panel is down
    Ref<ScrollView> rcct;

    Tab tabpos = Clothes;
    std::vector<Ptr<DRWardrobe>> parts; // what the list holds, with the rooms after them
    std::vector<Ptr<DRWardrobeBackground>> rooms;
    size_t shownCount = 0;
    std::vector<Cell> tempList; // cells are kept, and filled anew with other clothes
    int32_t filledWith = 0;     // a `WardrobePart`; 0: not since it opened
    Vec2 lastPos{0};            // where a finger went down
    bool hasScrolled = true;    // something may have come into view
    bool openPanel = false;
    bool show_Bottom = true; // the panel slides; otherwise it stands there at once
    Listening listening;
};

} // namespace NerioGame

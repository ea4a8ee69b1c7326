#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Makes pages of the horizontal scroll view on its object: a drag ends on one of them, and dots and tabs follow. The
// pages are the children of the content, each as wide as the view.
class PageView : public Component, public DragBeginHandler, public DragEndHandler
{
    FIELDS(PageView, Component, toggleList, content, OnPageChanged, smooting, sensitivity, tabs, tabTexts, tabOnY,
           tabOffY, tabTextOnY, tabTextOffY, hasTab)
    ACTIONS(pageTo)
public:
    void pageTo(int index, bool toggleSwitch); // at once
    void SetPageChangeCallback(Action<int> callback) { OnPageChanged = std::move(callback); }
    int GetPageIndex() const { return currentPage; } // -1 at first
    void GetIndex(int index);                        // marks the dot of this page
    void SetTabIndex(int index);                     // raises the tab of this page

    void OnDragBegin(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

    Ref<Object> toggleList; // the dots' parent
    Ref<Rectangle> content;
    Action<int> OnPageChanged;
    float smooting = 4;    // 1 / seconds that a glide takes
    float sensitivity = 0; // added to the distance of a drag, as a share of it, before the nearest page is chosen
    std::vector<Ref<Rectangle>> tabs, tabTexts;
    float tabOnY = 0, tabOffY = 0, tabTextOnY = 0, tabTextOffY = 0;
    bool hasTab = false;

protected:
    void Started() override;

private:
    void Update() override;
    void SetUp();
    void ShowPage(int index);
    int NearestPage(float position) const;
    void ChangePage(int index);

    Ref<ScrollView> scrollView;
    std::vector<Ref<Toggle>> toggles;
    std::vector<float> pagePositions; // of the scroll view
    int currentPage = -1;
    bool isDragging = false, isArrived = true;
    float dragStartPosition = 0, targetPosition = 0;
    float lerpTime = 0; // since the glide began
};

} // namespace NerioGame

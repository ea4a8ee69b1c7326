/*
 * Shows pages side by side and keeps toggles and tabs in step with the current one. `pageTo` jumps
 * at once; the end of a drag picks the nearest page and leaves the move to `Update`. `SetUp` has
 * to come before both, as it measures the content and fills the page positions.
 */
#include "game/ui/widgets/scroll/page_view.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"

namespace NerioGame {

REGISTER_TYPE(PageView);

void PageView::Started()
{
    SetUp();
    ShowPage(currentPage); // a dialog may have chosen it while it opened
}

void PageView::SetUp()
{
    scrollView = Get<ScrollView>();
    int pages = content->Owner().ChildCount();
    Vec2 size = Rect()->Size();
    content->SetSize({size.x * static_cast<float>(pages), size.y});
    pagePositions.clear();
    // Four pages lie at 0, 0.33, 0.67 and 1; a single page would divide by zero.
    for (int i = 0; i < pages; ++i)
        pagePositions.push_back(pages > 1 ? static_cast<float>(i) / static_cast<float>(pages - 1) : 0);
    // `SetUp` runs twice when `pageTo` comes before `Started`; without this the toggles would
    // double.
    toggles.clear();
    if (toggleList) {
        for (Toggle* toggle : toggleList->GetAllBelow<Toggle>()) toggles.push_back(toggle);
    }
    scrollView->horizontal = true;
}

void PageView::ShowPage(int index)
{
    if (index >= 0 && index < static_cast<int>(pagePositions.size())) scrollView->SetPositionX(pagePositions[index]);
}

void PageView::pageTo(int index, bool toggleSwitch)
{
    if (index < 0) return;
    if (!scrollView) SetUp();
    ShowPage(index);
    ChangePage(index);
    if (toggleSwitch) GetIndex(index);
    SetTabIndex(index);
}

void PageView::ChangePage(int index)
{
    if (index == currentPage) return;
    // Set first, so that the callback finds the new page here.
    currentPage = index;
    OnPageChanged(index);
}

void PageView::GetIndex(int index)
{
    for (int i = 0; i < static_cast<int>(toggles.size()); ++i) {
        if (toggles[i]) toggles[i]->SetOn(i == index);
    }
}

void PageView::SetTabIndex(int index)
{
    if (!hasTab) return;
    auto place = [index](auto& elements, float on, float off) {
        for (int i = 0; i < static_cast<int>(elements.size()); ++i)
            elements[i]->SetPosition({elements[i]->Position().x, i == index ? on : off});
    };
    place(tabs, tabOnY, tabOffY);
    place(tabTexts, tabTextOnY, tabTextOffY);
}

void PageView::OnDragBegin(const PointerEvent&)
{
    isDragging = true;
    dragStartPosition = scrollView->Position().x;
}

void PageView::OnDragEnd(const PointerEvent&)
{
    isDragging = false;
    if (pagePositions.empty()) return;
    float position = scrollView->Position().x;
    // The drag counts beyond its length: from 0.3 to 0.4 with a sensitivity of 2 gives 0.6.
    position += (position - dragStartPosition) * sensitivity;
    int page = NearestPage(std::clamp(position, 0.0f, 1.0f));
    ChangePage(page);
    GetIndex(page);
    SetTabIndex(page);
    targetPosition = pagePositions[page];
    lerpTime = 0;
    isArrived = false;
}

int PageView::NearestPage(float position) const
{
    auto distance = [position](float page) { return std::abs(page - position); };
    // On a tie the page further left wins, as the first smallest distance is taken.
    return static_cast<int>(std::ranges::min_element(pagePositions, {}, distance) - pagePositions.begin());
}

void PageView::Update()
{
    if (isDragging || isArrived) return;
    lerpTime += static_cast<float>(Clock::Delta());
    float share = lerpTime * smooting;
    // The share grows with time and is taken of what is left, so the glide starts gently; at 1 it
    // lands on the target.
    scrollView->SetPositionX(Lerp(scrollView->Position().x, targetPosition, std::min(share, 1.0f)));
    isArrived = share >= 1;
}

} // namespace NerioGame

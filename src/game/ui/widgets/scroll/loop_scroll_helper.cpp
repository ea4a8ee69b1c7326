/*
 * Runs a cycle: `ResetToCentre` deals out the pictures and starts the timer, the timer calls
 * `MovePage`, and the end of that slide calls `ResetToCentre` again. A drag stops timer and slide;
 * letting go slides to the nearest slot and so resumes the cycle.
 */
#include "game/ui/widgets/scroll/loop_scroll_helper.h"

#include "engine/core/error.h"
#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(LoopScrollHelper);

void LoopScrollHelper::Created()
{
    // Five is the least that works: the start is slot 5 / 2 + 1 = 3, and slot 4 is left to slide
    // to.
    if (imgList.size() < 5 || spriteList.empty()) {
        SetEnabled(false);
        throw Error("a carousel needs five slots and a picture");
    }
    float width = imgList.front()->Rect()->Width();
    for (size_t i = 0; i < imgList.size(); ++i) slotPositions.push_back(-static_cast<float>(i) * width);
}

void LoopScrollHelper::Activated()
{
    KillTweens(scrollContent->Owner());
    ResetToCentre();
}

void LoopScrollHelper::ResetToCentre()
{
    currentSlot = static_cast<int>(imgList.size()) / 2 + 1;
    scrollContent->SetPosition({slotPositions[currentSlot], 0});
    // Needs the new `currentSlot`: that slot gets the picture already in view, so the jump is not
    // seen.
    FillSlots();
    RefreshDots();
    StopRoutine(autoScrollRoutine);
    autoScrollRoutine = StartRoutine(AutoScrollRoutine());
}

int LoopScrollHelper::PictureIn(int slot) const
{
    int count = static_cast<int>(spriteList.size());
    // The second remainder is for slots to the left: with 3 pictures, 0 + 1 - 3 = -2 stays -2 at
    // first, then becomes 1.
    return ((currentIndex + slot - currentSlot) % count + count) % count;
}

void LoopScrollHelper::FillSlots()
{
    for (int slot = 0; slot < static_cast<int>(imgList.size()); ++slot)
        imgList[slot]->SetSprite(spriteList[PictureIn(slot)]);
}

void LoopScrollHelper::RefreshDots()
{
    for (int i = 0; i < static_cast<int>(dotList.size()); ++i) {
        bool isShown = i == currentIndex;
        dotList[i]->SetSprite(isShown ? selectedDot : normalDot);
        dotList[i]->Rect()->SetSize({isShown ? 18 : 11, 11});
    }
}

void LoopScrollHelper::MovePage(int slot, Action<> completed)
{
    // Before `currentSlot` changes, since `PictureIn` counts from the old one.
    currentIndex = PictureIn(slot);
    currentSlot = slot;
    KillTweens(scrollContent->Owner());
    AnchorXTo(scrollContent->Owner(), slotPositions.at(slot), 0.5f)
        .Ease(Ease::OutQuad)
        .OnComplete(std::move(completed));
}

Routine LoopScrollHelper::AutoScrollRoutine()
{
    co_await Seconds(2.5);
    MovePage(currentSlot + 1, Bind(this, &LoopScrollHelper::ResetToCentre));
}

void LoopScrollHelper::OnDragBegin(const PointerEvent&)
{
    StopRoutine(autoScrollRoutine);
    KillTweens(scrollContent->Owner());
}

void LoopScrollHelper::OnDragEnd(const PointerEvent&)
{
    MovePage(NearestSlot(), Bind(this, &LoopScrollHelper::ResetToCentre));
}

// Halfway between two slots it is the right one.
int LoopScrollHelper::NearestSlot() const
{
    float x = scrollContent->Position().x;
    int last = static_cast<int>(slotPositions.size()) - 1;
    for (int slot = 0; slot < last; ++slot) {
        // Positions fall from left to right: with slots 300 wide, -149 is still slot 0 and -150 is
        // slot 1.
        if (x > (slotPositions[slot] + slotPositions[slot + 1]) / 2) return slot;
    }
    return last;
}

} // namespace NerioGame

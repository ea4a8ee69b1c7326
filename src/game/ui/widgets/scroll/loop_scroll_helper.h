#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Banners that go round without end: a few pictures on a row of at least five equally wide slots. After each slide the
// content jumps back to the middle slot and the pictures are dealt out anew. The finger moves the content through a
// free scroll view without inertia on the same object.
class LoopScrollHelper : public Component, public DragBeginHandler, public DragEndHandler
{
    FIELDS(LoopScrollHelper, Component, imgList, dotList, spriteList, selectedDot, normalDot, scrollContent)
public:
    void MovePage(int slot, Action<> completed = {});

    void OnDragBegin(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

    std::vector<Ref<Image>> imgList; // the slots, from the left
    std::vector<Ref<Image>> dotList; // one for each picture
    std::vector<Ptr<Sprite>> spriteList;
    Ptr<Sprite> selectedDot, normalDot;
    Ref<Rectangle> scrollContent;

protected:
    void Created() override;
    void Activated() override;

private:
    void ResetToCentre();
    int PictureIn(int slot) const;
    void FillSlots();
    void RefreshDots();
    int NearestSlot() const;
    Routine AutoScrollRoutine();

    int currentIndex = 0; // the picture in view
    int currentSlot = 0;
    std::vector<float> slotPositions; // of the content
    RoutineHandle autoScrollRoutine;
};

} // namespace NerioGame

#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "engine/ui/image.h"

namespace NerioGame {

// Banners that go round without end: a few pictures on a row of at least five equally wide slots. After each slide the
// content jumps back to the middle slot and the pictures are dealt out anew. The finger moves the content through a
// free scroll view without inertia on the same object.
class LoopScrollHelper : public engine::Component, public engine::DragBeginHandler, public engine::DragEndHandler
{
    FIELDS(LoopScrollHelper, Component, imgList, dotList, spriteList, selectedDot, normalDot, scrollContent)
public:
    void MovePage(int slot, engine::Action<> completed = {});

    void OnDragBegin(const engine::PointerEvent&) override;
    void OnDragEnd(const engine::PointerEvent&) override;

    std::vector<engine::Ref<engine::Image>> imgList; // the slots, from the left
    std::vector<engine::Ref<engine::Image>> dotList; // one for each picture
    std::vector<engine::Ptr<engine::Sprite>> spriteList;
    engine::Ptr<engine::Sprite> selectedDot, normalDot;
    engine::Ref<engine::Rectangle> scrollContent;

protected:
    void Created() override;
    void Activated() override;

private:
    void ResetToCentre();
    int PictureIn(int slot) const;
    void FillSlots();
    void RefreshDots();
    int NearestSlot() const;
    engine::Routine AutoScrollRoutine();

    int currentIndex = 0; // the picture in view
    int currentSlot = 0;
    std::vector<float> slotPositions; // of the content
    engine::RoutineHandle autoScrollRoutine;
};

} // namespace NerioGame

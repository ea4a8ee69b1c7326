#pragma once

#include "engine/animation/animator.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRSkins;
struct DRTasks;

// One of the choices that a task brings.
class HomeTaskSkinCell : public Component
{
    FIELDS(HomeTaskSkinCell, Component, ContenImage, BgImage, Finger, FingerAnimator)
    ACTIONS(Click)
public:
    Action<Ptr<DRSkins>> ClickAction;
    Ref<Image> ContenImage;

    void RefreshUI(Ptr<DRSkins> skin, bool selected, Ptr<DRTasks> task);
    void SetSelect(bool selected) { RefreshUI(cellData, selected, TaskData); }
    void ShowFinger(bool show); // it points at the first choice of all
    void CleanFinger() { ShowFinger(false); }
    void Click() { ClickAction(cellData); }

private:
    Ref<Image> BgImage;
    Ref<Object> Finger;
    Ref<Animator> FingerAnimator;
    Ptr<DRSkins> cellData;
    Ptr<DRTasks> TaskData;
};

} // namespace NerioGame

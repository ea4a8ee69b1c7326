#pragma once

#include <vector>

#include "engine/animation/animator.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/dressup/minitasks/differ_click_task_spine_manager.h"
#include "game/dressup/minitasks/mini_task_data.h"
#include "game/dressup/minitasks/mini_task_dialog.h"

namespace NerioGame {

struct DRSpecialClickTaskSkin;

// Things hidden in a room, to be found by a tap. What was found stays found.
class DifferClickTaskDialog : public MiniTaskDialog
{
    FIELDS(DifferClickTaskDialog, MiniTaskDialog, HomeBg, figurePlace, ClickGameObj, FingerAnimator)
public:
    void SpriteClickAction(Ptr<DRSpecialClickTaskSkin> row, Ref<Button> spot);
    void CloseView() override;

protected:
    void OnOpen(const Any& userData) override;

private:
    void CreateSpinetObj();  // the figure and its room
    void CreateClickSpine(); // the things to be found
    Ref<Button> CreateSpot(Ptr<DRSpecialClickTaskSkin> row);
    void RemoveSpot(Ref<Button> spot);
    void RefreshHomeTitle(const DRSpecialClickTaskSkin& row);
    void RefreshFinger(); // it points at the first thing until one was found
    void FlyToBag(const Button& spot, Vec3 place);
    void OnChangeComplete();

    // Once for each figure, for good
    std::string FingerKey() const;
    bool HasShowFingerGuide() const;
    void SetHasShowFingerGuide(bool hasShown);

    Ref<Image> HomeBg;
    Ref<Object> figurePlace;
    Ref<Button> ClickGameObj;
    Ref<Animator> FingerAnimator;
    Ref<DifferClickTaskSpineManager> SpineManager;
    std::vector<Ref<Button>> ClickSpritesObjs;
    DifferClickTaskCommonDialogData data;
};

} // namespace NerioGame

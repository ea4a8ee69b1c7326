#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A task that can be bought, or an advert that brings the coins for it.
class TaskCell : public Component
{
    FIELDS(TaskCell, Component, IconImg, CompletionImg, ParticleObj, ConfirmBtn, ButtonText, CoinIcon, CoinLab,
           TitleTxt, AdTextContain, AdCoinTextLab, buttonBodies, giftNote)
    ACTIONS(Click)
public:
    using Cell = Ref<TaskCell>;

    Action<const DressUpTaskItem&, Cell> ClickAction;
    Ref<Image> CoinIcon; // where the price lands

    void RefreshUI(const DressUpTaskItem& item);
    void SetNext(bool isNext); // the next one to do stands out
    const DressUpTaskItem& Item() const { return model; }
    void Click() { ClickAction(model, this); }

    void SpawnAnimation(Action<> completion);
    void ComleteAnimation(Action<> completion); // the cell gets its stamp and leaves
    void ShowConfirmBtn(bool show);
    void SetAlpha(float alpha) { group->SetAlpha(alpha); }

protected:
    void Created() override;
    void Started() override;

private:
    bool IsAdvert() const { return model.CellType == DressUpTaskItem::AdCoinCell; }
    void ShowIcon() const;
    void ShowAdvert();
    void ShowTask();
    void BtnAnimation();
    void StopBtnAnimation();

    Ref<Image> IconImg, CompletionImg;
    Ref<Object> ParticleObj;
    std::vector<Ref<ParticleSystem>> Particles;
    Ref<Button> ConfirmBtn;
    Ref<Text> ButtonText, CoinLab, TitleTxt, AdCoinTextLab;
    Ref<Object> AdTextContain;
    Ref<Object> giftNote;                  // says that the gift comes with the next chapter, when this one has none
    std::vector<Ptr<Sprite>> buttonBodies; // next, later, an advert's
    Ref<CanvasGroup> group;
    DressUpTaskItem model;
    Tween ButtonSequence;
};

} // namespace NerioGame

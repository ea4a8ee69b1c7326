#pragma once

#include "engine/render/particle_system.h"
#include "game/dressup/minitasks/mini_task_bar_dialog.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_choices.h"
#include "game/dressup/minitasks/mini_task_data.h"
#include "game/dressup/minitasks/pumpkin_spine_manager.h"

namespace NerioGame {

// A pumpkin is washed, scooped out, carved and lit, a task for each. A choice is kept as soon as it is selected.
class PumpkinDialog : public MiniTaskBarDialog
{
    FIELDS(PumpkinDialog, MiniTaskBarDialog, CollectionCell, Container, NailStart)
public:
    void RefreshUI();
    void ClickCollectionCell(Ptr<DRSkins> skin, Ref<NailArtDialogCollectionCell> cell);
    void ClickConfirm() override;
    void CloseView() override;
    void UpdateSpine(); // as the current character has it

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    std::vector<Ptr<DRSkins>> Offered() const;
    void Choose(Ptr<DRSkins> skin, Ref<NailArtDialogCollectionCell> cell);
    void OnChangeComplete();

    Ref<NailArtDialogCollectionCell> CollectionCell;
    Ref<Object> Container;
    Ref<ParticleSystem> NailStart;
    Ref<PumpkinSpineManager> SpineManager;
    MiniTaskChoices<NailArtDialogCollectionCell> CellList;
    PumpkinDialogData data;
};

} // namespace NerioGame

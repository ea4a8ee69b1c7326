#pragma once

#include "engine/render/particle_system.h"
#include "game/dressup/minitasks/manicure_spine_manager.h"
#include "game/dressup/minitasks/mini_task_bar_dialog.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_choices.h"
#include "game/dressup/minitasks/mini_task_data.h"

namespace NerioGame {

// Nails are painted. Nothing is chosen at first; each design that is tapped runs over them, and is kept.
class NailArtDialog : public MiniTaskBarDialog
{
    FIELDS(NailArtDialog, MiniTaskBarDialog, CollectionCell, Container, NailStart, NailEnd)
public:
    void RefreshUI();
    void ClickCollectionCell(Ptr<DRSkins> row, Ref<NailArtDialogCollectionCell> cell);
    void ClickConfirm() override;
    void CloseView() override;
    void UpdateSpine(); // as the current character has them

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    Routine CloseSoon();

    Ref<NailArtDialogCollectionCell> CollectionCell;
    Ref<Object> Container;
    Ref<ParticleSystem> NailStart, NailEnd;
    Ref<ManicureSpineManager> SpineManager;
    MiniTaskChoices<NailArtDialogCollectionCell> CellList;
    NailArtDlgData data;
};

} // namespace NerioGame

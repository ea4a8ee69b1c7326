/*
 * Fills the cells of the bars from table rows. Each RefreshUI also keeps the row in data, because
 * a later click hands that row to clickBlock. Selected changes only the look; which cell is
 * selected is known to MiniTaskChoices.
 */
#include "game/dressup/minitasks/mini_task_cell.h"

#include "engine/assets/assets.h"
#include "game/data/asset_utility.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_dinner_skin.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(SpecialTaskCollectionCell);
REGISTER_TYPE(DinnerDialogCollectionCell);
REGISTER_TYPE(NailArtDialogCollectionCell);

void MiniTaskCell::Selected(bool selected)
{
    BorderImage->SetSprite(selected ? SelectBorderSprite : DefaultBorderSprite);
    check->SetActive(selected);
}

void SpecialTaskCollectionCell::RefreshUI(Ptr<DRSpecialTaskSkin> row)
{
    data = row;
    Icon->SetSprite(Assets::Load<Sprite>("SpecialIcons/" + row->SpriteName));
    Lable->SetText(RowText(row->Title, row->TitleLocalID));
}

void DinnerDialogCollectionCell::RefreshUI(Ptr<DRDinnerSkin> row)
{
    data = row;
    Icon->SetSprite(Assets::Load<Sprite>("BookDInner/" + row->SpriteName));
    auto words = GameEntry::Localization();
    // Title is either a key of the localization or the words themselves: without an entry it is
    // shown as it is.
    Lable->SetText(words->Has(row->Title) ? words->Get(row->Title) : row->Title);
}

void NailArtDialogCollectionCell::RefreshUI(Ptr<DRSkins> row)
{
    data = row;
    Icon->SetSprite(AssetUtility::LoadSpriteSync("DressUp/" + row->SpriteName));
}

} // namespace NerioGame

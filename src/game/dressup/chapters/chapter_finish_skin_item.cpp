/*
 * Fills the icon of a chapter's reward: the record is kept, and an IconName of "bag" loads the
 * sprite DressUp/bag at once.
 */
#include "game/dressup/chapters/chapter_finish_skin_item.h"

#include "engine/core/format.h"
#include "game/data/asset_utility.h"

namespace NerioGame {

REGISTER_TYPE(ChapterFinishSkinItem);

void ChapterFinishSkinItem::RefreshUI(const ChapterRewardRecord& record)
{
    data = record;
    ContenImage->SetSprite(AssetUtility::LoadSpriteSync(Format("DressUp/{0}", record.IconName)));
}

} // namespace NerioGame

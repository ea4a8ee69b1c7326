/*
 * Looks up the form's template in the asset table and asks for it to be loaded later; a form
 * without an entry is skipped.
 */
#include "game/ui/read_ahead.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "game/data/asset_table.h"
#include "game/framework/prelude.h"

namespace NerioGame {

void ReadAhead(UIFormType form)
{
    if (auto asset = AssetTable::AssetInfoByAssetID(static_cast<int>(form)))
        Assets::LoadLater<Template>(asset->ProjectPath(), {});
}

} // namespace NerioGame

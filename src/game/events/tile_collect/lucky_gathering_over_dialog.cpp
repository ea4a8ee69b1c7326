/*
 * Shows the step stored when the phase ended, as the manager's own may belong to the next phase by
 * now, and words what follows by whether collecting is open.
 */
#include "game/events/tile_collect/lucky_gathering_over_dialog.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringOverDialog);

void LuckyGatheringOverDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    whenClosed = userData.Or(LuckyGatheringOverDialogData()).closeAction;
    auto& collection = TileCollectManager::Instance();
    maxLevel->SetText(std::to_string(collection.TileCollectOverStep()));
    next->SetText(GameEntry::Localization()->Get(collection.IsCollectEnable() ? "92712" : "92714"));
}

} // namespace NerioGame

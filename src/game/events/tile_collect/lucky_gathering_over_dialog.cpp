#include "game/events/tile_collect/lucky_gathering_over_dialog.h"

#include <utility>

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringOverDialog);

void LuckyGatheringOverDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(LuckyGatheringOverDialogData());
    auto& collection = TileCollectManager::Instance();
    maxLevel->SetText(std::to_string(collection.TileCollectOverStep()));
    next->SetText(GameEntry::Localization()->Get(collection.IsCollectEnable() ? "92712" : "92714"));
}

void LuckyGatheringOverDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) std::exchange(data, {}).closeAction();
}

} // namespace NerioGame

#include "game/events/tile_collect/lucky_gathering_over_dialog.h"

#include <utility>

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringOverDialog);

void LuckyGatheringOverDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(LuckyGatheringOverDialogData());
    maxLevel->SetText(std::to_string(TileCollectManager::Instance().TileCollectOverStep()));
}

void LuckyGatheringOverDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) std::exchange(data, {}).closeAction();
}

} // namespace NerioGame

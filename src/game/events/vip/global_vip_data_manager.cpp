#include "game/events/vip/global_vip_data_manager.h"

#include "game/player/user_model.h"

namespace NerioGame {

static const Answer extraLives(UserModel::extraLives, [] { return GlobalVipDataManager::Instance().GetMaxLive(); });

} // namespace NerioGame

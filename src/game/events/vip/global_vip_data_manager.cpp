/*
 * Answers `UserModel::extraLives` with the club's number, and says when silver coins suffice for a
 * membership that the player doesn't have yet.
 */
#include "game/events/vip/global_vip_data_manager.h"

#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

static const Answer extraLives(UserModel::extraLives, [] { return GlobalVipDataManager::Instance().GetMaxLive(); });

bool GlobalVipDataManager::CanActiviteSliver() const
{
    return isEnabled && !hasSliverVip && ProxyManager::userProxy()->Model().SliverCoinCount > 99;
}

} // namespace NerioGame

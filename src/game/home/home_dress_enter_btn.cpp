#include "game/home/home_dress_enter_btn.h"

#include "game/data/rows/dr_characters.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(HomeDressEnterBtn);

void HomeDressEnterBtn::RefreshUI()
{
    auto player = ProxyManager::userProxy();
    auto character = player ? player->GetCurrentDRCharacter() : nullptr;
    icon->SetSprite(!character || character->IsHuman == 1 ? ClothSprite : RoomSprite);
}

} // namespace NerioGame

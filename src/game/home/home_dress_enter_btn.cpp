/*
 * Chooses the button's icon and label by whether the player's current character is human, each
 * time it is activated or refreshed.
 */
#include "game/home/home_dress_enter_btn.h"

#include "app/localization.h"
#include "game/data/rows/dr_characters.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(HomeDressEnterBtn);

void HomeDressEnterBtn::RefreshUI()
{
    auto player = ProxyManager::userProxy();
    auto character = player ? player->GetCurrentDRCharacter() : nullptr;
    // Without a player or a character the button falls back to clothes.
    bool isHuman = !character || character->IsHuman == 1;
    icon->SetSprite(isHuman ? ClothSprite : RoomSprite);
    label->SetText(GameEntry::Localization()->Get(isHuman ? ClothText : RoomText));
}

} // namespace NerioGame

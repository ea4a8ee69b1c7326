/*
 * Shows a hand with painted nails by combining two skins, the hand's and the nail design's, with
 * the nails on top. The design in nailSkinName comes from the player's record or from UpdateSkin
 * with a path, which also records it.
 */
#include "game/dressup/minitasks/manicure_spine_manager.h"

#include "engine/core/text.h"
#include "game/data/rows/dr_characters.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(ManicureSpineManager);

void ManicureSpineManager::Started()
{
    // In story mode the record would overwrite a design set before the start.
    if (!isStoryMode) ResetLastSkin();
    UpdateSkin();
}

void ManicureSpineManager::ResetLastSkin()
{
    nailSkinName = ProxyManager::userProxy()->Model().CurrentCharacter->nailSkin.value_or("");
}

// "Hand-juna" for "Characters/Juna"; whoever has no hand of her own shows the common one.
std::string ManicureSpineManager::Hand() const
{
    auto row = ProxyManager::userProxy()->GetCurrentDRCharacter();
    // A path without a slash is used whole: rfind gives npos, and npos + 1 is 0.
    std::string own = row ? "Hand-" + ToLower(row->PrefabPath.substr(row->PrefabPath.rfind('/') + 1)) : "";
    return skeletonGraphic->Data()->FindSkin(own) ? own : "Hand";
}

void ManicureSpineManager::UpdateSkin()
{
    Combine("Hand", {Hand(), nailSkinName});
}

void ManicureSpineManager::UpdateSkin(const std::string& path)
{
    auto player = ProxyManager::userProxy();
    player->SetSkinPath(player->Model().CurrentCharacter->characID, ChangeSectionTypeMakeUp, MakeUpTypeNailArt, path);
    nailSkinName = path;
    UpdateSkin();
}

} // namespace NerioGame

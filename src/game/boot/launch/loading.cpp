/*
 * Asks for the scene `CandyGameScene` as soon as the component starts.
 */
#include "game/boot/launch/loading.h"

#include "engine/core/scene.h"
#include "game/data/asset_utility.h"

namespace NerioGame {

REGISTER_TYPE(Loading);

void Loading::Started()
{
    Scenes::Load(AssetUtility::GetSceneAsset("CandyGameScene"));
}

} // namespace NerioGame

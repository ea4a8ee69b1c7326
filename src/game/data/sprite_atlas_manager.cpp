/*
 * Finds a picture by the id of its folder and its own name, and remembers each folder path after
 * the first lookup.
 */
#include "game/data/sprite_atlas_manager.h"

#include "engine/assets/assets.h"
#include "game/data/asset_table.h"

namespace NerioGame {

std::string SpriteAtlasManager::GetSpriteAtlas(int atlasId)
{
    // `[]` adds an empty entry for a new id. Empty means not found yet, so an unknown id is looked
    // up again on each call.
    std::string& folder = m_SpriteAtlasMap[atlasId];
    if (folder.empty()) {
        auto info = AssetTable::AssetInfoByAssetID(atlasId);
        if (info) folder = info->ResourcePath();
    }
    return folder;
}

Ptr<Sprite> SpriteAtlasManager::GetSprite(int atlasId, std::string_view spriteName)
{
    std::string path = GetSpriteAtlas(atlasId).append("/").append(spriteName);
    return Assets::Exists(path) ? Assets::Load<Sprite>(path) : nullptr;
}

} // namespace NerioGame

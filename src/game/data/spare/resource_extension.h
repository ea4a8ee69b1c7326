#pragma once

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "game/data/asset_table.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Assets by their id. One that no asset table knows is named in the log, and nothing else happens.
struct ResourceExtension
{
    static bool HasAsset(int assetId)
    {
        auto info = Find(assetId);
        return info && Assets::Exists(info->ProjectPath());
    }
    template<class T>
    static void LoadAsset(int assetId, Action<Ptr<T>, const AssetAnswer&> done = {}, int priority = 0,
                          Any userData = {})
    {
        auto info = Find(assetId);
        if (info) Assets::LoadLater<T>(info->ProjectPath(), std::move(done), priority, std::move(userData));
    }

private:
    static Ptr<const AssetInfo> Find(int assetId)
    {
        auto info = AssetTable::AssetInfoByAssetID(assetId);
        if (!info) Log::Error("Asset Info is not exist assetid = {0}", assetId);
        return info;
    }
};

} // namespace NerioGame

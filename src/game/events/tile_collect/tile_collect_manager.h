#pragma once

#include "engine/assets/assets.h"
#include "engine/render/texture.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the collection of tiles: none are counted yet.
struct TileCollectManager : Singleton<TileCollectManager>
{
    void Init() {}
    bool HasCollect() const { return hasCollect; }
    bool ShowCollectProgressContinue(int /*collected*/) const { return false; } // they complete a stage
    Ptr<Sprite> GetCollectProcessIcon() const { return nullptr; }

    bool hasCollect = false; // tests collect some
};

} // namespace NerioGame

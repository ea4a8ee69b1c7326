#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the collection of tiles: none are counted yet.
struct TileCollectManager : Singleton<TileCollectManager>
{
    void Init() {}
};

} // namespace NerioGame

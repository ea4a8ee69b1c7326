#pragma once

#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/action.h"
#include "engine/render/texture.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What the dialog at its end opens with
struct LuckyGatheringOverDialogData
{
    Action<> closeAction;
};

// Stands for the collection of tiles: none are counted yet.
struct TileCollectManager : Singleton<TileCollectManager>
{
    void Init() {}
    bool IsCollectEnable() const { return isEnabled; }
    float HasLeftTime() const { return 0; } // s
    bool HasCollectNum() const { return false; }
    void TileOverState(int /*phasesBefore*/) { TileCollectOver = false; }
    bool FirstOpen() { return !std::exchange(hasOpened, true); } // begins it; false when it has begun
    bool HasCollect() const { return hasCollect; }
    bool ShowCollectProgressContinue(int /*collected*/) const { return false; } // they complete a stage
    Ptr<Sprite> GetCollectProcessIcon() const { return nullptr; }

    bool NewPhase = false, TileCollectOver = false, TileCollectNewGuide = false;
    bool hasCollect = false, isEnabled = false, hasOpened = false; // tests collect some
};

} // namespace NerioGame

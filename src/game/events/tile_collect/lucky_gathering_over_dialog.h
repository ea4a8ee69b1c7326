#pragma once

#include "engine/ui/text.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The end of a phase of the tile collection, and how far the player has come
class LuckyGatheringOverDialog : public BaseDialog
{
    FIELDS(LuckyGatheringOverDialog, BaseDialog, maxLevel, next)
protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Text> maxLevel;
    Ref<Text> next; // what follows, or that it soon will
};

} // namespace NerioGame

#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// Says what the tile collection asks for now, and leads into the next level.
class LuckyGatheringDialog : public BaseDialog
{
    FIELDS(LuckyGatheringDialog, BaseDialog)
    ACTIONS(PlayGame)
private:
    void PlayGame();
};

} // namespace NerioGame

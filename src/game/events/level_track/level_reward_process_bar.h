#pragma once

#include "game/events/common/level_event_cell.h"

namespace NerioGame {

// The way of a new player's first levels, with presents on it: `afterAction` comes when it has been seen.
class LevelRewardProcessBar : public LevelEventCell
{
    FIELDS(LevelRewardProcessBar, LevelEventCell)
public:
    void Load(bool hasActivity, const Action<>& afterAction, bool /*actionAfterShow*/)
    {
        AfterAction = afterAction;
        if (!hasActivity) TryShow();
    }
    bool TryShow()
    {
        AfterAction();
        return false;
    }
    void Hide() {}
    bool IsAniamting() const { return false; }

private:
    Action<> AfterAction;
};

} // namespace NerioGame

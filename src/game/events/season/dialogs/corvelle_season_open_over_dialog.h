/*
 * A dialog for either end of a season, which reports the button that closed it to whoever opened
 * it.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A season begins, or is over.
class CorvelleSeasonOpenOverDialog : public BaseDialog
{
    FIELDS(CorvelleSeasonOpenOverDialog, BaseDialog, title, countdown, description, buttonText, opening, over,
           nextSeason)
    ACTIONS(ClickPlay, ClickClose)
protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ClickPlay();
    void ClickClose() { Leave(SeasonOpenOverData::closed); }
    void Leave(int button);

    Ref<Text> title, countdown, description, buttonText, nextSeason;
    Ref<Object> opening, over; // what only one of them shows
    // Its closeAction is emptied when used, so after closing the rest of the data may remain but
    // the action doesn't.
    SeasonOpenOverData data;
};

} // namespace NerioGame

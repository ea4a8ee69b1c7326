#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// How the season works, in three pictures. A tap anywhere closes it.
class CorvelleSeasonQuestionDialog : public BaseDialog
{
    FIELDS(CorvelleSeasonQuestionDialog, BaseDialog)
};

} // namespace NerioGame

/*
 * Only registers the dialog's type; its behaviour comes from BaseDialog.
 */
#include "game/events/season/dialogs/corvelle_season_question_dialog.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonQuestionDialog);

} // namespace NerioGame

/*
 * Subtracts the stored moment of the last showing from the present Unix time, in seconds.
 */
#include "game/events/daily/spare/sign_in_popup_gate.h"

#include "engine/io/preferences.h"
#include "game/framework/time_util.h"

namespace NerioGame {

int64_t SignInPopupGate::SecondsSinceLastShow() const
{
    return TimeUtil::GetUnixNow(true) - Preferences::GetLong("kSignInDialogShowTimeStamp");
}

} // namespace NerioGame

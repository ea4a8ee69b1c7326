#pragma once

#include "engine/core/routine.h"
#include "engine/tween/tween.h"

namespace engine {

// A routine's wait until a tween has ended or was killed:
//
//     Tween growing = ScaleTo(*gift, 1, 0.3f);
//     co_await EndOf(growing);
inline Wait EndOf(Tween tween)
{
    return Until([tween] { return !tween.IsRunning(); });
}

} // namespace engine

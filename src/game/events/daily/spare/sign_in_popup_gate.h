#pragma once

#include <cstdint>

#include "game/framework/singleton.h"
#include "game/services/daily_counter.h"

namespace NerioGame {

// How often the calendar was shown today, and how long ago.
class SignInPopupGate : public LazySingleton<SignInPopupGate>
{
public:
    int64_t SecondsSinceLastShow() const; // since 1970 when it never was

    const DailyCounter showCounter{"kSignInShowCounter", false, false};

private:
    friend LazySingleton<SignInPopupGate>;
    SignInPopupGate() = default;
};

} // namespace NerioGame

#pragma once

#include <memory>
#include <vector>

#include "engine/core/per_run.h"
#include "game/framework/hook.h"

namespace NerioGame {

// Held while the player is on the way to another screen: from the tap that decides where to go until the screen is
// there. Meanwhile no press counts, and dialogs that open by themselves wait. Keep it in the routine or callback that
// goes on; it ends when the last copy is gone, whatever happens there. Call `End` before the new screen opens.
class Way
{
public:
    Way();
    void End() const;

    static bool IsUnderWay();
    static inline constinit Hook<void()> hasEnded = [] {}; // dialogs that waited may open now

private:
    struct Leg;

    static inline engine::PerRun<std::vector<std::weak_ptr<Leg>>> legs;

    std::shared_ptr<Leg> leg;
};

} // namespace NerioGame

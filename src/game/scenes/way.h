#pragma once

#include <memory>
#include <vector>

#include "engine/core/per_run.h"
#include "game/framework/hook.h"

namespace NerioGame {

// The player is on the way: from the tap that decides where to until they are there. Meanwhile no press begins, and
// what shows by itself waits. Whoever leads on keeps one of these in the routine or the callback that goes on, so that
// it ends with them, whatever happens to them, and ends it before what it has led to opens. Copies are the same way.
class Way
{
public:
    Way();
    void End() const;

    static bool IsUnderWay();
    static inline constinit Hook<void()> hasEnded = [] {}; // what waits may show

private:
    struct Leg;

    static inline engine::PerRun<std::vector<std::weak_ptr<Leg>>> legs;

    std::shared_ptr<Leg> leg;
};

} // namespace NerioGame

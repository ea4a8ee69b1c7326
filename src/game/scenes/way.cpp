#include "game/scenes/way.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"

namespace NerioGame {

struct Way::Leg
{
    ~Leg() { End(); }
    void End()
    {
        if (!std::exchange(isOver, true)) hasEnded();
    }
    // After this time something must have gone wrong, and the player needs the buttons back.
    bool IsUnderWay() const
    {
        constexpr double longest = 30; // s
        return !isOver && engine::Clock::RealNow() - begun < longest;
    }

private:
    double begun = engine::Clock::RealNow();
    bool isOver = false;
};

Way::Way() : leg(std::make_shared<Leg>())
{
    std::erase_if(*legs, [](auto& each) { return each.expired(); });
    legs->push_back(leg);
}

void Way::End() const
{
    leg->End();
}

bool Way::IsUnderWay()
{
    return std::ranges::any_of(*legs, [](auto& each) {
        auto leg = each.lock();
        return leg && leg->IsUnderWay();
    });
}

} // namespace NerioGame

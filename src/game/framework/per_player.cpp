#include "game/framework/per_player.h"

#include <utility>
#include <vector>

namespace NerioGame {

static PerRun<std::vector<std::pair<void (*)(void*), void*>>> remembered;

// Forgetting one object may create another anew; the loop then forgets that one, too.
void PlayersMemory::Forget()
{
    while (!remembered->empty()) {
        auto [forget, what] = remembered->back();
        remembered->pop_back();
        forget(what);
    }
}

void PlayersMemory::Add(void (*forget)(void*), void* what)
{
    remembered->emplace_back(forget, what);
}

} // namespace NerioGame

#pragma once

#include <optional>

#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the game has in memory of a player. It ends when the account is closed: the next one finds everything as new.
class PlayersMemory
{
public:
    static void Forget(); // the youngest first

    // `forget` is called once, with `what`.
    static void Add(void (*forget)(void* what), void* what = nullptr);
};

// A `PerRun` that also begins anew with each player.
template<class T> class PerPlayer
{
public:
    T& operator*()
    {
        if (!*value) {
            value->emplace();
            PlayersMemory::Add([](void* self) { static_cast<PerPlayer*>(self)->value->reset(); }, this);
        }
        return **value;
    }
    T* operator->() { return &**this; }

private:
    PerRun<std::optional<T>> value;
};

} // namespace NerioGame

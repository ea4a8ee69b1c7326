#pragma once

#include <vector>

#include "engine/core/per_run.h"
#include "game/framework/containers.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lends out lists that keep their room, so that what runs in every frame needs no new one. Each is given back once.
template<class T> class ListPool
{
public:
    static std::vector<T>& Get() { return Lists().Get(); } // empty
    static void Release(std::vector<T>& list) { Lists().Release(list); }

private:
    struct Pool : GenericObjectPool<std::vector<T>>
    {
        Pool() : GenericObjectPool<std::vector<T>>({}, [](std::vector<T>& list) { list.clear(); }) {}
    };
    static Pool& Lists()
    {
        static PerRun<Pool> pool;
        return *pool;
    }
};

} // namespace NerioGame

#pragma once

#include "engine/assets/template.h"
#include "engine/core/pool.h"
#include "game/framework/prelude.h"

namespace MatchGame::Common {

// Idle copies of one template: pieces, effects, sound players. Half of `initialSize` is made when the scene begins;
// then it grows whenever it is empty.
class ObjectPool : public Component
{
    FIELDS(ObjectPool, Component, source, initialSize)
public:
    Object& GetObject(); // an active copy, at its last place
    Object& GetObject(Vec3 at);
    template<class T> Ref<T> Take(Vec3 at) { return GetObject(at).template Get<T>(); }
    bool ReturnObject(Object& copy); // always returns false; returning a copy twice does nothing
    void Reset();                    // takes back whatever is out, wherever it hangs
    bool IsPoolFull() const { return copies.IdleCount() > initialSize / 2; }
    int IdleCount() const { return copies.IdleCount(); }

    std::string source; // the template's path; read with the first copy
    int initialSize = 0;

protected:
    void Started() override;

private:
    void Fill(int size);

    Pool<> copies;
    bool isFilled = false;
};

// Shows an effect, which goes back to its pool by itself. Does nothing without a pool.
Ref<Object> ShowEffect(const Ref<ObjectPool>& pool, Vec3 at);

// Returns a copy to the pool that it came from
void GiveBack(Component& copy);

} // namespace MatchGame::Common

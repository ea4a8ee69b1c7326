#pragma once

#include "engine/core/component.h"
#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

namespace NerioGame {

enum class Stays
{
    First, // as long as it exists
    Last
};

// A component of which one stands in the scene: `NetworkErrorUI::Instance()`, nothing while there is none. Of several,
// it is the first or the last that was created.
template<class T, Stays which = Stays::First, class Base = Component> class InScene : public Base
{
public:
    static Ref<T> Instance() { return *instance; }

protected:
    void Created() override
    {
        Base::Created();
        if (which == Stays::Last || !*instance) *instance = static_cast<T*>(this);
    }

private:
    static inline PerRun<Ref<T>> instance;
};

} // namespace NerioGame

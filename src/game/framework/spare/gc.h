#pragma once

#include "engine/core/component.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Gives memory back once: what nobody uses any more of the loaded assets goes, and then it goes itself.
class GC : public Component
{
public:
    void UnloadUnusedAssets(Action<> callback);

private:
    void Update() override;

    bool m_Operation = false;
    Action<> m_Callback;
};

} // namespace NerioGame

#pragma once

#include "engine/core/component.h"

namespace NerioGame {

// Gives memory back once: what nobody uses any more of the loaded assets goes, and then it goes itself.
class GC : public engine::Component
{
public:
    void UnloadUnusedAssets(engine::Action<> callback);

private:
    void Update() override;

    bool m_Operation = false;
    engine::Action<> m_Callback;
};

} // namespace NerioGame

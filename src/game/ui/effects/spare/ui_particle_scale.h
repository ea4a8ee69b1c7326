#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/canvas.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Keeps the particles below it as large beside the interface as they were drawn, however tall the screen is.
class UIParticleScale : public Component
{
    FIELDS(UIParticleScale, Component, AutoStart)
public:
    struct ScaleData
    {
        Ref<Object> transform;
        Vec3 beginScale{1};
    };

    bool AutoStart = true;
    std::vector<ScaleData> scaleDatas; // of what was there when it was created

    void Resize();

protected:
    void Created() override;
    void Started() override;

private:
    Ref<CanvasScaler> m_scaler;
    Ref<Canvas> m_cancas;
};

} // namespace NerioGame

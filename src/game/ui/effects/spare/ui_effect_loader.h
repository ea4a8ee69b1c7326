#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class UIDepth;
class UIParticleScale;

// Puts one effect under its element, in the right place between the canvases.
class UIEffectLoader : public Component
{
    FIELDS(UIEffectLoader, Component, m_EffectAssetId, m_EffectTemp, m_AutoStart, m_Order, m_ScreenAdaptation,
           m_BaseScale)
public:
    void LoadEffect(); // unless there is one
    void ClearEffect();
    void ChangeEffect(int effectId);
    void Reload();

    Ref<Object> MainPartical;
    Ref<UIDepth> EffectDepth;
    Ref<UIParticleScale> ParticleScale;
    bool Loaded = false;

protected:
    void Started() override;

private:
    Ref<Object> MakeEffect();

    int m_EffectAssetId = 0;
    Ref<Object> m_EffectTemp; // copied in place of that asset
    bool m_AutoStart = true;
    int m_Order = 0; // from the canvas around
    bool m_ScreenAdaptation = true;
    float m_BaseScale = 1; // without that adaptation
};

} // namespace NerioGame

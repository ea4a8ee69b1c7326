#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace NerioGame {

class UIDepth;
class UIParticleScale;

// Puts one effect under its element, in the right place between the canvases.
class UIEffectLoader : public engine::Component
{
    FIELDS(UIEffectLoader, Component, m_EffectAssetId, m_EffectTemp, m_AutoStart, m_Order, m_ScreenAdaptation,
           m_BaseScale)
public:
    void LoadEffect(); // unless there is one
    void ClearEffect();
    void ChangeEffect(int effectId);
    void Reload();

    engine::Ref<engine::Object> MainPartical;
    engine::Ref<UIDepth> EffectDepth;
    engine::Ref<UIParticleScale> ParticleScale;
    bool Loaded = false;

protected:
    void Started() override;

private:
    engine::Ref<engine::Object> MakeEffect();

    int m_EffectAssetId = 0;
    engine::Ref<engine::Object> m_EffectTemp; // copied in place of that asset
    bool m_AutoStart = true;
    int m_Order = 0; // from the canvas around
    bool m_ScreenAdaptation = true;
    float m_BaseScale = 1; // without that adaptation
};

} // namespace NerioGame

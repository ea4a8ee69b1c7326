/*
 * Scales particle systems by the height of the canvas, always starting from the scales noted at
 * creation, so that repeated calls of `Resize` don't add up.
 */
#include "game/ui/effects/spare/ui_particle_scale.h"

#include "engine/render/particle_system.h"

namespace NerioGame {

REGISTER_TYPE(UIParticleScale);

void UIParticleScale::Created()
{
    for (ParticleSystem* particles : Owner().GetAllBelow<ParticleSystem>(true))
        scaleDatas.push_back({particles->Owner(), particles->Owner().LocalScale()});
}

void UIParticleScale::Started()
{
    if (AutoStart) Resize();
}

void UIParticleScale::Resize()
{
    if (!m_scaler) {
        m_scaler = Owner().GetAbove<CanvasScaler>(false);
        // Without a scaler above, the scales stay as they are, and the next call looks again.
        if (!m_scaler) return;
        m_cancas = m_scaler->Get<Canvas>();
    }
    // The reference height over the canvas height in its own units: 1080 over 2160 pixels at a
    // scale factor of 1.5, which is 1440, gives 0.75.
    float factor = m_scaler->Reference().y / (m_cancas->PixelRect().height / m_cancas->ScaleFactor());
    for (auto& data : scaleDatas) {
        // A particle object may have been destroyed since it was noted.
        if (data.transform) data.transform->SetLocalScale(factor * data.beginScale);
    }
}

} // namespace NerioGame

/*
 * Makes an effect under its element, resets its place and layer, and gives it a depth and a scale.
 * `Loaded` guards the whole: `LoadEffect` returns while it is set, and `ClearEffect` takes it
 * back. So `ChangeEffect` and `Reload` have to clear before they load.
 */
#include "game/ui/effects/spare/ui_effect_loader.h"

#include "engine/assets/template.h"
#include "engine/core/log.h"
#include "engine/core/rectangle.h"
#include "game/ui/effects/spare/ui_particle_scale.h"
#include "game/ui/ui_depth.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(UIEffectLoader);

void UIEffectLoader::Started()
{
    if (m_AutoStart) LoadEffect();
}

void UIEffectLoader::LoadEffect()
{
    if (Loaded) return;
    MainPartical = MakeEffect();
    // Stays false after a failure, so that a later call tries again.
    Loaded = static_cast<bool>(MainPartical);
    if (!Loaded) {
        Log::Error("Load Effect Fail,EffectAssetId {0} Or Reference is null", m_EffectAssetId);
        return;
    }
    MainPartical->SetLocalPosition(Vec3(0));
    MainPartical->SetLocalAngles(Vec3(0));
    MainPartical->SetLocalScale(1.0f);
    MainPartical->SetActive(true);
    MainPartical->SetLayerBelow(Owner().Layer()); // for the camera that shows it

    EffectDepth = MainPartical->Add<UIDepth>();
    EffectDepth->order = m_Order;
    EffectDepth->isUI = false;
    EffectDepth->Refresh();
    // `UIParticleScale` notes the scales when it is created, so it is added after the scale was
    // set to 1 above. Without it the fixed `m_BaseScale` counts.
    if (m_ScreenAdaptation)
        ParticleScale = MainPartical->Add<UIParticleScale>();
    else
        MainPartical->SetLocalScale(m_BaseScale);
}

Ref<Object> UIEffectLoader::MakeEffect()
{
    // A template object set in the fields goes before the asset id, which then isn't looked at.
    if (m_EffectTemp) return m_EffectTemp->Clone(Owner());
    auto effect = UIExtension::LoadAssetSync<Template>(m_EffectAssetId);
    return effect ? Ref<Object>(effect->Instantiate(Owner())) : nullptr;
}

void UIEffectLoader::ClearEffect()
{
    // The depth and the particle scale sit on this object, so their references are dropped along
    // with it.
    if (MainPartical) MainPartical->Destroy();
    MainPartical = nullptr;
    EffectDepth = nullptr;
    ParticleScale = nullptr;
    Loaded = false;
}

void UIEffectLoader::ChangeEffect(int effectId)
{
    ClearEffect();
    m_EffectAssetId = effectId;
    LoadEffect();
}

void UIEffectLoader::Reload()
{
    ClearEffect();
    LoadEffect();
}

} // namespace NerioGame

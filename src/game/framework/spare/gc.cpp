/*
 * Starts releasing unused assets, then polls in Update until that has ended, calls back once and
 * destroys itself.
 */
#include "game/framework/spare/gc.h"

#include "engine/assets/assets.h"

namespace NerioGame {

void GC::UnloadUnusedAssets(Action<> callback)
{
    m_Callback = std::move(callback);
    Assets::ReleaseUnused();
    m_Operation = true;
}

void GC::Update()
{
    if (!m_Operation || Assets::IsReleasing()) return;
    m_Operation = false;
    m_Callback();
    Destroy();
}

} // namespace NerioGame

/*
 * Keeps the list of running drawables in drawing order, and handles the materials of renderers. A
 * drawable joins the list when activated and leaves it when deactivated; it remembers its index
 * there, so removal needs no search. Adding and removing may upset the order, which holds again
 * after `Sort`.
 */
#include "engine/render/drawable.h"

#include <algorithm>

#include "engine/core/per_run.h"
#include "engine/render/camera.h"
#include "engine/render/drawables.h"
#include "engine/render/graphics.h"

namespace engine {

void Drawable::Activated()
{
    Drawables::Get().Add(*this);
}

void Drawable::Deactivated()
{
    Drawables::Get().Remove(*this);
}

bool Drawable::IsSeenBy(const Camera& camera) const
{
    return camera.layers.Has(Owner().Layer());
}

void Renderer::SetMaterial(std::shared_ptr<Material> material)
{
    m_keptMaterial = std::move(material);
    m_material = m_keptMaterial.get();
    m_ownsMaterial = false;
}

Material& Renderer::OwnMaterial()
{
    if (!m_ownsMaterial) {
        SetMaterial(m_material ? m_material->Copy() : std::make_shared<Material>());
        // `SetMaterial` clears this flag, so it is set afterwards. A material set later is
        // therefore copied again at the next call.
        m_ownsMaterial = true;
    }
    return *m_material;
}

Drawables& Drawables::Get()
{
    static PerRun<Drawables> drawables;
    return *drawables;
}

void Drawables::Add(Drawable& drawable)
{
    drawable.m_index = m_entries.size();
    m_entries.push_back({&drawable, {}, ++m_activations});
}

void Drawables::Remove(Drawable& drawable)
{
    size_t index = drawable.m_index;
    // The index may be stale, or 0 for a drawable that was never added, so the entry must also
    // point back to it. Removing twice does nothing.
    if (index >= m_entries.size() || m_entries[index].drawable != &drawable) return;
    m_entries[index] = m_entries.back(); // the next sorting puts it right
    m_entries[index].drawable->m_index = index;
    m_entries.pop_back();
}

bool Drawables::IsComing(const Drawable& drawable) const
{
    if (!Graphics::IsReady()) return false;
    size_t index = drawable.m_index;
    return index < m_entries.size() && m_entries[index].drawable == &drawable && m_entries[index].isComing;
}

void Drawables::SortCameras()
{
    if (!std::ranges::is_sorted(cameras, {}, &Camera::depth)) std::ranges::stable_sort(cameras, {}, &Camera::depth);
}

void Drawables::Sort()
{
    for (Entry& entry : m_entries) entry.place = entry.drawable->Place();
    if (std::ranges::is_sorted(m_entries, {}, &Entry::Key)) return;
    // Activation numbers settle equal places, so the earlier activated is drawn first and the sort
    // needn't be stable.
    std::ranges::sort(m_entries, {}, &Entry::Key);
    for (size_t i = 0; i < m_entries.size(); ++i) m_entries[i].drawable->m_index = i;
}

} // namespace engine

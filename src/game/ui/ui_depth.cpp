/*
 * Sets drawing orders, either relative to the canvas around an object or as a shift of what the
 * renderers have now. The two effect classes collect their renderers once, at the start, so later
 * passes don't reach renderers added since and skip those that are gone.
 */
#include "game/ui/ui_depth.h"

#include <algorithm>
#include <map>

#include "engine/ui/canvas.h"

namespace NerioGame {

std::vector<Ref<Drawable>> RenderersBelow(Object& object)
{
    std::vector<Ref<Drawable>> renderers;
    for (Drawable* drawable : object.GetAllBelow<Drawable>()) {
        if (!dynamic_cast<Canvas*>(drawable)) renderers.push_back(drawable);
    }
    return renderers;
}

void UIDepth::Refresh()
{
    auto around = Owner().GetAbove<Canvas>(false);
    // Without a canvas around, the distance counts from 0.
    int depth = (around ? around->Order() : 0) + order;
    if (isUI) {
        auto canvas = Owner().GetOrAdd<Canvas>();
        canvas->SetOverridesOrder(true);
        canvas->SetOrder(depth);
    } else {
        for (auto& renderer : RenderersBelow(Owner())) renderer->SetOrder(depth);
    }
    isRefreshed = true;
}

void UIDepth::Enable(bool enable)
{
    if (enable)
        Refresh();
    else if (auto canvas = Get<Canvas>())
        canvas->Destroy();
}

void UIEffectDepth::Started()
{
    renderers = RenderersBelow(Owner());
    Refresh();
}

void UIEffectDepth::Refresh()
{
    // If no canvas is found, the base depth of the last refresh stays.
    if (auto around = Owner().GetAbove<Canvas>(false)) baseDepth = around->Order();
    AutoSorting();
}

void UIEffectDepth::AutoSorting()
{
    std::map<int, std::vector<Drawable*>> byOrder;
    for (auto& renderer : renderers) {
        // The manual depth moves the border between below and above: with 3, an order of 2 counts
        // as -1 and goes below. Renderers of equal order share a group and stay level.
        if (renderer) byOrder[renderer->Order() - m_ManualDepth].push_back(renderer.Get());
    }
    auto below = static_cast<int>(std::ranges::count_if(byOrder, [](auto& group) { return group.first < 0; }));
    int above = 1;
    for (auto& [order, group] : byOrder) {
        // The map runs from the lowest order up, so the sequence is kept while gaps vanish. With a
        // base of 100, the keys -5, -2, 0 and 7 become 98, 99, 101 and 102; 100 itself stays free
        // for the canvas.
        int depth = order < 0 ? baseDepth - below-- : baseDepth + above++;
        for (Drawable* renderer : group) renderer->SetOrder(depth);
    }
}

void UIEffectDepth::ManualDepth(int manualDepth)
{
    m_ManualDepth = manualDepth;
    AutoSorting();
}

void EffectDepth::Started()
{
    renderers = RenderersBelow(Owner());
    AutoSorting();
}

void EffectDepth::AutoSorting()
{
    for (auto& renderer : renderers) {
        if (renderer) renderer->SetOrder(renderer->Order() + m_ManualDepth);
    }
}

void EffectDepth::ManualDepth(int manualDepth)
{
    // Shifts add up: setting 5 and then 3 takes an order of 1 to 6 and then to 9.
    m_ManualDepth = manualDepth;
    AutoSorting();
}

REGISTER_TYPE(UIDepth);
REGISTER_TYPE(UIEffectDepth);
REGISTER_TYPE(EffectDepth);

} // namespace NerioGame

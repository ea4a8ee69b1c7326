#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/drawable.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Sprites, particles, figures on the object and below it; canvases are none.
std::vector<Ref<Drawable>> RenderersBelow(Object& object);

// Keeps a nested canvas, or the renderers below it, at a fixed distance from the canvas around it.
class UIDepth : public Component
{
    FIELDS(UIDepth, Component, order, isUI)
public:
    int order = 0;
    bool isUI = true; // a canvas of its own; else the renderers below

    void Refresh();
    void Enable(bool enable); // false takes its own canvas away
    bool IsRefreshed() const { return isRefreshed; }

protected:
    void Started() override { Refresh(); }

private:
    bool isRefreshed = false;
};

// Packs the renderers of an interface effect tightly around the canvas it lies in: negative orders just below it, the
// others just above. Each refresh starts from the orders as they are now.
class UIEffectDepth : public Component
{
    FIELDS(UIEffectDepth, Component, m_ManualDepth)
public:
    void Refresh();
    void AutoSorting();
    void ManualDepth(int manualDepth);

protected:
    void Started() override;

private:
    int m_ManualDepth = 0, baseDepth = 0;
    std::vector<Ref<Drawable>> renderers;
};

// Shifts the renderers of an effect in the world; each refresh shifts them again.
class EffectDepth : public Component
{
    FIELDS(EffectDepth, Component, m_ManualDepth)
public:
    void Refresh() { AutoSorting(); }
    void AutoSorting();
    void ManualDepth(int manualDepth);

protected:
    void Started() override;

private:
    int m_ManualDepth = 0;
    std::vector<Ref<Drawable>> renderers;
};

} // namespace NerioGame

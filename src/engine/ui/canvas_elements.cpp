/*
 * Flattens the tree below a canvas into a list of pictures and mask brackets, which it then draws
 * or searches for hits. Gathering gives each element a context with the indices of the group, clip
 * and fade that it lies in; they hold until the next gathering, which rebuilds the lists together.
 * Drawing first brings alphas and areas up to date, then goes through the list once with a stack
 * of open masks. Hits are searched from the end of the same list, so that what is drawn last is
 * found first.
 */
#include "engine/ui/canvas_elements.h"

#include <algorithm>

#include "engine/ui/canvas.h"
#include "engine/ui/mask.h"
#include "engine/ui/running.h"
#include "engine/ui/screen_points.h"

namespace engine {

namespace {

Box Common(const Box& a, const Box& b)
{
    float left = std::max(a.Left(), b.Left()), bottom = std::max(a.Bottom(), b.Bottom());
    float right = std::min(a.Right(), b.Right()), top = std::min(a.Top(), b.Top());
    // Boxes that lie apart give an empty box, not a negative one: for 0 to 10 and 20 to 30 the
    // left is 20, the right is 10, and the width becomes 0.
    return {left, bottom, std::max(right - left, 0.0f), std::max(top - bottom, 0.0f)};
}

Box WorldBox(const Component& component, Edges inwards = {})
{
    Box box = component.Rect()->Local();
    Vec3 a(box.Left() + inwards.left, box.Bottom() + inwards.bottom, 0);
    Vec3 b(box.Right() - inwards.right, box.Top() - inwards.top, 0);
    a = component.Owner().ToWorld(a);
    b = component.Owner().ToWorld(b);
    // A negative scale swaps the corners, so the lower one is looked for again and the size is
    // kept positive.
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

bool PassesFilters(Object& element, Vec2 screen)
{
    bool passes = true;
    for (Ref<Object> at = element; at && passes; at = at->Parent()) {
        ForEachRunning<HitFilter>(*at, [&](HitFilter& filter) { passes = passes && filter.TakesHit(screen); });
        auto canvas = at->Get<Canvas>();
        // Checked after the filters of this object, so those on the overriding canvas itself still
        // count, but none above it.
        if (canvas && canvas->OverridesOrder()) break;
    }
    return passes;
}

} // namespace

// Gathering

void CanvasElements::Gather()
{
    // Cleared before the walk, so that a change reported during it isn't lost.
    m_isStale = false;
    m_groups.clear();
    m_clips.clear();
    m_fades.clear();
    m_elements.clear();
    Context context{&m_canvas};
    // Groups above the canvas still fade it and block its hits. Masks above it are not gathered,
    // so they don't cut a canvas that overrides the order.
    if (auto parent = m_canvas.Owner().Parent()) GatherGroupsAbove(*parent, context);
    Gather(m_canvas.Owner(), context);
}

void CanvasElements::GatherGroupsAbove(const Object& object, Context& context)
{
    // The outermost comes first, so a group's `above` is always a lower index than its own.
    if (auto parent = object.Parent()) GatherGroupsAbove(*parent, context);
    if (auto* group = FindRunning<CanvasGroup>(object)) AddGroup(*group, context);
}

void CanvasElements::AddGroup(CanvasGroup& group, Context& context)
{
    // The alpha of 1 only fills the place until PrepareMasks works it out.
    m_groups.push_back({&group, context.group, 1});
    context.group = static_cast<int>(m_groups.size()) - 1;
}

// The context is passed by value: what an object adds to it holds for the object and those below,
// but not for its siblings.
void CanvasElements::Gather(Object& object, Context context)
{
    if (!object.IsActive()) return;
    CanvasParts parts;
    ForEachRunning<CanvasPart>(object, [&parts](CanvasPart& part) { part.JoinCanvas(parts); });

    if (auto canvas = object.Get<Canvas>(); canvas && canvas != &m_canvas) {
        // Leaves out the whole branch. An overriding canvas gathers it for itself; one that isn't
        // running shows nothing.
        if (!canvas->IsRunning() || canvas->OverridesOrder()) return;
        context.canvas = canvas.Get();
    }
    if (parts.group) AddGroup(*parts.group, context);

    Graphic* graphic = parts.graphic;
    bool isMask = parts.mask && graphic;
    // The bracket opens before the mask's own picture and closes after its children. A mask with
    // one child gives MaskBegin, its picture, the child's picture, MaskEnd.
    if (isMask) m_elements.push_back({Kind::MaskBegin, graphic, context});
    if (graphic) {
        // The graphic came from another canvas, whose list still points to it and has to be
        // gathered again.
        if (graphic->m_drawnBy && graphic->m_drawnBy != &m_canvas) graphic->m_drawnBy->PartsChanged();
        graphic->m_drawnBy = m_canvas;
        bool isUnseen = isMask && !parts.mask->ShowsPicture();
        m_elements.push_back({isUnseen ? Kind::Unseen : Kind::Picture, graphic, context});
    }
    // Added after the object's own picture, so that a rect mask or soft mask cuts only what lies
    // below it. Clips are chained through `above`; of nested fades only the innermost holds.
    if (parts.rectMask) {
        m_clips.push_back({parts.rectMask, context.clip, {}});
        context.clip = static_cast<int>(m_clips.size()) - 1;
    }
    if (parts.softMask) {
        m_fades.push_back({parts.softMask, {}});
        context.fade = static_cast<int>(m_fades.size()) - 1;
    }
    for (int i = 0; i < object.ChildCount(); ++i) Gather(*object.Child(i), context);
    if (isMask) m_elements.push_back({Kind::MaskEnd, graphic, context});
}

// Drawing

void CanvasElements::PrepareMasks()
{
    // One pass is enough, as the group above stands earlier and has its alpha already. A group of
    // 0.5 inside one of 0.5 gets 0.25, or 0.5 if it ignores its parents.
    for (Group& group : m_groups) {
        if (!group.group) continue;
        bool isFree = group.above == none || group.group->IgnoresParents();
        group.alpha = group.group->Alpha() * (isFree ? 1 : m_groups[group.above].alpha);
    }
    for (Clip& clip : m_clips) {
        if (!clip.mask) continue;
        clip.area = WorldBox(*clip.mask, clip.mask->Padding());
        if (clip.above != none) clip.area = Common(clip.area, m_clips[clip.above].area);
    }
    for (Fade& fade : m_fades) {
        if (!fade.mask) continue;
        auto sprite = fade.mask->GetSprite();
        fade.look.texture = sprite ? sprite->texture.get() : nullptr;
        fade.look.uv = sprite ? sprite->uv : Box{0, 0, 1, 1};
        fade.look.area = WorldBox(*fade.mask);
    }
}

void CanvasElements::Draw(DrawList& list)
{
    if (m_isStale) Gather();
    PrepareMasks();
    for (const Element& element : m_elements) {
        switch (element.kind) {
        case Kind::Picture: Show(list, element); break;
        case Kind::Unseen: break;
        case Kind::MaskBegin:
            BeginMask(list, element);
            // Points into m_elements, which therefore must not be gathered again before this loop
            // is done.
            m_openMasks.push_back(&element);
            break;
        case Kind::MaskEnd:
            list.EndMask();
            m_openMasks.pop_back();
            break;
        }
    }
}

Look CanvasElements::LookOf(const Element& element) const
{
    const Context& context = element.context;
    // The clip and fade are pointers into this object's lists and end with the next gathering.
    return {element.graphic->MainTexture(), element.graphic->m_material.Get(),
            context.clip == none ? nullptr : &m_clips[context.clip].area,
            context.fade == none ? nullptr : &m_fades[context.fade].look};
}

float CanvasElements::AlphaOf(const Element& element) const
{
    return element.context.group == none ? 1 : m_groups[element.context.group].alpha;
}

void CanvasElements::Show(DrawList& list, const Element& element)
{
    Graphic& graphic = *element.graphic;
    float alpha = AlphaOf(element);
    if (alpha <= 0 || graphic.m_tint.a <= 0) return;
    // Has to come before the tests below: they read the mesh and the bounds that belong to this
    // state of the graphic.
    graphic.Prepare(alpha);
    if (graphic.m_mesh.IsEmpty()) return;

    Look look = LookOf(element);
    if (look.clip && !look.clip->Overlaps(graphic.m_shownBounds)) return;
    // Where no mask is open, the mask mode makes no difference and the graphic is shown whole.
    if (m_openMasks.empty() || graphic.m_maskMode == MaskMode::Inside)
        graphic.AddTo(list, look, graphic.m_shown, graphic.m_mesh.indices);
    else
        ShowOutside(list, element);
}

// A mask cuts by its shape alone, so it is drawn in full even where its picture is tinted away.
void CanvasElements::BeginMask(DrawList& list, const Element& mask, bool showsOutside)
{
    Graphic& graphic = *mask.graphic;
    graphic.Prepare(AlphaOf(mask));
    // A copy, since the picture itself is still drawn from m_shown with its own colours.
    m_maskVertices = graphic.m_shown;
    for (Vertex& vertex : m_maskVertices) vertex.color = Color32();
    list.BeginMask(LookOf(mask), m_maskVertices, graphic.m_mesh.indices, showsOutside);
}

// The open masks are lifted for a moment. What shows outside of them is shown in disjoint parts: outside of the first,
// within it but outside of the second, and so on.
void CanvasElements::ShowOutside(DrawList& list, const Element& element)
{
    Graphic& graphic = *element.graphic;
    size_t count = m_openMasks.size();
    for (size_t i = 0; i < count; ++i) list.EndMask();
    if (graphic.m_maskMode == MaskMode::None) {
        graphic.AddTo(list, LookOf(element), graphic.m_shown, graphic.m_mesh.indices);
        // Opened again in the same order, so that the MaskEnd elements to come find their masks.
        for (const Element* mask : m_openMasks) BeginMask(list, *mask);
        return;
    }
    // With masks A and B: draw outside of A, open A, draw outside of B within it, open B. After
    // the last round both are open again, as they were before.
    for (const Element* mask : m_openMasks) {
        BeginMask(list, *mask, true);
        graphic.AddTo(list, LookOf(element), graphic.m_shown, graphic.m_mesh.indices);
        list.EndMask();
        BeginMask(list, *mask);
    }
}

// Hits

bool CanvasElements::TakesHits(const Element& element) const
{
    // The brackets share their graphic with the mask's picture; counting them would report one
    // mask three times.
    if (element.kind != Kind::Picture && element.kind != Kind::Unseen) return false;
    if (!element.graphic->takesHits || !element.context.canvas->takesHits) return false;
    // One group that doesn't block hits is enough to refuse. A group that ignores its parents is
    // asked itself before the climb ends.
    for (int at = element.context.group; at != none; at = m_groups[at].above) {
        if (!m_groups[at].group->BlocksHits()) return false;
        if (m_groups[at].group->IgnoresParents()) break;
    }
    return true;
}

void CanvasElements::AddHits(Vec2 screen, std::vector<PointerHit>& hits)
{
    if (m_isStale) Gather();
    for (size_t i = m_elements.size(); i-- > 0;) {
        Graphic& graphic = *m_elements[i].graphic;
        // The filters come last, since they climb the tree for each element that got so far.
        if (!TakesHits(m_elements[i]) || !graphic.IsHit(screen) || !PassesFilters(graphic.Owner(), screen)) continue;
        hits.push_back({graphic.Owner(), ScreenToWorld(screen, graphic.Owner().Position().z, m_canvas.GetCamera())});
    }
}

} // namespace engine

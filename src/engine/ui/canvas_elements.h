#pragma once

#include <vector>

#include "engine/core/rectangle.h"
#include "engine/ui/events.h"
#include "engine/ui/graphic.h"

namespace engine {

// What a canvas draws and what of it takes hits, in tree order. It is gathered again when the tree below changes;
// otherwise a frame uses what is there. Nested canvases that don't override the order have their elements here, too.
class CanvasElements
{
public:
    explicit CanvasElements(Canvas& canvas) : m_canvas(canvas) {}
    void Changed() { m_isStale = true; }
    void Draw(DrawList& list);
    void AddHits(Vec2 screen, std::vector<PointerHit>& hits); // nearest first

private:
    static constexpr int none = -1;

    // `above` is the index of the group or clip that this one lies in. One that has moved to another canvas may be
    // destroyed there; no element here uses it then.
    struct Group
    {
        Ref<CanvasGroup> group;
        int above;
        float alpha;
    };
    struct Clip
    {
        Ref<RectMask> mask;
        int above;
        Box area; // world units
    };
    struct Fade
    {
        Ref<SoftRectMask> mask;
        SoftMask look;
    };
    struct Context
    {
        Canvas* canvas;
        int group = none, clip = none, fade = none;
    };
    enum class Kind
    {
        Picture,
        Unseen, // the picture of a mask that doesn't show it; it still takes hits
        MaskBegin,
        MaskEnd
    };
    struct Element
    {
        Kind kind;
        Graphic* graphic;
        Context context;
    };

    void Gather();
    void GatherGroupsAbove(const Object& object, Context& context);
    void Gather(Object& object, Context context);
    void AddGroup(CanvasGroup& group, Context& context);
    void PrepareMasks();
    float AlphaOf(const Element& element) const;
    bool TakesHits(const Element& element) const;

    void Show(DrawList& list, const Element& element);
    void BeginMask(DrawList& list, const Element& mask, bool showsOutside = false);
    void ShowOutside(DrawList& list, const Element& element);
    Look LookOf(const Element& element) const;

    Canvas& m_canvas;
    bool m_isStale = true;
    std::vector<Group> m_groups;
    std::vector<Clip> m_clips;
    std::vector<Fade> m_fades;
    std::vector<Element> m_elements;
    std::vector<const Element*> m_openMasks; // while it draws
    std::vector<Vertex> m_maskVertices;
};

} // namespace engine

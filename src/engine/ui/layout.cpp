/*
 * Collects the rectangles that changed and lays out the groups that depend on them.
 * Layout::Changed notes a rectangle; Layout::Now without arguments finds the outermost group
 * around each and runs a Pass from there. A Pass gathers the sources and controllers below its
 * root once, then measures and lays out the width of the whole tree before the height. The shared
 * LayoutState knows the running pass, which keeps its own resizing from being noted as new
 * changes.
 */
#include "engine/ui/layout.h"

#include <algorithm>
#include <utility>

#include "engine/core/fields.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/ui/running.h"

namespace engine {

REGISTER_TYPE(LayoutElement);

namespace {

// Lays out everything below one element.
class Pass
{
public:
    explicit Pass(Object& root);
    ~Pass();
    void Run();
    const Object& Root() const { return m_root; }

private:
    void Gather(Object& object);

    Object& m_root;
    // The pass that was running when this one began, or null; passes nest when a hook calls
    // Layout::Now for a rectangle.
    const Pass* m_outer;
    std::vector<LayoutSource*> m_sources;
    std::vector<LayoutController*> m_controllers;
};

struct LayoutState
{
    // References that can turn empty, since an element may be destroyed between its change and the
    // layout.
    std::vector<Ref<Rectangle>> changed;
    const Pass* pass = nullptr; // that runs
};
PerRun<LayoutState> layout;

Pass::Pass(Object& root) : m_root(root), m_outer(std::exchange(layout->pass, this))
{
    Gather(root);
}

Pass::~Pass()
{
    // Changes are again compared with the root of the outer pass, if there is one.
    layout->pass = m_outer;
}

// Lists parents before their children, an order that Run relies on in both directions. An inactive
// object is left out with everything below it.
void Pass::Gather(Object& object)
{
    if (!object.IsActive()) return;
    ForEachRunning<LayoutSource>(object, [this](LayoutSource& source) { m_sources.push_back(&source); });
    // On one object the controllers that size it come before those that place its children, so
    // that a group already finds the size its fitter gave.
    for (bool placesChildren : {false, true}) {
        ForEachRunning<LayoutController>(object, [&](LayoutController& controller) {
            if (controller.PlacesChildren() == placesChildren) m_controllers.push_back(&controller);
        });
    }
    for (int i = 0; i < object.ChildCount(); ++i) Gather(*object.Child(i));
}

void Pass::Run()
{
    if (m_controllers.empty()) return;
    // Height may depend on width, as with wrapped text, so no height is measured until the widths
    // are given.
    for (int axis : {0, 1}) {
        for (size_t i = m_sources.size(); i-- > 0;) m_sources[i]->Measure(axis); // children before parents
        for (LayoutController* controller : m_controllers) controller->LayOut(axis);
    }
}

bool PlacesChildren(const Object& object)
{
    bool places = false;
    ForEachRunning<LayoutController>(
        object, [&places](LayoutController& controller) { places = places || controller.PlacesChildren(); });
    return places;
}

// The outermost of the groups that depend on this element.
Rectangle& RootOf(Rectangle& rectangle)
{
    Object* root = &rectangle.Owner();
    // Climbs as long as the parent places its children. A text in a row in a column on a plain
    // panel leads to the column; an element outside any group is its own root.
    for (auto above = root->Parent(); above && above->Rect() && PlacesChildren(*above); above = above->Parent())
        root = above.Get();
    return *root->Rect();
}

// The value of the sources of highest priority that have one.
template<class Value> float Ask(const Object& element, Value value)
{
    // Below 0 means that no source has had a wish yet. Wishes of 80 at priority 0, then 50 and 60
    // at priority 1, give 80, 50 and at last 60; a wish of -1 is passed over whatever its
    // priority.
    float best = -1;
    int bestPriority = 0;
    ForEachRunning<LayoutSource>(element, [&](LayoutSource& source) {
        float wish = value(source);
        int priority = source.LayoutPriority();
        // Priorities are compared once there is a wish, so a lone source of negative priority
        // counts too.
        if (wish < 0 || (best >= 0 && priority < bestPriority)) return;
        best = best >= 0 && priority == bestPriority ? std::max(best, wish) : wish;
        bestPriority = priority;
    });
    return std::max(best, 0.0f);
}

} // namespace

void Layout::Changed(Rectangle& rectangle)
{
    // The running pass lays out what it resizes, so that isn't noted.
    if (layout->pass && rectangle.Owner().IsBelow(layout->pass->Root())) return;
    // Catches just the same rectangle noted twice in a row, which is cheap; other repeats end in
    // the same root and are merged in Now.
    if (layout->changed.empty() || layout->changed.back() != &rectangle) layout->changed.push_back(rectangle);
}

void Layout::Now(Rectangle& rectangle)
{
    // Starts at this rectangle and not at its outermost group, so the groups around it keep their
    // layout. The temporary Pass lives until Run has returned.
    Pass(rectangle.Owner()).Run();
}

void Layout::Now()
{
    // Called from within a pass, this leaves the noted changes to be handled later.
    if (layout->pass) return;
    constexpr int mostRounds = 8; // hooks may change more; what never settles goes on in the next frame
    for (int round = 0; round < mostRounds && !layout->changed.empty(); ++round) {
        std::vector<Ref<Rectangle>> roots;
        // Takes the list away first, so that changes made during this round gather in a fresh one
        // for the next.
        for (auto& changed : std::exchange(layout->changed, {})) {
            if (!changed || !changed->Owner().IsActive()) continue;
            Ref<Rectangle> root(RootOf(*changed));
            if (std::ranges::find(roots, root) == roots.end()) roots.push_back(root);
        }
        for (auto& root : roots) {
            // Laying out an earlier root may have destroyed this one.
            if (root) Guarded("the layout of " + root->Name(), [&] { Pass(root->Owner()).Run(); });
        }
    }
}

float Layout::LeastSize(const Object& element, int axis)
{
    return Ask(element, [axis](LayoutSource& source) { return source.LeastSize(axis); });
}

float Layout::PreferredSize(const Object& element, int axis)
{
    float preferred = Ask(element, [axis](LayoutSource& source) { return source.PreferredSize(axis); });
    // A least size of 100 with a preferred one of 60 gives 100.
    return std::max(LeastSize(element, axis), preferred);
}

float Layout::FlexibleSize(const Object& element, int axis)
{
    return Ask(element, [axis](LayoutSource& source) { return source.FlexibleSize(axis); });
}

void LayoutElement::Changed()
{
    if (IsRunning() && Rect()) Layout::Changed(*Rect());
}

void LayoutElement::Activated()
{
    Changed();
}

void LayoutElement::Deactivated()
{
    // Doesn't ask IsRunning as Changed does: the element is just stopping, and its wishes have to
    // be dropped from the layout.
    if (Rect()) Layout::Changed(*Rect());
}

} // namespace engine

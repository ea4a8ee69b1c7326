#pragma once

#include "engine/core/fields.h"
#include "engine/core/rectangle.h"

namespace engine {

// What an element asks of the group or fitter around it. Axis 0 is across, 1 is down. -1 = no opinion; the highest
// priority that has one wins, and the greatest value among equals.
class LayoutSource
{
public:
    virtual ~LayoutSource() = default;
    virtual float LeastSize(int) const { return -1; }
    virtual float PreferredSize(int) const { return -1; } // the width is settled before the height is asked
    virtual float FlexibleSize(int) const { return -1; }  // its share of what is left over
    virtual int LayoutPriority() const { return 0; }
    virtual void Measure(int) {} // called before the sizes are asked, children first
};

// Places its children, or sizes itself. Widths are measured from the leaves up and given from the top down, then
// heights.
class LayoutController
{
public:
    virtual ~LayoutController() = default;
    virtual void LayOut(int axis) = 0;
    virtual bool PlacesChildren() const { return true; } // those that size themselves come first
};

class Layout
{
public:
    static void Changed(Rectangle& rectangle); // it is laid out later in this frame
    static void Now(Rectangle& rectangle);     // lays it out at once, with all that is below it
    static void Now();                         // everything that changed

    // What the components of an element ask for together.
    static float LeastSize(const Object& element, int axis);
    static float PreferredSize(const Object& element, int axis); // never below the least
    static float FlexibleSize(const Object& element, int axis);
};

class LayoutElement : public Component, public LayoutSource
{
    FIELDS(LayoutElement, Component, least, preferred, flexible, priority, ignoresLayout)
public:
    float LeastSize(int axis) const override { return least[axis]; }
    float PreferredSize(int axis) const override { return preferred[axis]; }
    float FlexibleSize(int axis) const override { return flexible[axis]; }
    int LayoutPriority() const override { return priority; }
    void Changed(); // after its values were written

    Vec2 least{-1}, preferred{-1}, flexible{-1};
    int priority = 1;
    bool ignoresLayout = false; // groups pass it over

protected:
    void Activated() override;
    void Deactivated() override;
};

} // namespace engine

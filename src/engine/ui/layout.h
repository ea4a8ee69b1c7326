#pragma once

#include "engine/core/rectangle.h"

namespace engine {

// What an element asks of the group or fitter around it. -1 = no opinion; the highest priority that has one wins.
class LayoutSource
{
public:
    virtual ~LayoutSource() = default;
    virtual Vec2 LeastSize() const { return Vec2(-1); }
    virtual Vec2 PreferredSize() const { return Vec2(-1); } // the width is settled before the height is asked
    virtual Vec2 FlexibleSize() const { return Vec2(-1); }
    virtual int LayoutPriority() const { return 0; }
};

// Places its children, or sizes itself. Widths are settled from the leaves up and given from the top down, then
// heights.
class LayoutController
{
public:
    virtual ~LayoutController() = default;
    virtual void LayOutAcross() = 0;
    virtual void LayOutDown() = 0;
};

class Layout
{
public:
    static void Changed(Rectangle& rectangle); // laid out in this frame's turn
    static void Now(Rectangle& rectangle);     // inside the call, with all that is below it
    static void Now();                         // everything that changed
};

class LayoutElement : public Component, public LayoutSource
{
    FIELDS(LayoutElement, Component, least, preferred, flexible, priority, ignoresLayout)
public:
    Vec2 LeastSize() const override { return least; }
    Vec2 PreferredSize() const override { return preferred; }
    Vec2 FlexibleSize() const override { return flexible; }
    int LayoutPriority() const override { return priority; }
    void Changed(); // after its values were written

    Vec2 least{-1}, preferred{-1}, flexible{-1};
    int priority = 1;
    bool ignoresLayout = false;
};

} // namespace engine

#pragma once

#include "engine/core/input.h"
#include "engine/core/rectangle.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/harness/engine_test.h"

namespace engine {

// A canvas of 375 x 812 units, one unit per pixel. Its lower left corner is the world's origin.
class UiTest : public EngineTest
{
protected:
    UiTest()
    {
        Screen::SetSize(375, 812);
        root = Object::Create("Canvas");
        canvas = root->Add<Canvas>();
    }

    // The box is counted from the parent's lower left corner. The element's own one is its pivot.
    static Object& Element(Object& parent, const char* name, Box box)
    {
        Object& element = parent.AddChild(name);
        element.Rect()->SetAnchors(Vec2(0), Vec2(0));
        element.Rect()->SetPivot(Vec2(0));
        element.Rect()->SetPosition(box.Position());
        element.Rect()->SetSize(box.Size());
        return element;
    }
    static Object& Picture(Object& parent, const char* name, Box box)
    {
        Object& element = Element(parent, name, box);
        element.Add<Image>()->takesHits = true;
        return element;
    }

    // Each of these moves, presses and releases reaches the game in a frame of its own.
    void MoveTo(Vec2 point)
    {
        Input::PointerMoved(point);
        Step();
    }
    void Press(Vec2 point)
    {
        Input::PointerMoved(point);
        Input::PointerChanged(0, true);
        Step();
    }
    void Release()
    {
        Input::PointerChanged(0, false);
        Step();
    }
    void Tap(Vec2 point)
    {
        Press(point);
        Release();
    }

    Ref<Object> root;
    Ref<Canvas> canvas;
};

} // namespace engine

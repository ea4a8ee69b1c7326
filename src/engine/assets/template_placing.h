#pragma once

#include <string_view>
#include <vector>

#include "engine/core/object.h"

namespace engine {

// What a template says about an object itself:
//
//     name="panel" tag="Player" layer="8" active="false"
//     anchor="top right"          it hangs on that corner of its parent, with its own same corner
//     anchor="stretch bottom"     as wide as its parent; the width of `size` adds to that
//     anchor="0.2 0 0.8 1"        fractions of the parent: left bottom right top
//     rect="stretch" margins="12" fills its parent
//     pivot="0.5 1" size="320 520" pos="-12 -12" scale="0.8" rotation="45"
//
// Everything below an interface element is one, too.
class ObjectPlacing
{
public:
    explicit ObjectPlacing(Object& object) : m_object(object) {}

    // In the order in which they are applied. False: the text makes no sense.
    struct Step
    {
        const char* name;
        bool (*apply)(ObjectPlacing& placing, std::string_view text);
    };
    static const std::vector<Step>& Steps();
    static bool Knows(std::string_view attribute);

private:
    Rectangle& Rect();
    bool SetAnchor(std::string_view text);
    bool SetPosition(std::string_view text);
    bool SetScale(std::string_view text);
    bool SetRotation(std::string_view text);

    Object& m_object;
};

} // namespace engine

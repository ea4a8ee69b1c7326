#pragma once

#include "engine/animation/animator.h"
#include "engine/core/ordered_map.h"

namespace engine {

// What parameters must be for a state to be entered: "Shake", "state = 2", "speed > 0.5", several joined by "and". A
// name alone is a trigger, which is used up, or a value that isn't 0.
struct AnimatorCondition
{
    struct Test
    {
        std::string parameter;
        char sign = 0; // '=', '!', '<', '>', 0 = a name alone
        float value = 0;
    };
    std::vector<Test> tests;
};
bool ReadLiteral(std::string_view text, AnimatorCondition& value);
std::string WriteLiteral(const AnimatorCondition& value);

struct AnimatorState
{
    FIELDS(AnimatorState, void, length, loops, moves, calls, then, leave)
    float length = 0;
    bool loops = false;
    OrderedMap<std::string, OrderedMap<std::string, std::string>> moves;
    OrderedMap<std::string, std::vector<float>> calls;
    std::string then;
    OrderedMap<std::string, AnimatorCondition> leave;
};

// An .anim.json file. It starts with the first state.
//
//   {"states": {"Idle": {},
//               "Shake": {"length": 0.4, "moves": {"icon": {"angle": "0 0, 0.1 8, 0.3 -8, 0.4 0"}},
//                         "calls": {"EndShake": [0.4]}, "then": "Idle"}},
//    "enter": {"Shake": "Shake", "Open": "state = 2"}}
//
// "moves" go by the path of an object below the animator's, "" for itself; `AnimatedProperty` lists what can move. What
// a state doesn't move stands as it did at first.
// "calls" are operations of components on the animator's own object. "enter" leads to a state from anywhere
// as soon as its condition comes to hold, "leave" of a state from there alone while it does; "then" follows at its end.
struct AnimatorData::Content
{
    FIELDS(Content, void, states, enter)
    OrderedMap<std::string, AnimatorState> states;
    OrderedMap<std::string, AnimatorCondition> enter;
};

std::unique_ptr<AnimatorData> ReadAnimator(std::string_view json); // raises when it names a state that isn't there

} // namespace engine

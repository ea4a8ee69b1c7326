#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// An element of the story's screen that a tap may reach. A tap that no button took is offered to the whole tree,
// children first, until one takes it.
class StoryUI : public Component
{
    FIELDS(StoryUI, Component)
public:
    void AddChild(StoryUI& child) { children.push_back(child); }
    void RemoveChild(StoryUI& child);
    bool HandleClickEvent(); // true: somebody took it

protected:
    virtual bool HandleOwnClick() { return false; } // a tap that no child took

private:
    std::vector<Ref<StoryUI>> children;
};

} // namespace NerioGame

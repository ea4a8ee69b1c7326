/*
 * Drops children from the tree and walks a tap through it depth first, in the order they were
 * added.
 */
#include "game/story/talk/story_ui.h"

#include <algorithm>

namespace NerioGame {

void StoryUI::RemoveChild(StoryUI& child)
{
    auto found = std::ranges::find(children, Ref<StoryUI>(child));
    // A child that was added twice keeps its second entry.
    if (found != children.end()) children.erase(found);
}

bool StoryUI::HandleClickEvent()
{
    auto asked = children; // the one that takes it may leave
    return std::ranges::any_of(asked, [](auto& child) { return child && child->HandleClickEvent(); }) ||
           HandleOwnClick();
}

} // namespace NerioGame

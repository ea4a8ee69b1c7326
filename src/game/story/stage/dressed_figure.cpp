#include "game/story/stage/dressed_figure.h"

#include "engine/animation/skeleton.h"

namespace NerioGame {

void Dress(Object& /*figure*/, const StoryLook& /*look*/) {}

void StandStill(Object& figure)
{
    if (auto skeleton = figure.GetBelow<SkeletonRenderer>(true)) skeleton->Play("", false);
}

} // namespace NerioGame

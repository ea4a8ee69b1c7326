/*
 * Shortens a story part in place, so that it begins at a chosen talk: finds the talk's scene, then
 * erases the scenes before it and the talks before it in that scene.
 */
#include "story_beginning.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/text.h"

using namespace engine;
using namespace NerioGame;

void BeginAt(StoryPart& part, std::string_view talk)
{
    auto places = part.Places();
    int number = 1;
    if (!talk.empty() && !ReadNumber(talk, number)) {
        auto named = std::ranges::find_if(places, [talk](auto& place) { return place.talk->name == talk; });
        // An unknown name finds the end: with 5 places the number becomes 6, which the check below
        // refuses.
        number = static_cast<int>(named - places.begin()) + 1;
    }
    if (number < 1 || number > static_cast<int>(places.size())) throw Error("there is no talk " + std::string(talk));

    auto [scene, first] = places.at(number - 1);
    auto isScene = [scene](auto& other) { return other.get() == scene.Get(); };
    auto isFirst = [first](auto& other) { return other.get() == first.Get(); };
    part.scenes.erase(part.scenes.begin(), std::ranges::find_if(part.scenes, isScene));
    scene->talks.erase(scene->talks.begin(), std::ranges::find_if(scene->talks, isFirst));
    // No scene is left to change from.
    scene->transition = StorySceneTransition::None;
}

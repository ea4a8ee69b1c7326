#pragma once

#include <map>
#include <string>

#include "story.h"
#include "story_world.h"

namespace content {

inline constexpr std::string_view storyFolder = "GameMain/ArtResources/Story/";

// What the game loads.
struct StoryFiles
{
    Json part;                                // StoryPart
    std::map<std::string, std::string> looks; // templates that one talk needs, by their names in the part's folder
};

StoryFiles MakeRecords(const StoryPart& part, const StoryWorld& world, const Source& source);
Json MakeRecord(const std::string& name, const Person& person, const StoryWorld& world); // StoryCharacter

// A text where the record has no room for the key of its translations.
std::string Inline(Words words);

} // namespace content

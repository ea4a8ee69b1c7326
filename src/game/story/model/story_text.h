#pragma once

#include <cstdint>
#include <string>

namespace NerioGame {

// A text of the story in the player's language. One without an id, which is above 0, is shown as it was written.
std::string StoryText(int32_t localizationId, const std::string& text);

// Some texts of a part have no room for an id beside them: "{92800}" in its file stands for the words.
std::string WithStoryTexts(std::string json);

} // namespace NerioGame

#pragma once

#include <string_view>

#include "game/story/model/story_part.h"

// Cuts away what comes before a talk, given by its name or its number from 1. Empty: nothing.
void BeginAt(NerioGame::StoryPart& part, std::string_view talk);

#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/object.h"
#include "game/framework/prelude.h"
#include "game/player/character_model.h"
#include "game/story/model/story_character.h"

namespace NerioGame {

// What a figure of the dressing room wears in the story.
struct StoryLook
{
    std::shared_ptr<CharacterModel> outfit; // none: what it wears anyway
    std::string baseSkin;                   // empty: its own
    std::vector<UndertakeReplaceSkin> replaced;
    std::vector<std::string> additional;
};

void Dress(Object& figure, const StoryLook& look);
void ReadAhead(Object& figure, Ptr<const Status> face = nullptr); // what it wears, and that face
void StandStill(Object& figure);                                  // the story says what it wears and does

} // namespace NerioGame

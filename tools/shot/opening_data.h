#pragma once

#include "engine/core/any.h"
#include "game/ui/ui_form_type.h"

// Makes what a screen needs to open, such as the number of the player's next level. `about` is the word after --about;
// each screen understands its own, as the .cpp file lists.
engine::Any OpeningDataOf(NerioGame::UIFormType form, const std::string& about);

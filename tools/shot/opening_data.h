#pragma once

#include "engine/core/any.h"
#include "game/ui/ui_form_type.h"

// What a screen that wants to know more opens with, such as the player's next level. `about` is a word of its own: how
// the dialog before a level was reached, for example.
engine::Any OpeningDataOf(NerioGame::UIFormType form, const std::string& about);

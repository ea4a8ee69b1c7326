#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog says that tells of the story's next part.
struct TaskDialogRecord
{
    std::string TitleText, ContentText; // an empty one is hidden, and so is a button without a text
    std::string ButtonText;
    bool ShowVipIcon = false;
    bool UseFirstPicture = false; // of two
    Action<> OnConfirm, OnClose;
};

struct ComingSoon
{
    static bool IsNext(); // the player has done all that there is
    static TaskDialogRecord Record();
    static void Show();
};

} // namespace NerioGame

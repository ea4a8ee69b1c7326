/*
 * Entering the story closes the main page and takes away the launch background.
 */
#include "game/boot/procedure_story.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

void ProcedureStory::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    RemoveLaunchBackground();
}

} // namespace NerioGame

/*
 * Entering this scene runs the common entry first, then closes the main page and removes the
 * launch background.
 */
#include "game/dressup/finish/procedure_chapter_finish_scene.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

void ProcedureChapterFinishScene::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    RemoveLaunchBackground();
}

} // namespace NerioGame

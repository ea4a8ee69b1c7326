/*
 * Prepares the UI and the figure when a level is entered: the main page closes, and the current
 * character, if there is one, becomes active and moves to the layer of the level's camera. Leaving
 * puts it back on the default layer.
 */
#include "game/match3/flow/procedure_candy_scene.h"

#include "game/dressup/character_asset_loader.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static constexpr int levelLayer = 13; // the level's own camera shows the figure

void ProcedureCandyScene::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    RemoveLaunchBackground();
    if (auto character = CharacterAssetLoader::CurrentCharacter()) {
        character->Owner().SetActive(true);
        character->Owner().SetLayerBelow(levelLayer);
    }
}

void ProcedureCandyScene::OnLeave(app::Procedures& owner, bool isShutdown)
{
    ProcedureBase::OnLeave(owner, isShutdown);
    if (auto character = CharacterAssetLoader::CurrentCharacter())
        character->Owner().SetLayerBelow(Constant::Layer::DefaultLayerId);
}

} // namespace NerioGame

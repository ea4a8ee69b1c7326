/*
 * Draws the pumpkin for each step from layers: body, dirt, face, light and the animation's skin on
 * top. ResetLastSkin fills the fields from the player's record, UpdateSkin with a step records a
 * choice and remembers it, and StartAnimation plays what belongs to that step. Rest must come at
 * each opening, or the last step would still be in force.
 */
#include "game/dressup/minitasks/pumpkin_spine_manager.h"

#include <algorithm>

#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(PumpkinSpineManager);

static constexpr std::string_view dirt = "task/task4-01dirty";

void PumpkinSpineManager::Started()
{
    if (!isStoryMode) ResetLastSkin();
    UpdateSkin();
}

void PumpkinSpineManager::Rest()
{
    Begin();
    // No step: StartAnimation and EndStep do nothing until a skin is chosen.
    currentType = 0;
}

void PumpkinSpineManager::ResetLastSkin()
{
    const CharacterModel& outfit = *ProxyManager::userProxy()->Model().CurrentCharacter;
    shapeSkin = outfit.pumkinShapeSkin.value_or("");
    lightSkin = outfit.pumkinLightSkin.value_or("");
    removedSkins = outfit.needRemoveExtraSkinList;
}

void PumpkinSpineManager::UpdateSkin(int32_t process, Ptr<DRSkins> skin, Ptr<DRTasks> task)
{
    ProxyManager::userProxy()->SetPumpkinSkinPath(process, skin->SkinPath);
    currentType = process;
    currentTask = task;
    currentSkinRow = skin;
    if (process == PumkinProcessTypeLight) lightSkin = skin->SkinPath;
    if (process == PumkinProcessTypeCarve) shapeSkin = skin->SkinPath;
    UpdateSkin();
}

void PumpkinSpineManager::UpdateSkin(std::string_view animationSkin)
{
    // Every other step, and none at all, shows the shell.
    bool isWhole = currentType == PumkinProcessTypeClean || currentType == PumkinProcessTypeScoop;
    bool isDirty = std::ranges::find(removedSkins, dirt) == removedSkins.end();
    Combine("character-base", {isWhole ? "pumpkin" : "shell", std::string(isDirty ? dirt : ""), shapeSkin, lightSkin,
                               std::string(animationSkin)});
}

void PumpkinSpineManager::StartAnimation()
{
    // For cleaning and scooping the task names the animation, whichever skin is chosen; a face or
    // a light brings its own in its row.
    switch (currentType) {
    case PumkinProcessTypeClean:
    case PumkinProcessTypeScoop:
        UpdateSkin(currentTask->AnimationSkinPath);
        return PlayLast(currentTask->AnimationName);
    case PumkinProcessTypeCarve:
    case PumkinProcessTypeLight:
        UpdateSkin(currentSkinRow->AnimationSkinPath);
        return PlayLast(currentSkinRow->SkinAnimationName);
    default: return;
    }
}

void PumpkinSpineManager::EndStep()
{
    if (currentType != PumkinProcessTypeClean) return;
    // Reached on closing even without the confirm button, so cleaning counts as done either way.
    // The redraw then leaves out both the dirt and the animation's skin.
    MarkDirtRemoved();
    UpdateSkin();
}

void PumpkinSpineManager::MarkDirtRemoved()
{
    auto player = ProxyManager::userProxy();
    // Checked first, so a second cleaning adds no duplicate.
    if (std::ranges::find(removedSkins, dirt) == removedSkins.end()) removedSkins.emplace_back(dirt);
    player->SetNeedToRemoveSkin(player->Model().CurrentCharacter->characID, removedSkins);
}

} // namespace NerioGame

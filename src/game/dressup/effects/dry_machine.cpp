/*
 * Runs a pooled dryer: when its drying animation completes, it returns to the pool and then tells
 * whoever had borrowed it.
 */
#include "game/dressup/effects/dry_machine.h"

#include "game/dressup/prefab_pool_manager.h"

namespace NerioGame {

REGISTER_TYPE(DryMachine);

void DryMachine::Started()
{
    skeletonAnimation->ListenComplete(Bind(this, &DryMachine::OnAnimationComplete));
}

void DryMachine::ChangeSkinPath(std::string_view skinPath)
{
    auto data = skeletonAnimation->Data();
    // An unknown skin is ignored, and the present one stays.
    if (!data || !data->FindSkin(skinPath)) return;
    skeletonAnimation->SetSkin(skinPath);
    // Otherwise attachments of the former skin could remain in their slots.
    skeletonAnimation->SetSlotsToSetup();
}

void DryMachine::OnAnimationComplete(const SkeletonPlayer::Notice& notice)
{
    if (notice.animation != "dryerhair") return;
    auto completed = AnimationCompletion; // copied, as the pool may lend this dryer out again
    PrefabPoolManager::Instance().Despawn(*this);
    completed();
}

} // namespace NerioGame

/*
 * Builds the figure of a special task from a table row and dresses it in layers: the row's skin,
 * what earlier tasks have kept, the present choice and a skin for the animation. Init comes first,
 * since it sets the default skin that UpdateSkin puts at the bottom. ChangeSkin remembers type and
 * path, and when an animation later sends a pouring event, OnSpineEvent uses those two to pick the
 * particle. StartAnimation plays the ending, after which the base class reports through its
 * completion action.
 */
#include "game/dressup/minitasks/differ_task_common_spine_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/rectangle.h"
#include "game/data/asset_utility.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/data/rows/dr_special_task_spine.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(DifferTaskCommonSpineManager);

void DifferTaskCommonSpineManager::Init(int32_t specialSpineId)
{
    if (skeletonGraphic) skeletonGraphic->Owner().Destroy();
    // Cleared at once, because the base class takes null for "no figure" and the load below may
    // fail.
    skeletonGraphic = nullptr;
    StopPouring();

    auto row = GameEntry::DataTable()->Get<DRSpecialTaskSpine>().Find(specialSpineId);
    auto data = row ? AssetUtility::LoadAssetSync<SkeletonData>(row->SpineAssetName) : nullptr;
    if (data) {
        skeletonGraphic = figurePlace->AddChild("figure").Add<SkeletonGraphic>();
        skeletonGraphic->SetData(data);
        skeletonGraphic->SetSkin(row->DefaultSkin);
        skeletonGraphic->ListenEvent(Bind(this, &DifferTaskCommonSpineManager::OnSpineEvent));
        skeletonGraphic->Owner().SetLocalPosition(row->Position);
        skeletonGraphic->Owner().SetLocalScale(row->Scale);
    } else {
        // PlayLast finds no animation in this case and still reports the end one frame later.
        Log::Error("There is no figure {0} for a special task.", specialSpineId);
    }
    defaultSkinName = row ? row->DefaultSkin : "";
    // A looping default animation becomes the rest animation; one that doesn't loop is played
    // once, after Begin.
    bool rests = row && row->AnimationLoop && !IsNone(row->DefaultAnimation);
    restAnimation = rests ? row->DefaultAnimation : "";
    // Begin plays restAnimation and resets the playing state, so the first must be set before it
    // and an opening animation started after it.
    Begin();
    if (row && !rests) PlayOnce(row->DefaultAnimation);
}

void DifferTaskCommonSpineManager::ChangeSkin(int32_t type, const std::string& path, std::string_view animationSkinPath,
                                              std::string_view animationName)
{
    StopPouring();
    currentSkinPath = path;
    currentType = type;
    // Outside this range the choice is only remembered, for GetCurrentParticle.
    if (type >= SpecialTaskSkinTypeDIYMask && type <= SpecialTaskSkinTypeTakeOutMask)
        UpdateSkin(path, animationSkinPath, animationName);
}

void DifferTaskCommonSpineManager::UpdateSkin(const std::string& path, std::string_view animationSkinPath,
                                              std::string_view animationName)
{
    // A copy, so hiding a skin here leaves the player's record as it is. With A and B kept, C
    // chosen and B to be hidden, the layers become default, A, C, animation skin.
    auto worn = ProxyManager::userProxy()->Model().CurrentCharacter->cacheSpecialSpineSkinList;
    if (!IsNone(path)) worn.push_back(path);
    for (int i = 0; CurrentSelectSkinModel && i < CurrentSelectSkinModel->NeedHideSkinCount(); ++i) {
        auto hidden = std::ranges::find(worn, CurrentSelectSkinModel->GetNeedHideSkinAt(i));
        if (hidden != worn.end()) worn.erase(hidden);
    }
    // Added after the hiding, so neither the default skin nor the animation's can be taken out by
    // it.
    worn.insert(worn.begin(), defaultSkinName);
    worn.emplace_back(animationSkinPath);
    Combine("special-base", worn);
    if (!IsNone(animationName)) PlayOnce(animationName);
}

void DifferTaskCommonSpineManager::AddSkinPath(const std::string& path)
{
    // Recorded first: UpdateSkin gets no path here and relies on the record for the new skin.
    ProxyManager::userProxy()->AddSpecialSpineSkin(path);
    UpdateSkin();
}

void DifferTaskCommonSpineManager::StartAnimation(std::string_view animationName, std::string_view animationSkinPath)
{
    StopPouring();
    Wear(animationSkinPath);
    PlayLast(animationName);
}

// Also called when a new movement begins, because then the last one never reaches its end.
void DifferTaskCommonSpineManager::StopPouring()
{
    for (auto& particle : {BananaParticle, AloeVeraParticle, RaspberryParticle}) particle->SetActive(false);
}

Ref<Object> DifferTaskCommonSpineManager::GetCurrentParticle() const
{
    if (currentType != SpecialTaskSkinTypeMaskLiquid) return nullptr;
    return currentSkinPath == "Mask/AloeMask"        ? AloeVeraParticle
           : currentSkinPath == "Mask/BananaMask"    ? BananaParticle
           : currentSkinPath == "Mask/RaspberryMask" ? RaspberryParticle
                                                     : nullptr;
}

void DifferTaskCommonSpineManager::OnSpineEvent(const SkeletonPlayer::Notice& notice)
{
    // The start switches the particle on and the end switches it off. A choice that isn't a known
    // liquid has no particle, and nothing happens.
    bool begins = notice.event == "Takk6-01PourOutMaskLiquid-Start";
    if (!begins && notice.event != "Takk6-01PourOutMaskLiquid-End") return;
    if (auto particle = GetCurrentParticle()) particle->SetActive(begins);
}

} // namespace NerioGame

/*
 * Shows a figure with the things found so far. What is drawn comes from the current character's
 * saved list, less what toBeFound still names, so a path must leave toBeFound before it shows by
 * itself. AddSkinPath makes that move and plays the thing's own animation. StartAnimation lets
 * that animation finish before the last one begins.
 */
#include "game/dressup/minitasks/differ_click_task_spine_manager.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/data/row_text.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(DifferClickTaskSpineManager);

void DifferClickTaskSpineManager::ChangeSkin(int32_t type, int32_t subType, const std::string& path)
{
    // Only a bag shows the thing at once; in other tasks this call just plays the burst for the
    // subtype, if it has one.
    if (type == SpecialClickTaskBag) UpdateSkin(path);
    const struct
    {
        SpecialClickItemType kind;
        Ref<ParticleSystem> burst;
    } bursts[] = {{Glof, GolfParticle},
                  {Phone, PhoneParticle},
                  {FirstAid, FirstAidParticle},
                  {SunscreenSpray, SunscreenSprayParticle},
                  {Handkerchief, HandkerchiefParticle}};
    for (auto& [kind, burst] : bursts) {
        if (kind == subType) burst->Play();
    }
}

void DifferClickTaskSpineManager::UpdateSkin(const std::string& path)
{
    // A copy, so the filter below leaves the saved list untouched.
    auto found = ProxyManager::userProxy()->Model().CurrentCharacter->cacheSpecialClickSpineSkinList;
    std::erase_if(found, [this](const std::string& thing) {
        // An empty `things` accepts every path. With a, b and c saved, `things` holding a and b,
        // and b still to be found, only a is drawn.
        bool belongsHere = things.empty() || std::ranges::find(things, thing) != things.end();
        return !belongsHere || std::ranges::find(toBeFound, thing) != toBeFound.end();
    });
    // Added after the filter, which would drop it while it is still to be found.
    if (!IsNone(path)) found.push_back(path);
    Combine("special-base", found);
}

// The number of the thing's place in the bag, from 1; 0 if it has none.
int DifferClickTaskSpineManager::NumberOf(const std::string& path) const
{
    auto found = std::ranges::find(things, path);
    return found == things.end() ? 0 : static_cast<int>(found - things.begin()) + 1;
}

void DifferClickTaskSpineManager::AddSkinPath(const std::string& path)
{
    ProxyManager::userProxy()->AddSpecialClickSpineSkin(path);
    // Must come before UpdateSkin, or the new find would be filtered out again.
    std::erase(toBeFound, path);
    UpdateSkin();
    PlayOnce(Format("found-{0}", NumberOf(path)));
}

void DifferClickTaskSpineManager::StartAnimation(std::string_view animationName, std::string_view animationSkinPath)
{
    Wear(animationSkinPath);
    // If a find is still being played, the last animation waits for its completion; otherwise it
    // starts right away.
    isWaiting = IsPlayingOnce();
    lastAnimation = animationName;
    if (!isWaiting) PlayLast(lastAnimation);
}

void DifferClickTaskSpineManager::OnSpineAnimationComplete(const SkeletonPlayer::Notice& notice)
{
    // The flag is cleared as it is read, so the next completion goes to the base class.
    if (std::exchange(isWaiting, false)) return PlayLast(lastAnimation);
    MiniTaskFigure::OnSpineAnimationComplete(notice);
}

Vec3 DifferClickTaskSpineManager::PlaceOf(const std::string& path) const
{
    constexpr Vec2 middle{0, 50}; // of a thing, seen from its foot
    // The bone is the thing's foot: for the second thing, "thing-2" at 30, -20 gives 30, 30, which
    // is then turned into a world position.
    Vec2 place = skeletonGraphic->BonePosition(Format("thing-{0}", NumberOf(path))) + middle;
    return skeletonGraphic->Owner().ToWorld({place, 0});
}

} // namespace NerioGame

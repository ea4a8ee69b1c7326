#pragma once

#include "engine/render/particle_system.h"
#include "game/dressup/minitasks/mini_task_figure.h"

namespace NerioGame {

// The figure of a search: a bag that fills with what was found.
class DifferClickTaskSpineManager : public MiniTaskFigure
{
    FIELDS(DifferClickTaskSpineManager, MiniTaskFigure, skeletonGraphic, things, GolfParticle, PhoneParticle,
           FirstAidParticle, SunscreenSprayParticle, HandkerchiefParticle)
public:
    // Things that lie in the room. The bag doesn't show them, even if an earlier search has found them.
    std::vector<std::string> toBeFound;

    void ChangeSkin(int32_t type, int32_t subType, const std::string& path);
    void AddSkinPath(const std::string& path); // for good
    // Waits until the thing found last has landed in the bag
    void StartAnimation(std::string_view animationName, std::string_view animationSkinPath);
    Vec3 PlaceOf(const std::string& path) const; // where a thing is now, in the world

protected:
    void Created() override { Begin(); }
    void OnSpineAnimationComplete(const SkeletonPlayer::Notice& notice) override;

private:
    void UpdateSkin(const std::string& path = {});
    int NumberOf(const std::string& path) const;

    // The things that this bag can show; empty: all. The player's record also has those of other searches.
    std::vector<std::string> things;
    Ref<ParticleSystem> GolfParticle, PhoneParticle, FirstAidParticle, SunscreenSprayParticle, HandkerchiefParticle;
    std::string lastAnimation;
    bool isWaiting = false; // with the last animation
};

} // namespace NerioGame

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
    std::vector<std::string> toBeFound; // what still lies in the room isn't in the bag, whatever earlier searches found

    void ChangeSkin(int32_t type, int32_t subType, const std::string& path);
    void AddSkinPath(const std::string& path); // for good
    // After what was found last has landed
    void StartAnimation(std::string_view animationName, std::string_view animationSkinPath);
    Vec3 PlaceOf(const std::string& path) const; // where a thing is now, in the world

protected:
    void Created() override { Begin(); }
    void OnSpineAnimationComplete(const SkeletonPlayer::Notice& notice) override;

private:
    void UpdateSkin(const std::string& path = {});
    int NumberOf(const std::string& path) const;

    // What was found once stays found, but of all that only these belong here. None: all do.
    std::vector<std::string> things;
    Ref<ParticleSystem> GolfParticle, PhoneParticle, FirstAidParticle, SunscreenSprayParticle, HandkerchiefParticle;
    std::string lastAnimation;
    bool isWaiting = false; // with the last animation
};

} // namespace NerioGame

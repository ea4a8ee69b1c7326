#pragma once

#include "engine/core/routine.h"
#include "engine/render/particle_system.h"
#include "engine/tween/tween.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What plays around her while she is dressed: a beginning and an end for every kind of change, the care of hair and
// skin, and the spark that flies from her to the task button. It outlives its scene. Each effect begins anew when it is
// played again; without its place it doesn't play.
class ParticlesManager : public InScene<ParticlesManager>
{
    FIELDS(ParticlesManager, Component, FlyToTaskParticles, FlyToTaskStartNormalParticles, FlyToTaskStartFaceParticles,
           FlyToTaskStartWholeParticles, BlowHairAnimation, WashAnimation, LegHairAnimation, ArmHairAnimation,
           WashHairAnimation, SmallStartParticles, SmallEndParticles, SmallStartParticles2, SmallEndParticles2,
           EyeEndParticles, EyeStartParticles, LipEndParticles, LipStartParticles, HairStartParticles, HairEndParticles,
           NecklaceEndParticles, NecklaceStartParticles, FaceEndParticles, FaceStartParticles, TieEndParticles,
           TieStartParticles, TaskBtnCompleteParticles, DressUpStartParticle, DressUpEndParticle,
           DressStartPartParticle, DressStartPartParticle2, DressEndPartParticle, DressEndPartParticle2,
           BagEndParticles, BagEndParticles2)
public:
    using Place = Ref<Object>;

    // Where something is put on
    void PlayDressStartPartParticle(Place at) { PlayAt(DressStartPartParticle, at); }
    void PlayDressPartStartParticle2(Place at) { PlayAt(DressStartPartParticle2, at); }
    void PlayDressEndPartParticle(Place at) { PlayAt(DressEndPartParticle, at); }
    void PlayDressPartEndParticle2(Place at) { PlayAt(DressEndPartParticle2, at); }
    void PlayBagEndParticle(Place at) { PlayAt(BagEndParticles, at); }
    void PlayBagEndParticle2(Place at) { PlayAt(BagEndParticles2, at); }
    void PlayTieStartParticle(Place at) { PlayAt(TieStartParticles, at); }
    void PlayTieEndParticle(Place at) { PlayAt(TieEndParticles, at); }
    void PlayFaceStartParticle(Place at) { PlayAt(FaceStartParticles, at); }
    void PlayFaceEndParticle(Place at) { PlayAt(FaceEndParticles, at); }
    void PlayEyeStartParticle(Place at) { PlayAt(EyeStartParticles, at); }
    void PlayEyeEndParticle(Place at) { PlayAt(EyeEndParticles, at); }
    void PlayLipStartParticle(Place at) { PlayAt(LipStartParticles, at); }
    void PlayLipEndParticle(Place at) { PlayAt(LipEndParticles, at); }
    void PlayHairStartPartParticle(Place at) { PlayAt(HairStartParticles, at); }
    void PlayHairEndPartParticle(Place at) { PlayAt(HairEndParticles, at); }
    void PlayNecklaceStartParticle(Place at) { PlayAt(NecklaceStartParticles, at); }
    void PlayNecklaceEndParticle(Place at) { PlayAt(NecklaceEndParticles, at); }
    void PlaySmallStart(Place at) { PlayAt(SmallStartParticles, at); }
    void PlaySmallEnd(Place at) { PlayAt(SmallEndParticles, at); }
    void PlaySmallStart2(Place at) { PlayAt(SmallStartParticles2, at); }
    void PlaySmallEnd2(Place at) { PlayAt(SmallEndParticles2, at); }

    // Round the player's character
    void PlayDressUpStartParticle();
    void PlayDressUpEndParticle();

    // Care
    void PlayLegHairAnimation(Vec3 at);
    void PlayArmHairAnimation(Vec3 at);
    void PlayWashHairAnimation(Vec3 at);
    void PlayWashAnimation(Place at = {}, Action<> washed = {}); // two seconds
    void PlayBlowHairAniamtion(bool on);

    void PlayDressUpClickParticle(Vec2 position); // on its canvas, under the finger

    void SetTaskBtnPos(Object& button) { TaskBtnPosition = button.Position(); }
    enum FlyKind
    {
        Normal, // from something small
        Face,
        Whole
    };
    // `right` ends it a little beside the button's middle.
    void PlayFlyTaskParticle(int kind, Vec3 start, Action<> arrived = {}, bool right = false);

    Ref<ParticleSystem> FlyToTaskParticles, FlyToTaskStartNormalParticles, FlyToTaskStartFaceParticles,
        FlyToTaskStartWholeParticles, BlowHairAnimation, WashAnimation, LegHairAnimation, ArmHairAnimation,
        WashHairAnimation, SmallStartParticles, SmallEndParticles, SmallStartParticles2, SmallEndParticles2,
        EyeEndParticles, EyeStartParticles, LipEndParticles, LipStartParticles, HairStartParticles, HairEndParticles,
        NecklaceEndParticles, NecklaceStartParticles, FaceEndParticles, FaceStartParticles, TieEndParticles,
        TieStartParticles, TaskBtnCompleteParticles, DressUpStartParticle, DressUpEndParticle, DressStartPartParticle,
        DressStartPartParticle2, DressEndPartParticle, DressEndPartParticle2, BagEndParticles, BagEndParticles2;
    Ref<ParticleSystem> DressUpClickParticle; // lies on the page: found by its name
    Vec3 TaskBtnPosition{0};                  // in the interface's world

protected:
    void Created() override;

private:
    static void PlayAt(Ref<ParticleSystem> effect, Place at);
    Routine FlyTaskRoutine(int kind, Vec3 start, Action<> arrived, bool right);

    Tween BlowHairSequence;
};

} // namespace NerioGame

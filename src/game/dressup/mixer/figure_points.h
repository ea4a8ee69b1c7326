/*
 * Ties member names to the objects of the same names below a figure. `FindPoints` goes through the
 * listed fields, and the type of each reference decides whether the object itself or its particle
 * system is stored. A class gets the points by inheriting the struct and calling `FindPoints` with
 * its root.
 */
#pragma once

#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Where things happen on a figure, and what it carries for them: whatever its template has below by these names. Any
// may be missing.
struct FigurePoints
{
    // Each name is also the key of the search and has to match the object in the template letter
    // for letter, odd spelling included. A new point needs an entry here as well as its
    // declaration below.
    FIELDS(FigurePoints, void, ArmPostion, LegPositions, HeadParticleTransform, FootParticleTransformL,
           FootParticleTransformR, HandParticleTransform, HandParticleRTransform, BagParticleTransform,
           HairPartilceTransform, NeckPartilceTransform, EyeParticleTransformL, EarringParticleTransformL,
           EarringParticleTransformR, EyebrowParticleTransformL, BlushParticleTransformL, LipstickParticleTransform,
           washHairPosition, FaceParticleTransform, TieParticleTransform, WashFaceParticleTransform,
           GiftBoxParticlrTransform, CenterParticleTransform, BlingParticle, DingParticle, SunBlockParticle,
           PerfumeParticle, PerfumeParticle2, DyeParticle, DyeHairParticle, TrimParticle, NoseHairParticle,
           BeardTrimParticle, ShowerParticle, SteamFaceParticle, washFaceParticle, hartsprayParticle, IronParticle)

    Ref<Object> ArmPostion, LegPositions /* eight below it */, HeadParticleTransform, FootParticleTransformL,
        FootParticleTransformR, HandParticleTransform, HandParticleRTransform, BagParticleTransform,
        HairPartilceTransform, NeckPartilceTransform, EyeParticleTransformL, EarringParticleTransformL,
        EarringParticleTransformR, EyebrowParticleTransformL, BlushParticleTransformL, LipstickParticleTransform,
        washHairPosition, FaceParticleTransform, TieParticleTransform, WashFaceParticleTransform,
        GiftBoxParticlrTransform, CenterParticleTransform;
    Ref<ParticleSystem> BlingParticle, DingParticle, SunBlockParticle, PerfumeParticle, PerfumeParticle2, DyeParticle,
        DyeHairParticle, TrimParticle, NoseHairParticle, BeardTrimParticle, ShowerParticle, SteamFaceParticle,
        washFaceParticle, hartsprayParticle, IronParticle;

    // Resets nothing beforehand: a second call for another figure keeps the old reference wherever
    // that figure lacks the name.
    void FindPoints(const Object& figure);
};

} // namespace NerioGame

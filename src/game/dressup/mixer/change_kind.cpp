/*
 * Decides how each change goes, by its section and type: when it takes effect, what it puts on or
 * takes off, what glitters afterwards and which method begins it. Kind::Of looks this up in one
 * constant table and falls back on a plain kind when there is no row. The small functions before
 * it are the sparkles that the rows point to, and they run once the result is shown. Three of them
 * also turn off an effect that the same row's begin method turned on, so the two entries of such a
 * row have to be changed together.
 */
#include "game/dressup/mixer/change_kind.h"

#include <algorithm>

#include "game/dressup/effects/particles_manager.h"
#include "game/player/outfit_types.h"

namespace NerioGame {

namespace {

// --- What glitters when it is done

void Play(Ref<ParticleSystem> particles)
{
    // A figure may lack some of its particle systems, and the sparkles rely on this test instead
    // of making their own.
    if (particles) particles->Play();
}

void Stop(Ref<ParticleSystem> particles)
{
    if (particles) particles->Stop();
}

void Bling(const FigurePoints& her)
{
    Play(her.BlingParticle);
}

void BlingAndDing(const FigurePoints& her)
{
    Play(her.BlingParticle);
    Play(her.DingParticle);
}

// Takes the figure only to fit the signature that all sparkles share. The effect belongs to the
// particles manager and needs no point on her.
void AllOfHer(const FigurePoints&)
{
    if (auto around = ParticlesManager::Instance()) around->PlayDressUpEndParticle();
}

// Also used by rows that have nothing to do with hair, such as those for the lip mask, eyebrows
// and eyelashes, so a change here shows in all of them.
void Hair(const FigurePoints& her)
{
    if (auto around = ParticlesManager::Instance()) around->PlayHairEndPartParticle(her.HairPartilceTransform);
}

void Eyes(const FigurePoints& her)
{
    // Only the transform of the one eye is handed over, and a single effect is played.
    if (auto around = ParticlesManager::Instance()) around->PlayEyeEndParticle(her.EyeParticleTransformL);
}

void Lips(const FigurePoints& her)
{
    if (auto around = ParticlesManager::Instance()) around->PlayLipEndParticle(her.LipstickParticleTransform);
}

void Neck(const FigurePoints& her)
{
    if (auto around = ParticlesManager::Instance()) around->PlayNecklaceEndParticle(her.NeckPartilceTransform);
}

// Goes with Shower, which starts the water. A row that begins with Shower but has other sparkles
// would leave it without this stop.
void HairAfterShower(const FigurePoints& her)
{
    Stop(her.ShowerParticle);
    Hair(her);
}

// Goes with Steam in the same way: the steam is stopped before the sparkle plays.
void BlingAfterSteam(const FigurePoints& her)
{
    Stop(her.SteamFaceParticle);
    Bling(her);
}

// Goes with DryHair, which turns the wind on for one character only. Turning it off is asked for
// with the others too, as the sparkles don't look at who she is.
void BlingAfterWind(const FigurePoints& her)
{
    if (auto around = ParticlesManager::Instance()) around->PlayBlowHairAniamtion(false);
    Bling(her);
}

} // namespace

// A change that isn't listed is worn in the slot of its type; if there is no such slot, nothing happens. With care, the
// result appears during the task's animation.
const MixAndMatchSkinBaseManager::Kind& MixAndMatchSkinBaseManager::Kind::Of(int32_t section, int32_t type)
{
    // These short names serve only the rows below. They are local, so the enumerators brought in
    // by `using enum` don't spread to the rest of the file.
    constexpr auto dressUp = ChangeSectionTypeDressUp, makeUp = ChangeSectionTypeMakeUp;
    using M = MixAndMatchSkinBaseManager;
    using W = WornSkins;
    using enum Way;
    using enum CameraViewPortType;

    // A row gives section, types, way, change, sparkles and manner, and {} keeps the defaults of a
    // part. Care plays the task's animation, and PlayChange sees to its end. A row with Own must
    // name a begin method that leads to EndChange itself, as Meditate, WashHair, WashFace and
    // BookDinner do, or the change would stay open. The number beside a slot in wears picks one of
    // the chosen skins: repaired holes put skin 0 on the upper part and skin 1 on the trousers,
    // and dried hair takes skin 1 because DryHair has shown skin 0 in the wind.
    static constexpr Kind kinds[] = {
        // Clothes, and care of them
        {dressUp, {DressUpTypeShirt, DressUpTypeTrousers}, AtOnce, {.empties = {&W::dressSkin}}},
        {dressUp,
         {DressUpTypeDress},
         AtOnce,
         {.empties = {&W::clothSkin, &W::pantsSkin}, .baresDress = {DressUpTypeShirt, DressUpTypeTrousers}}},
        {dressUp, {DressUpTypeBracelet, DressUpTypeBraceletR}, AtOnce, {}, {}, {.view = CameraViewPortBracelet}},
        {dressUp, {DressUpTypeRepairDressTail}, AtOnce, {.wears = {{&W::pantsSkin}}}},
        {dressUp, {DressUpTypeRepairDressUpper}, AtOnce, {.wears = {{&W::clothSkin}}}},
        {dressUp,
         {DressUpTypeRemoveCoat},
         AtOnce,
         {.empties = {&W::coatSkin}, .takesOff = all, .baresDress = {DressUpTypeCoat}}},
        {dressUp, {DressUpTypeRemoveRachaelThings}, AtOnce, {}, AllOfHer, {.begins = &M::TakeHerThings}},
        {dressUp, {DressUpTypeWearPerFume, DressUpTypeGun}, Care, {}, AllOfHer, {.opensEyes = true}},
        {dressUp, {DressUpTypeWearPerfumeSelect}, Nothing, {}, AllOfHer},
        {dressUp,
         {DressUpTypeRepairHoles},
         Care,
         {.wears = {{&W::clothSkin, 0}, {&W::pantsSkin, 1}}},
         AllOfHer,
         {.opensEyes = true}},
        {dressUp, {DressUpTypeIronDress}, Care, {.takesOff = all}, AllOfHer, {.opensEyes = true}},
        {dressUp, {DressUpTypeBodyLotion}, Care, {.takesOff = all}, Bling},
        {dressUp, {DressUpTypeAddFeather}, Care, {}, AllOfHer, {.begins = &M::AddFeather}},
        {dressUp, {DressUpTypeMeditate}, Own, {}, {}, {.begins = &M::Meditate}},

        // Make-up that is simply worn, with something besides
        {makeUp, {MakeUpTypeEyeShadow}, AtOnce, {}, {}, {.plays = "wink_eyeshadow"}},
        {makeUp, {MakeUpTypeDropHair}, AtOnce, {.wears = {{&W::hairSkin}}}, Hair},
        {makeUp, {MakeUpTypeTypeRemoveGlass}, AtOnce, {.empties = {&W::glassSkin}, .takesOff = all}, Bling},

        // Care whose result is worn in a slot
        {makeUp,
         {MakeUpTypeDyeHair, MakeUpTypePermHair, MakeUpTypeCombHair, MakeUpTypeBraidHair, MakeUpTypeCurlHair,
          MakeUpApplyHairspray, MakeUpTypeHairMaskNoEquip, MakeUpTypeStraigeHair},
         Care,
         {.wears = {{&W::hairSkin}}},
         Hair},
        {makeUp,
         {MakeUpTypeRinseHairMask},
         Care,
         {.wears = {{&W::hairSkin, 1}}, .takesOff = all},
         HairAfterShower,
         {.begins = &M::Shower}},
        {makeUp, {MakeUpTypeWashHair}, Own, {.wears = {{&W::hairSkin}}}, Bling, {.begins = &M::WashHair}},
        {makeUp,
         {MakeUpTypeDryHair},
         Care,
         {.wears = {{&W::hairSkin, 1}}},
         BlingAfterWind,
         {.view = CameraViewPortDryHair, .begins = &M::DryHair}},
        {makeUp, {MakeUpTypeApplyLipAuto}, Care, {.wears = {{&W::lipstickSkin}}}, Lips},
        {makeUp,
         {MakeUpTypeApplyLipMask},
         Care,
         {.wears = {{&W::lipstickSkin}}},
         Hair,
         {.view = CameraViewPortLipMask}},
        {makeUp, {MakeUpTypeWaxEyebrows}, Care, {.wears = {{&W::eyebrowSkin}}}, Hair},
        {makeUp, {MakeUpTypeApplyEyeMakeup}, Care, {.wears = {{&W::eyeShadowSkin}}}, Hair},
        {makeUp,
         {MakeUpTypeApplyEyeliner, MakeUpTypeApplyFalseEyelashes, MakeUpTypeApplyMascara},
         Care,
         {.wears = {{&W::eyelashSkin}}},
         Hair},
        {makeUp, {MakeUpTypeBrushLash}, Care, {.wears = {{&W::eyelashSkin}}}},
        {makeUp, {MakeUpWearContactLenses}, Care, {.wears = {{&W::eyeSkin}}}, Hair, {.opensEyes = true}},

        // Care whose result comes to lie on her
        {makeUp, {MakeUpTypeHairMask, MakeUpTypeApplyLipLiner}, Care, {.equips = 0}, Hair},
        {makeUp,
         {MakeUpTypeTrimPowderContour, MakeUpTypeApplyFoundation, MakeUpTypeApplyLiquidBlush, MakeUpTypeMakeupFixer,
          MakeUpApplyFreckles},
         Care,
         {.equips = 0},
         BlingAndDing},
        {makeUp, {MakeUpApplyToner, MakeUpTypeApplyEssence}, Care, {.equips = 0}, BlingAndDing, {.opensEyes = true}},
        {makeUp, {MakeUpTypeApplyFoundation2}, Care, {.takesOff = 1, .equips = 0}},
        {makeUp, {MakeUpTypeWashFaceTools}, Care, {.equips = 0, .washesFace = true}, BlingAndDing},
        {makeUp, {MakeUpTypeApplyMask, MakeUpTypeApplyEyeMask}, Care, {.masks = true}},

        // Care that takes off what lies on her
        {makeUp,
         {MakeUpTypeFoundation, MakeUpTypeShaveFace, MakeUpTypeTrimEyebrow, MakeUpTypeClearBlackHead,
          MakeUpTypeNoseHair, MakeUpTypeWashFaceV2, MakeUpTypeSprayFacialToner, MakeUpTypeWearSteamEyeMask,
          MakeUpTypeFacialMassage, MakeUpTypeAnceTreatment, MakeUpTypeEssentialOil, MakeUpTypeLipHair,
          MakeUpTypeBlackHead, MakeUpTypeApplyEyewashSolutions, MakeUpTypeAcnePatch, MakeUpLaserHairRemoval,
          MakeUpApplyHairSerum, MakeUpApplyDeodorant, MakeUpTypeWashFaceV3},
         Care,
         {.takesOff = all},
         Bling},
        {makeUp, {MakeUpTypeDarkFacialMask}, Care, {.takesOff = all}, Bling, {.opensEyes = true}},
        {makeUp, {MakeUpTypeAcne}, Care, {.takesOff = all}, Bling, {.begins = &M::TakeAcneOff}},
        {makeUp, {MakeUpTypeDarkCircles}, Care, {.takesOff = all}, Eyes},
        {makeUp, {MakeUpTypeApplyEssentialOilComb}, Care, {.takesOff = all}, Hair},
        {makeUp, {MakeUpTypeGiveNeckMassage}, Care, {.takesOff = all}, Neck},
        {makeUp, {MakeUpTypeSteamFace}, Care, {.takesOff = all}, BlingAfterSteam, {.begins = &M::Steam}},
        {makeUp,
         {MakeUpTypeApplyRemoveMask, MakeUpTypeRemoveEyeMask},
         Care,
         {.takesOff = all, .masks = false},
         Bling,
         {.begins = &M::TakeMaskOff}},
        {makeUp, {MakeUpTypeWashFace}, Own, {.takesOff = all}, {}, {.begins = &M::WashFace}},
        {makeUp,
         {MakeUpApplyWashFaceAndRemoveMakeUp},
         Care,
         {.takesOff = all,
          .baresMakeUp = {MakeUpTypeLipsticks, MakeUpTypeEyeBrows, MakeUpTypeEyeShadow},
          .washesFace = true},
         Bling},
        {makeUp,
         {MakeUpTypeApplyShaveLeg},
         Care,
         {.takesOff = 0},
         {},
         {.view = CameraViewPortLegHair, .begins = &M::WearAtOnce}},

        // Care that leaves nothing to see
        {makeUp, {MakeUpTypeApplySunBlock}, Care, {}, BlingAndDing, {.opensEyes = true}},
        {makeUp, {MakeUpTypeWholeBodySunBlock}, Care, {}, AllOfHer, {.opensEyes = true}},
        {makeUp, {MakeUpTypeEaringClean}, Care, {}, Hair},
        {makeUp,
         {MakeUpTypeArmpitHair},
         Care,
         {},
         {},
         {.raisesArm = true, .view = CameraViewPortArmHair, .begins = &M::ShaveArm}},
        {makeUp, {MakeUpTypeLegHair}, Care, {}, {}, {.view = CameraViewPortLegHair, .begins = &M::ShaveLegs}},
        {makeUp, {MakeUpTypeApplyBodyHair}, Care, {}, {}, {.raisesArm = true, .view = CameraViewPortLegHair}},

        {makeUp, {MakeUpTypeBookDinner}, Own, {}, {}, {.begins = &M::BookDinner}},
    };
    // Neither has sparkles or a begin method. They differ only in the way: one is worn at once,
    // the other does nothing.
    static constexpr Kind worn{none, {}, AtOnce}, nothing{none, {}, Nothing};

    // Section and type have to match together, so equal numbers in the two sections don't get
    // mixed up. The first matching row wins, and a type entered in a second row of its section
    // would have no effect there.
    auto found = std::ranges::find_if(kinds, [&](const Kind& kind) {
        return kind.section == section && std::ranges::find(kind.types, type) != kind.types.end();
    });
    // A shirt is found in the first row. A type without a row gets `worn` if SkinSlot knows a slot
    // for it, and `nothing` otherwise. All three results are constants with static lifetime and no
    // copy is made, so a caller may keep a pointer to the kind for as long as the change lasts.
    return found != std::end(kinds) ? *found : SkinSlot::Find(section, type) ? worn : nothing;
}

} // namespace NerioGame

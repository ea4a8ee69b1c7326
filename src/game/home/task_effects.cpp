/*
 * Chooses the particle effects that go with a task and the points of the figure where they play.
 * Both methods look the task up by section and type in constant tables. Play runs every matching
 * row of its table, so shoes sparkle at both feet, while SparkOf takes the first matching row and
 * falls back to the centre of the figure. The rows hold pointers to members, so the same tables
 * serve whichever figure is handed in.
 */
#include "game/home/task_effects.h"

#include <algorithm>
#include <vector>

#include "game/data/rows/dr_tasks.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

using Particles = ParticlesManager;
using Figure = FigurePoints;
using Types = std::vector<int32_t>;

constexpr int32_t dress = ChangeSectionTypeDressUp, makeUp = ChangeSectionTypeMakeUp;

// A row holds no live objects: Play applies `start` or `end` to the particles manager and `at` to
// the figure it was given. One type may appear in several rows.
struct Sparkle
{
    int32_t section;
    Types types;
    void (Particles::*start)(Particles::Place);
    void (Particles::*end)(Particles::Place);
    Ref<Object> Figure::*at;
};

// Where each change sparkles. There may be two places.
const Sparkle sparkles[] = {
    {dress,
     {DressUpTypeShoes},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayBagEndParticle,
     &Figure::FootParticleTransformL},
    {dress,
     {DressUpTypeShoes},
     &Particles::PlayDressPartStartParticle2,
     &Particles::PlayBagEndParticle2,
     &Figure::FootParticleTransformR},
    {dress,
     {DressUpTypeBag},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayBagEndParticle,
     &Figure::BagParticleTransform},
    {dress,
     {DressUpTypeBracelet},
     &Particles::PlaySmallStart,
     &Particles::PlaySmallEnd,
     &Figure::HandParticleTransform},
    {dress,
     {DressUpTypeSocks},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayDressEndPartParticle,
     &Figure::FootParticleTransformL},
    {dress,
     {DressUpTypeSocks},
     &Particles::PlayDressPartStartParticle2,
     &Particles::PlayDressPartEndParticle2,
     &Figure::FootParticleTransformR},
    {dress,
     {DressUpTypeTie},
     &Particles::PlayTieStartParticle,
     &Particles::PlayTieEndParticle,
     &Figure::TieParticleTransform},
    {dress,
     {DressUpTypeHat, DressUpTypeGoggles},
     &Particles::PlayHairStartPartParticle,
     &Particles::PlayHairEndPartParticle,
     &Figure::HairPartilceTransform},
    {dress,
     {DressUpTypePickGiftBox},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayBagEndParticle,
     &Figure::GiftBoxParticlrTransform},
    {dress,
     {DressUpTypeBraceletR},
     &Particles::PlaySmallStart,
     &Particles::PlaySmallEnd,
     &Figure::HandParticleRTransform},
    {makeUp,
     {MakeUpTypeHair, MakeUpTypeDyeHair, MakeUpTypeHairBand, MakeUpTypeStraigeHair, MakeUpTypeSelectDyeHair},
     &Particles::PlayHairStartPartParticle,
     &Particles::PlayHairEndPartParticle,
     &Figure::HairPartilceTransform},
    {makeUp,
     {MakeUpTypeBask, MakeUpTypeLipsticks, MakeUpTypeEyeBrows, MakeUpTypeApplyMakeUp, MakeUpTypePupil},
     &Particles::PlayFaceStartParticle,
     &Particles::PlayFaceEndParticle,
     &Figure::FaceParticleTransform},
    {makeUp,
     {MakeUpTypeEyeShadow, MakeUpTypeEyelash},
     &Particles::PlayEyeStartParticle,
     &Particles::PlayEyeEndParticle,
     &Figure::EyeParticleTransformL},
    {makeUp,
     {MakeUpTypeNecklace},
     &Particles::PlayNecklaceStartParticle,
     &Particles::PlayNecklaceEndParticle,
     &Figure::NeckPartilceTransform},
    {makeUp,
     {MakeUpTypeEarrings},
     &Particles::PlaySmallStart,
     &Particles::PlaySmallEnd,
     &Figure::EarringParticleTransformL},
    {makeUp,
     {MakeUpTypeEarrings},
     &Particles::PlaySmallStart2,
     &Particles::PlaySmallEnd2,
     &Figure::EarringParticleTransformR},
};
// Clothes
const Types aroundHer{DressUpTypeShirt,       DressUpTypeTrousers, DressUpTypeDress,           DressUpTypeCoat,
                      DressUpTypeRemoveCoat,  DressUpTypeScarf,    DressUpTypeChooseDressType, DressUpTypeDyeDress,
                      DressUpTypeChooseFabric};

// Where the spark begins. Types without a row of their own use the last row of their section.
struct Beginning
{
    int32_t section;
    Types types; // empty: all others; a number where a type has no name
    Ref<Object> Figure::*at;
    // One of the kinds of ParticlesManager, which SparkOf hands to its caller together with the
    // place.
    int kind;
};
// The order matters, because the search stops at the first match. A row with empty types matches
// its whole section, so it has to come last there; rows of the same section below it would never
// be reached. A hat stops at the row that lists it, while a coat passes all the named dress rows
// and begins at the centre with the Whole kind.
const Beginning beginnings[] = {
    {makeUp, {MakeUpTypeNecklace}, &Figure::NeckPartilceTransform, Particles::Normal},
    {makeUp, {MakeUpTypeEarrings}, &Figure::EarringParticleTransformR, Particles::Normal},
    {makeUp,
     {MakeUpTypeArmpitHair, MakeUpTypeLegHair, MakeUpTypeRemoveMakeUp, MakeUpTypeBookDinner, MakeUpTypeTypeRemoveGlass,
      MakeUpTypeRemoveEyeMask, MakeUpTypeApplySunBlock, MakeUpTypeNailArt, MakeUpTypeWholeBodySunBlock,
      MakeUpTypeApplyShaveLeg, MakeUpTypeApplyBodyHair, 71, MakeUpTypeGiveNeckMassage, 83, 86},
     &Figure::CenterParticleTransform,
     Particles::Whole},
    {makeUp, {}, &Figure::FaceParticleTransform, Particles::Face},
    {dress, {DressUpTypeShoes, DressUpTypeSocks}, &Figure::FootParticleTransformR, Particles::Normal},
    {dress, {DressUpTypeBag}, &Figure::BagParticleTransform, Particles::Normal},
    {dress, {DressUpTypeBracelet}, &Figure::HandParticleTransform, Particles::Normal},
    {dress, {DressUpTypeTie}, &Figure::TieParticleTransform, Particles::Normal},
    {dress, {DressUpTypeHat, DressUpTypeGoggles}, &Figure::HairPartilceTransform, Particles::Face},
    {dress, {DressUpTypePickGiftBox}, &Figure::GiftBoxParticlrTransform, Particles::Normal},
    {dress, {DressUpTypeBraceletR}, &Figure::HandParticleRTransform, Particles::Normal},
    {dress, {}, &Figure::CenterParticleTransform, Particles::Whole},
};

} // namespace

void TaskEffects::Play(const DRTasks& task, const MixAndMatchSkinBaseManager& her, bool isEnd)
{
    constexpr int32_t chapterWithoutEarrings = 29;
    // Tasks on the room or its furniture play nothing at their start. At their end the figure's
    // own ParticleManager takes over, if there is one, and the tables below aren't used.
    if (task.SceneType == ChangeSectionTypeRoom || task.SceneType == ChangeSectionTypeFurniture) {
        if (isEnd && her.ParticleManager) her.ParticleManager->PlayParticle(task.SceneType, task.Type);
        return;
    }
    auto particles = Particles::Instance();
    // Without a particles manager the task simply goes on without an effect.
    if (!particles) return;
    // Clothes use an effect that takes no place, so they are done before the table is searched.
    if (task.SceneType == dress && Contains(aroundHer, task.Type))
        return isEnd ? particles->PlayDressUpEndParticle() : particles->PlayDressUpStartParticle();
    bool isEarring = task.SceneType == makeUp && task.Type == MakeUpTypeEarrings;
    // In chapter 29 earrings get no effect, neither at the start nor at the end. The chapter is
    // looked up only for earring tasks.
    if (isEarring && ProxyManager::userProxy()->Model().ChapterID == chapterWithoutEarrings) return;
    // The loop doesn't stop at a match, since shoes, socks and earrings have one row for each
    // side. Their second row uses the functions ending in 2. A type without a row plays nothing.
    for (auto& each : sparkles) {
        if (each.section == task.SceneType && Contains(each.types, task.Type))
            ((*particles).*(isEnd ? each.end : each.start))(her.*each.at);
    }
}

TaskEffects::Spark TaskEffects::SparkOf(const DRTasks& task, const MixAndMatchSkinBaseManager& her)
{
    constexpr int32_t lastOfFace = 87;
    // Makeup types above 87 skip the table: 88 begins at the centre, while 87 is still looked up.
    // The limit doesn't apply to dress types, whose numbers are counted separately.
    bool isWhole = task.SceneType == makeUp && task.Type > lastOfFace;
    auto* found = std::ranges::find_if(beginnings, [&](const Beginning& each) {
        // The section has to match as well, because type numbers are only meaningful within their
        // section. A section without rows, such as the room, finds nothing.
        return each.section == task.SceneType && (each.types.empty() || Contains(each.types, task.Type));
    });
    // The centre is used in three cases: a makeup type above the limit, no matching row, or a
    // figure on which the chosen point isn't set. The last value of the result is true for
    // DressUpTypeBraceletR alone.
    if (!isWhole && found != std::end(beginnings) && her.*found->at)
        return {her.*found->at, found->kind, task.SceneType == dress && task.Type == DressUpTypeBraceletR};
    return {her.CenterParticleTransform, Particles::Whole, false};
}

} // namespace NerioGame

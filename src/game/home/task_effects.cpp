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

struct Sparkle
{
    int32_t section;
    Types types;
    void (Particles::*start)(Particles::Place);
    void (Particles::*end)(Particles::Place);
    Ref<Object> Figure::*at;
};

// A change may have two places.
const Sparkle sparkles[] = {
    {dress,
     {2},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayBagEndParticle,
     &Figure::FootParticleTransformL},
    {dress,
     {2},
     &Particles::PlayDressPartStartParticle2,
     &Particles::PlayBagEndParticle2,
     &Figure::FootParticleTransformR},
    {dress, {4}, &Particles::PlayDressStartPartParticle, &Particles::PlayBagEndParticle, &Figure::BagParticleTransform},
    {dress, {5}, &Particles::PlaySmallStart, &Particles::PlaySmallEnd, &Figure::HandParticleTransform},
    {dress,
     {9},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayDressEndPartParticle,
     &Figure::FootParticleTransformL},
    {dress,
     {9},
     &Particles::PlayDressPartStartParticle2,
     &Particles::PlayDressPartEndParticle2,
     &Figure::FootParticleTransformR},
    {dress, {12}, &Particles::PlayTieStartParticle, &Particles::PlayTieEndParticle, &Figure::TieParticleTransform},
    {dress,
     {16, 17},
     &Particles::PlayHairStartPartParticle,
     &Particles::PlayHairEndPartParticle,
     &Figure::HairPartilceTransform},
    {dress,
     {32},
     &Particles::PlayDressStartPartParticle,
     &Particles::PlayBagEndParticle,
     &Figure::GiftBoxParticlrTransform},
    {dress, {35}, &Particles::PlaySmallStart, &Particles::PlaySmallEnd, &Figure::HandParticleRTransform},
    {makeUp,
     {0, 21, 35, 67, 76},
     &Particles::PlayHairStartPartParticle,
     &Particles::PlayHairEndPartParticle,
     &Figure::HairPartilceTransform},
    {makeUp,
     {1, 2, 3, 22, 30},
     &Particles::PlayFaceStartParticle,
     &Particles::PlayFaceEndParticle,
     &Figure::FaceParticleTransform},
    {makeUp, {4, 33}, &Particles::PlayEyeStartParticle, &Particles::PlayEyeEndParticle, &Figure::EyeParticleTransformL},
    {makeUp,
     {5},
     &Particles::PlayNecklaceStartParticle,
     &Particles::PlayNecklaceEndParticle,
     &Figure::NeckPartilceTransform},
    {makeUp, {6}, &Particles::PlaySmallStart, &Particles::PlaySmallEnd, &Figure::EarringParticleTransformL},
    {makeUp, {6}, &Particles::PlaySmallStart2, &Particles::PlaySmallEnd2, &Figure::EarringParticleTransformR},
};
const Types aroundHer{0, 1, 3, 7, 11, 15, 29, 30, 31}; // clothes

// Where the spark begins; without a row of its own at the section's last one
struct Beginning
{
    int32_t section;
    Types types; // empty: all others
    Ref<Object> Figure::*at;
    int kind;
};
const Beginning beginnings[] = {
    {makeUp, {5}, &Figure::NeckPartilceTransform, Particles::Normal},
    {makeUp, {6}, &Figure::EarringParticleTransformR, Particles::Normal},
    {makeUp,
     {12, 13, 16, 17, 23, 25, 27, 31, 53, 58, 59, 71, 77, 83, 86},
     &Figure::CenterParticleTransform,
     Particles::Whole},
    {makeUp, {}, &Figure::FaceParticleTransform, Particles::Face},
    {dress, {2, 9}, &Figure::FootParticleTransformR, Particles::Normal},
    {dress, {4}, &Figure::BagParticleTransform, Particles::Normal},
    {dress, {5}, &Figure::HandParticleTransform, Particles::Normal},
    {dress, {12}, &Figure::TieParticleTransform, Particles::Normal},
    {dress, {16, 17}, &Figure::HairPartilceTransform, Particles::Face},
    {dress, {32}, &Figure::GiftBoxParticlrTransform, Particles::Normal},
    {dress, {35}, &Figure::HandParticleRTransform, Particles::Normal},
    {dress, {}, &Figure::CenterParticleTransform, Particles::Whole},
};

} // namespace

void TaskEffects::Play(const DRTasks& task, const MixAndMatchSkinBaseManager& her, bool isEnd)
{
    constexpr int32_t chapterWithoutEarrings = 29;
    if (task.SceneType == ChangeSectionTypeRoom || task.SceneType == ChangeSectionTypeFurniture) {
        if (isEnd && her.ParticleManager) her.ParticleManager->PlayParticle(task.SceneType, task.Type);
        return;
    }
    auto particles = Particles::Instance();
    if (!particles) return;
    if (task.SceneType == dress && Contains(aroundHer, task.Type))
        return isEnd ? particles->PlayDressUpEndParticle() : particles->PlayDressUpStartParticle();
    bool isEarring = task.SceneType == makeUp && task.Type == MakeUpTypeEarrings;
    if (isEarring && ProxyManager::userProxy()->Model().ChapterID == chapterWithoutEarrings) return;
    for (auto& each : sparkles) {
        if (each.section == task.SceneType && Contains(each.types, task.Type))
            ((*particles).*(isEnd ? each.end : each.start))(her.*each.at);
    }
}

TaskEffects::Spark TaskEffects::SparkOf(const DRTasks& task, const MixAndMatchSkinBaseManager& her)
{
    constexpr int32_t lastOfFace = 87;
    bool isWhole = task.SceneType == makeUp && task.Type > lastOfFace;
    auto* found = std::ranges::find_if(beginnings, [&](const Beginning& each) {
        return each.section == task.SceneType && (each.types.empty() || Contains(each.types, task.Type));
    });
    if (!isWhole && found != std::end(beginnings) && her.*found->at)
        return {her.*found->at, found->kind, task.SceneType == dress && task.Type == DressUpTypeBraceletR};
    return {her.CenterParticleTransform, Particles::Whole, false};
}

} // namespace NerioGame

/*
 * Dresses a figure for the story, reads its skeleton ahead together with a face's extra skins, and
 * puts it in story mode. Dress and ReadAhead do nothing for a figure without a mixer.
 */
#include "game/story/stage/dressed_figure.h"

#include "engine/assets/assets.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"

namespace NerioGame {

void Dress(Object& figure, const StoryLook& look)
{
    auto mixer = figure.Get<MixAndMatchSkinBaseManager>();
    if (!mixer) return;
    // Both callbacks hold copies of the look's lists, so they don't depend on `look`, which may be
    // gone by the time they are called.
    auto replace = [replaced = look.replaced](const std::string& skin) { return ReplaceSkin(replaced, skin); };
    auto additional = [skins = look.additional] { return skins; };
    mixer->UpdateStorySkins(Bind(mixer.Get(), replace), Bind(mixer.Get(), additional), look.outfit, look.baseSkin);
}

void ReadAhead(Object& figure, Ptr<const Status> face)
{
    auto mixer = figure.Get<MixAndMatchSkinBaseManager>();
    if (!mixer) return;
    if (mixer->skeletonAnimation) Assets::ReadAhead(*mixer->skeletonAnimation);
    if (!face) return;
    for (auto& skin : face->undertakeAdditionalSkins) mixer->ReadAhead(skin);
}

void StandStill(Object& figure)
{
    if (auto mixer = figure.Get<MixAndMatchSkinBaseManager>()) mixer->isStoryMode = true;
    if (auto skeleton = figure.GetBelow<SkeletonRenderer>(true)) skeleton->Play("", false);
}

} // namespace NerioGame

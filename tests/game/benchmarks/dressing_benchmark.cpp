/*
 * Times UpdataSkins on a fully dressed figure. The figure is loaded and its skin fields are filled
 * once, before the loop, so that only the mixing counts. Every pass gets the same look, and the
 * number of entries in the mixed skin is reported beside the time.
 */
#include <benchmark/benchmark.h>

#include "app/data_table.h"
#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"

namespace NerioGame {
namespace {

// What each tap on a choice costs, when she wears all that can be worn at once, with creams and tools.
void MixSkins(benchmark::State& state)
{
    engine::Run::BeginNew();
    Frame::SetDrawing(false);
    app::Framework::Add<app::DataTables>();
    auto figure = Assets::Load<Template>("GameMain/ArtResources/Characters/Mila");
    auto her = figure->Instantiate<MixAndMatchSkinBaseManager>();
    // Each of these fields holds a single skin path, while the look below carries a list of
    // several that apply together.
    her->clothSkin = "cloth/blouse-cream", her->pantsSkin = "trousers/jeans-blue", her->shoesSkin = "shoes/boots-tan";
    her->coatSkin = "coat/trench-sand", her->hairSkin = "hair/bob-honey", her->hatSkin = "hat/beret-plum";
    her->bagSkin = "bag/satchel-tan", her->earringSkin = "earrings/pearls-white";
    her->necklaceSkin = "necklace/pearls-white", her->braceletSkin = "bracelet/beads-sea";
    her->scarfSkin = "scarf/silk-rose", her->glovesSkin = "gloves/kid-plum", her->glassSkin = "glasses/sun-rose";
    her->sockSkin = "socks/tights-plum", her->lipstickSkin = "lipstick/cherry", her->eyeShadowSkin = "eyeshadow/gold";
    her->blushSkin = "blush/soft", her->eyelashSkin = "lashes/long", her->nailSkin = "nails/polish-coral";
    MixAndMatchSkinBaseManager::Look look{.AnimationToolSkinPath = {"skin/mud", "skin/spots", "legs/foam", "finds/cake",
                                                                    "freckles/soft", "glitter/stars-gold",
                                                                    "mask/clay-mint", "tool/mask", "tool/shower"}};
    for (auto _ : state) her->UpdataSkins(look);
    // Read after the last pass, so it describes the finished mix. It shows whether a change in
    // time comes with a change in the number of drawings.
    state.counters["drawings"] = static_cast<double>(her->characterSkin->Keys().size());
}
BENCHMARK(MixSkins)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace NerioGame

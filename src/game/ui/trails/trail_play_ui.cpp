/*
 * Sets up the shared trail player and turns its named shows into calls of a few general ones.
 * `Instance` loads the template on first use, and `Created` settles which copy stays and fills the
 * pool of step trails. Currency shows pick a template, a burst, a time and a flight type for
 * `ShowMultiObj`; single things go through `ShowSingleObj` or `ShowBooster`. `ShowStepTrail` moves
 * its trail itself and takes it from the pool instead of making a copy.
 */
#include "game/ui/trails/trail_play_ui.h"

#include "engine/assets/template.h"
#include "engine/tween/tweens.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(TrailPlayUI);

// Flight times of one piece, not of the whole show: gained coins start 0.15 s apart, so the last
// of six lands at 0.75 + 0.7 = 1.45 s.
static constexpr float currencyTime = 0.7f, extraTime = 1.2f;
static constexpr float stepTrailRest = 0.5f; // until it fades
static constexpr int stepTrails = 10;

// The last line relies on the new object being registered by the time Instantiate returns. The
// main canvas must exist at the first call.
TrailPlayUI& TrailPlayUI::Instance()
{
    if (!InScene::Instance())
        Assets::Load<Template>("Forms/TrailPlayUI")->Instantiate(GameEntry::UI()->MainCanvas()->Owner());
    return *InScene::Instance();
}

void TrailPlayUI::Created()
{
    InScene::Created();
    // A second copy destroys itself before it takes a layer or fills a pool, so the first one
    // stays in charge.
    if (InScene::Instance() != this) return Owner().Destroy();
    // Under a canvas it takes its parent's layer; without a parent it would go with the scene, so
    // it is kept.
    if (auto parent = Owner().Parent())
        Owner().SetLayerBelow(parent->Layer());
    else
        Owner().KeepAcrossScenes();
    StepTrailPool.Fill(Owner(), StepTrail, stepTrails);
}

// --- Currencies

static TrailPlayUI::AnimationType TypeOf(bool consume)
{
    return consume ? TrailPlayUI::AnimationType::Consume : TrailPlayUI::AnimationType::NotConsume;
}

void TrailPlayUI::ShowCoin(Place from, Place to, bool consume, Done completionBlock, bool sound, float moveOffset,
                           Reached ReachTargetBlock)
{
    // The start is read as a position now, so the flight no longer needs `from`; `to` is passed on
    // as a reference.
    ShowMultiObj(trailGotCoin, boomCoin, from->Position(), to, currencyTime, TypeOf(consume), completionBlock, sound,
                 ReachTargetBlock, moveOffset);
}

void TrailPlayUI::ShowDiamond(Place from, Place to, bool consume, Done completionBlock, bool sound, float moveOffset,
                              Reached ReachTargetBlock)
{
    ShowMultiObj(trailGotDiamond, boomDiamond, from->Position(), to, currencyTime, TypeOf(consume), completionBlock,
                 sound, ReachTargetBlock, moveOffset);
}

void TrailPlayUI::ShowMoney(Place from, Place to, bool consume, Done completionBlock, bool sound, float moveOffset,
                            Reached ReachTargetBlock)
{
    ShowMultiObj(trailGotMoney, boomDiamond, from->Position(), to, currencyTime, TypeOf(consume), completionBlock,
                 sound, ReachTargetBlock, moveOffset);
}

void TrailPlayUI::ShowCrystal(Place from, Place to, bool consume, Done completionBlock, bool sound,
                              Reached ReachTargetBlock)
{
    ShowMultiObj(trailGotCrystalCoin, boomCoin, from->Position(), to, currencyTime, TypeOf(consume), completionBlock,
                 sound, ReachTargetBlock);
}

void TrailPlayUI::ShowSliverCoin(Place from, Place to, bool consume, Done completionBlock, bool sound,
                                 Reached ReachTargetBlock)
{
    ShowMultiObj(trailGotSliverCoin, boomCoin, from->Position(), to, currencyTime, TypeOf(consume), completionBlock,
                 sound, ReachTargetBlock);
}

void TrailPlayUI::ShowExtraCoinAni(Place from, Place to, bool, Done completionBlock, bool sound,
                                   Reached ReachTargetBlock)
{
    // The flag is ignored: these always hop out before they fly to the target, in three pieces and
    // without a burst.
    ShowMultiObj(TrailCoinObj, nullptr, from->Position(), to, extraTime, AnimationType::ExtraCoin, completionBlock,
                 sound, ReachTargetBlock);
}

void TrailPlayUI::ShowExtraDiamondAni(Place from, Place to, bool, Done completionBlock, bool sound,
                                      Reached ReachTargetBlock)
{
    ShowMultiObj(TrailDiamondObj, nullptr, from->Position(), to, extraTime, AnimationType::ExtraCoin, completionBlock,
                 sound, ReachTargetBlock);
}

void TrailPlayUI::ShowFIshAni(Place TrailFishObj, Place from, Place to, float duration, Done completionBlock,
                              bool sound, Reached ReachTargetBlock)
{
    // Six copies of the caller's template, each in flight for `duration`; the show lasts longer
    // because they start one after the other.
    ShowMultiObj(TrailFishObj, nullptr, from->Position(), to, duration, AnimationType::NotConsume, completionBlock,
                 sound, ReachTargetBlock);
}

// --- Single things

void TrailPlayUI::ShowSkinImage(Place from, Place to, Place image, float duration, Done completionBlock)
{
    ShowBooster(from, to, image, duration, completionBlock);
}

void TrailPlayUI::ShowSingleObj(Place image, Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(image, from, to, duration, to, completionBlock);
}

void TrailPlayUI::ShowLife(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(LifeImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowMagic(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(MagicImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowColorBombBooster(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(ColorBombImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowHorizalBooster(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(HorizalBoosterImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowVerticalBooster(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(VerticalBoosterImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowRoundBombBooster(Place from, Place to, float duration, Done completionBlock)
{
    ShowSingleObj(RoundBoosterImage->Owner(), from, to, duration, completionBlock);
}

void TrailPlayUI::ShowMoneyBox(Place to, float duration, Place endScaleTarget, Done completionBlock)
{
    // Starts at a fixed place of this UI. What bounces is the caller's choice, and `Push` skips
    // the bounce if it is missing.
    ShowSingleObj(MoneyBoxImage->Owner(), RewardImagePosition, to, duration, endScaleTarget, completionBlock);
}

void TrailPlayUI::ShowStepTrail(Vec3 from, Vec3 to, float duration, Done completion)
{
    auto trail = StepTrailPool.Take(from);
    trail->SetLocalScale(1.0f);
    MoveTo(*trail, to, duration).OnComplete(Bind(this, [this, trail, completion] {
        completion();
        CoroutineHelper::DoActionDelay(stepTrailRest, Bind(this, [this, trail] {
                                           if (trail) StepTrailPool.Return(*trail);
                                       }));
    }));
}

} // namespace NerioGame

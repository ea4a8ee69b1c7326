#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/pool.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class UIDepth;

// Flies what the player wins or spends across the screen, over all forms. It only shows: the caller books the amounts.
// Start and target are read at the call, so a flight goes on even if its dialog closes. Times are seconds.
class TrailPlayUI : public InScene<TrailPlayUI>
{
    FIELDS(TrailPlayUI, Component, LifeImage, MagicImage, RoundBoosterImage, HorizalBoosterImage, VerticalBoosterImage,
           ColorBombImage, boomCoin, boomDiamond, boomBooster, trailGotSliverCoin, trailGotCrystalCoin, trailGotCoin,
           trailGotDiamond, trailGotMoney, TrailCoinObj, TrailDiamondObj, trailBooster, MoneyBoxImage, StarTrail,
           StarBurst, RewardImagePosition, StepTrail)
public:
    using Place = Ref<Object>;
    using Done = Action<>;
    using Reached = Action<int>; // for each piece that lands, with the number of those before it
    static constexpr int piecesGained = 6, piecesSpent = 4; // of a currency

    static TrailPlayUI& Instance(); // loaded when it is first asked for

    // Several pieces, one after the other. Spent ones (`consume`) fly straight, others along a curve.
    void ShowCoin(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                  float moveOffset = -2, Reached ReachTargetBlock = {});
    void ShowDiamond(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                     float moveOffset = -2, Reached ReachTargetBlock = {});
    void ShowMoney(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                   float moveOffset = -2, Reached ReachTargetBlock = {});
    void ShowCrystal(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                     Reached ReachTargetBlock = {});
    void ShowSliverCoin(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                        Reached ReachTargetBlock = {});
    void ShowExtraCoinAni(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                          Reached ReachTargetBlock = {});
    void ShowExtraDiamondAni(Place from, Place to, bool consume, Done completionBlock = {}, bool sound = true,
                             Reached ReachTargetBlock = {});
    void ShowFIshAni(Place TrailFishObj, Place from, Place to, float duration, Done completionBlock = {},
                     bool sound = true, Reached ReachTargetBlock = {});

    enum class AnimationType
    {
        Consume,
        NotConsume,
        ExtraCoin
    };
    void ShowMultiObj(Place origin, Place boom, Vec3 from, Place to, float time, AnimationType animationType,
                      Done completionBlock = {}, bool sound = true, Reached ReachTargetBlock = {},
                      float moveOffest = -2);

    // A single thing, which makes its target bounce. It is a copy of `image`.
    void ShowBooster(Place from, Place to, Place image, float duration, Done completionBlock = {});
    void ShowSkinImage(Place from, Place to, Place image, float duration, Done completionBlock = {});
    void ShowBombTrail(Place from, Place to, float duration, Done completionBlock = {});
    void ShowBooster4PurchaseSucceed(Place from, Place to, Place image, float duration, Done completionBlock = {});
    void ShowSingleObj(Place image, Place from, Place to, float duration, Place endScaleTarget,
                       Done completionBlock = {});
    void ShowSingleObj(Place image, Place from, Place to, float duration, Done completionBlock = {});
    void ShowLife(Place from, Place to, float duration, Done completionBlock = {});
    void ShowMagic(Place from, Place to, float duration, Done completionBlock = {});
    void ShowColorBombBooster(Place from, Place to, float duration, Done completionBlock = {});
    void ShowHorizalBooster(Place from, Place to, float duration, Done completionBlock = {});
    void ShowVerticalBooster(Place from, Place to, float duration, Done completionBlock = {});
    void ShowRoundBombBooster(Place from, Place to, float duration, Done completionBlock = {});
    void ShowMoneyBox(Place to, float duration, Place endScaleTarget, Done completionBlock = {});

    void ShowStepTrail(Vec3 from, Vec3 to, float duration, Done completion = {});

protected:
    void Created() override;

private:
    struct Flock;   // the pieces of one show
    struct Carried; // one thing on its way
    struct Raised   // a target that is drawn over its surroundings while it is hit
    {
        Ref<UIDepth> depth;
        int order, count;
    };

    void Send(const std::shared_ptr<Flock>& flock, Sequence& all, int index);
    Sequence Flight(const Flock& flock, Object& piece, Vec2 spread) const;
    int ArrivalSoundOf(Place origin) const;
    void Arrive(Flock& flock, int index);
    void Carry(const std::shared_ptr<Carried>& carried, Place moved, float duration);
    void Push(const std::shared_ptr<Carried>& carried);
    void Raise(Place target);
    void Lower(Place target);
    Object& CopyHere(Place original, Vec3 at);

    Ref<Image> LifeImage, MagicImage, RoundBoosterImage, HorizalBoosterImage, VerticalBoosterImage, ColorBombImage,
        MoneyBoxImage;
    Place boomCoin, boomDiamond, boomBooster;
    Place trailGotSliverCoin, trailGotCrystalCoin, trailGotCoin, trailGotDiamond, trailGotMoney;
    Place TrailCoinObj, TrailDiamondObj;
    Place trailBooster, StarTrail, StarBurst;
    Place RewardImagePosition;
    Place StepTrail;
    Pool<> StepTrailPool;
    std::vector<Raised> raised;
};

} // namespace NerioGame

#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// The balloon that floats above a level's board: whoever taps it gets a booster for an advert.
class GiftArea : public Component
{
    FIELDS(GiftArea, Component, boxGift, startPos, middleR, middleL, endPos, endPos2, BallonSprites)
    ACTIONS(OnBoxGift)
public:
    using BoosterType = MatchGame::Common::BoosterType;

    void PlayAnimation(Action<BoosterType> granted);
    void StopAnimation();
    void OnBoxGift();

private:
    void DoLanding();
    void GoBack();
    void OnAdRewarded();

    Ref<Image> boxGift;
    Ref<Object> startPos, middleR, middleL, endPos, endPos2; // of its flight
    std::vector<Ptr<Sprite>> BallonSprites;                  // by what it carries

    BoosterType m_RewardBooster{}; // of the last flight, also when its advert ends later
    Action<BoosterType> m_CompletionHandle;
};

} // namespace NerioGame

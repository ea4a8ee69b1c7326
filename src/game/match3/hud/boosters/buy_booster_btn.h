#pragma once

#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/match3/hud/boosters/buy_booster_button.h"

namespace MatchGame::UI {

// A booster below the board: how many the player has, or that there are some to buy. Free time doesn't count here.
class BuyBoosterBtn : public Component, public IBuyBoosterButton
{
    FIELDS(BuyBoosterBtn, Component, candyBoosterType, newBoosterSprite, bgSprites, bg, boosterIcon, amountGroup,
           amountText, moreGroup, effect, boosterBubble, boosterBubbleText)
    ACTIONS(Press)
public:
    void Press(); // arms the booster, or offers some
    BoosterType GetCandyBoosterType() const override { return candyBoosterType; }
    Ptr<Sprite> NewBoosterSprite() const { return newBoosterSprite; }
    Ref<BuyBoosterBtn> CopyFor(Object& parent) const; // to be looked at, not to be pressed

    void UpdateAmount(int amount) override;
    void RefreshAmount();
    void ShowAmountGroup(bool show);
    void SetBg(int difficulty); // 0 = usual, 1 = hard, 2 = very hard

    void RefreshEffect(bool shines);
    void StartAnimation(); // it hops until told otherwise
    void StopAnimation();
    void ShowMagicWandBubble(); // another word for it each time
    void HideMagicWandBubble();

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;

private:
    int StoredCount() const;

    BoosterType candyBoosterType = BoosterType::Lollipop;
    Ptr<Sprite> newBoosterSprite;
    std::vector<Ptr<Sprite>> bgSprites; // by difficulty
    Ref<Image> bg, boosterIcon, boosterBubble;
    Ref<Object> amountGroup, moreGroup, effect;
    Ref<Text> amountText, boosterBubbleText;
    float LocalY = 0;
    Tween queue;
    Listening listening;
};

} // namespace MatchGame::UI

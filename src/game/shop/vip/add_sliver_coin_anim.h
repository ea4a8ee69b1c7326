#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Silver coins, or crystals, jump onto their counter: "+2", and what the player has of what a membership costs. Place
// it with `Forms/SilverCoins`.
class AddSliverCoinAnim : public Component
{
    FIELDS(AddSliverCoinAnim, Component, coin, from, to, txtCount, effect, txtSliverCount, IsCrystal)
public:
    // The counter tells the new number when they land: book them before, or in `jumpcallBack`.
    void ShowAnim(int count, Action<> jumpcallBack = {}, Action<> completeCallBack = {});
    // For an advert that was watched. It brings silver coins once the clubs are open.
    void ShowForAdvert(Action<> completeCallBack = {});
    void UpdateText();

protected:
    void Created() override;
    void Activated() override { UpdateText(); }

private:
    Ref<Object> coin, from, to, effect;
    Ref<Text> txtCount, txtSliverCount;
    bool IsCrystal = false;
    Tween running;
};

} // namespace NerioGame

#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The same as `AddSliverCoinAnim` for the home page, where the coins land on the club's entrance.
class AddSliverCoinAnimHome : public Component
{
    FIELDS(AddSliverCoinAnimHome, Component, coin, crystal, from, to, txtCount, txtCrystalCount, obj, effect)
public:
    void ShowAnim(int count, Action<> jumpCallback = {}) { Jump(coin, txtCount, count, jumpCallback); }
    void ShowCrystalAnim(int count, Action<> jumpCallback = {}) { Jump(crystal, txtCrystalCount, count, jumpCallback); }

protected:
    void Created() override;

private:
    void Jump(Ref<Object> piece, Ref<Text> number, int count, Action<> landed);

    Ref<Object> coin, crystal, from, to, effect;
    Ref<Text> txtCount, txtCrystalCount;
    Ref<Object> obj; // the entrance, which bumps when they land
    Tween running;
};

} // namespace NerioGame

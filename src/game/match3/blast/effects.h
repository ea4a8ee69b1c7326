#pragma once

#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"

// Effects of the board that do more than play
namespace MatchGame::Common {

// The bomb booster: it falls, then bursts.
class BombExplosion : public Component
{
    FIELDS(BombExplosion, Component)
public:
    void Play(Action<> explosionAction);
};

class MagicWandExplosion : public Component
{
    FIELDS(MagicWandExplosion, Component, wand, effect)
public:
    void Play(Action<> explosionAction);

    Ref<Object> wand, effect;

private:
    Routine Wave(Action<> explosionAction);
};

// Behind a colour bomb that has no animation of its own
class ColorBombExplosion : public Component
{
    FIELDS(ColorBombExplosion, Component, bg)
public:
    void Show() { bg->SetActive(true); }
    void Hide() { bg->SetActive(false); }

    Ref<Object> bg;
};

// Two specials that melt into one another
class CombinationAni : public Component
{
    FIELDS(CombinationAni, Component, left, right)
public:
    Ref<SpriteRenderer> left, right; // or the upper one and the lower one
};

} // namespace MatchGame::Common

#pragma once

#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/graphic.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Everything that is drawn on an object and below it
std::vector<Graphic*> Drawn(const Object& object);

// All of them together, as one tween that belongs to `owner`: from nothing to the alpha that each has now, and back to
// nothing.
Sequence FadeIn(Tracked* owner, const std::vector<Graphic*>& drawn, float seconds, Ease ease = Ease::Default);
Sequence FadeOut(Tracked* owner, const std::vector<Graphic*>& drawn, float seconds, Ease ease = Ease::Default);

} // namespace NerioGame

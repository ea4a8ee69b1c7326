#pragma once

#include "engine/animation/skeleton.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The pig that moves: it catches what falls into it, and waits for more.
class PiggyFigure : public Component
{
    FIELDS(PiggyFigure, Component)
public:
    void Feed(float speed = 1);
    void BeFull(float speed = 1);

protected:
    void Created() override;

private:
    void Play(std::string_view animation, bool loops, float speed);
    void OnComplete(const SkeletonPlayer::Notice& notice);
    void OnMark(const SkeletonPlayer::Notice& notice);
};

} // namespace NerioGame

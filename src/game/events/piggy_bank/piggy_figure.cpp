/*
 * Plays the pig's skeleton animations and the sound that their marks ask for. Feed plays once and
 * passes into idling through OnComplete, while BeFull loops until something else is played.
 */
#include "game/events/piggy_bank/piggy_figure.h"

#include "game/data/sound_extension.h"

namespace NerioGame {

REGISTER_TYPE(PiggyFigure);

void PiggyFigure::Created()
{
    auto pig = Get<SkeletonGraphic>();
    pig->ListenComplete(Bind(this, &PiggyFigure::OnComplete));
    pig->ListenEvent(Bind(this, &PiggyFigure::OnMark));
}

void PiggyFigure::Feed(float speed)
{
    Play("fall", false, speed);
}

void PiggyFigure::BeFull(float speed)
{
    Play("fall1", true, speed);
}

void PiggyFigure::Play(std::string_view animation, bool loops, float speed)
{
    auto pig = Get<SkeletonGraphic>();
    // Tracks and slots are reset first, so nothing of the animation before shows through in the
    // new one.
    pig->ClearTracks();
    pig->SetSlotsToSetup();
    pig->SetSpeed(speed);
    pig->Play(animation, loops);
}

void PiggyFigure::OnComplete(const SkeletonPlayer::Notice& notice)
{
    // The full pig's loop has another name and so isn't cut off by idling when a round completes.
    if (notice.animation == "fall") Get<SkeletonGraphic>()->Play("idle", true);
}

void PiggyFigure::OnMark(const SkeletonPlayer::Notice& notice)
{
    constexpr int oink = 3022;
    if (notice.event == "oink") SoundExtension::PlaySound(oink);
}

} // namespace NerioGame

/*
 * Puts a figure's skin together and moves it between resting and playing once. Two flags steer
 * this: isPlayingOnce tells a played animation from the resting loop, and isEnding decides whether
 * its completion leads to End or back to rest. Combine makes the skin that Wear adds to, so it
 * comes first.
 */
#include "game/dressup/minitasks/mini_task_figure.h"

#include "game/data/row_text.h"

namespace NerioGame {

void MiniTaskFigure::ShowSpineObj(bool show)
{
    if (skeletonGraphic) skeletonGraphic->Owner().SetActive(show);
}

void MiniTaskFigure::Begin()
{
    // An EndSoon left from the last opening would end the new one.
    StopRoutines();
    isPlayingOnce = isEnding = false;
    if (!skeletonGraphic) return;
    skeletonGraphic->ListenComplete(Bind(this, &MiniTaskFigure::OnSpineAnimationComplete));
    skeletonGraphic->Play(restAnimation, true);
}

void MiniTaskFigure::Combine(std::string name, const std::vector<std::string>& skins)
{
    combinedSkin = std::make_shared<Skin>(std::move(name));
    for (auto& skin : skins) Wear(skin);
    if (!skeletonGraphic) return;
    // Set again in case no skin of the list was found, so that the old look goes all the same.
    skeletonGraphic->SetSkin(combinedSkin);
    skeletonGraphic->SetSlotsToSetup();
}

void MiniTaskFigure::Wear(std::string_view skin)
{
    auto data = skeletonGraphic ? skeletonGraphic->Data() : nullptr;
    auto found = data && !IsNone(skin) ? data->FindSkin(skin) : nullptr;
    if (!found) return;
    combinedSkin->Merge(*found);
    skeletonGraphic->SetSkin(combinedSkin);
    skeletonGraphic->SetSlotsToSetup();
}

void MiniTaskFigure::PlayOnce(std::string_view animation)
{
    auto data = skeletonGraphic ? skeletonGraphic->Data() : nullptr;
    isPlayingOnce = data && !IsNone(animation) && data->HasAnimation(animation);
    if (isPlayingOnce) skeletonGraphic->Play(animation, false);
}

void MiniTaskFigure::PlayLast(std::string_view animation)
{
    isEnding = true;
    PlayOnce(animation);
    if (!isPlayingOnce) StartRoutine(EndSoon());
}

void MiniTaskFigure::OnSpineAnimationComplete(const SkeletonPlayer::Notice&)
{
    if (!isPlayingOnce) return; // it rests
    // Cleared before End, whose action may start another animation.
    isPlayingOnce = false;
    if (isEnding)
        End();
    else
        skeletonGraphic->Play(restAnimation, true);
}

Routine MiniTaskFigure::EndSoon()
{
    // Lets the caller of PlayLast finish before the end is reported.
    co_await NextFrame();
    End();
}

void MiniTaskFigure::End()
{
    isEnding = false;
    BeforeEnd();
    SpineAniamtionCompletionAction();
}

} // namespace NerioGame

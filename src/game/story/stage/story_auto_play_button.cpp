/*
 * Switches the story between manual and automatic play and shows the result. The mode itself lives
 * in StoryPlaySettings, which StoryPartUI resets when a part begins, so the icons are drawn from
 * there. A tap changes the mode, shows the toast, redraws the icons and then tells the listeners.
 */
#include "game/story/stage/story_auto_play_button.h"

#include "engine/tween/tweens.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/story/story_play_settings.h"

namespace NerioGame {

REGISTER_TYPE(StoryAutoPlayButton);

void StoryAutoPlayButton::Created()
{
    CommonUtility::SetAlpha(AutoPlayToastBg, 0);
    CommonUtility::SetAlpha(AutoPlayToastText, 0);
    listening.To(Constant::Event::StoryAutoPlayButtonShow, Bind(this, &StoryAutoPlayButton::RefreshIcon));
}

void StoryAutoPlayButton::RefreshIcon()
{
    bool isAuto = StoryPlaySettings::Instance().PlayMode == StoryPlayMode::Auto;
    Play->SetActive(!isAuto);
    Pause->SetActive(isAuto);
    Circle->SetActive(isAuto);
    // RefreshIcon can run several times in the same mode. Without this, another endless turn would
    // be added to the circle.
    KillTweens(*Circle);
    if (!isAuto) return;
    constexpr float round = -359, seconds = 4;
    LocalRotateTo(*Circle, {0, 0, round}, seconds, RotateMode::Beyond360).Relative().Ease(Ease::Linear).Loops(-1);
}

void StoryAutoPlayButton::OnClickButton()
{
    auto& mode = StoryPlaySettings::Instance().PlayMode;
    mode = mode == StoryPlayMode::Manual ? StoryPlayMode::Auto : StoryPlayMode::Manual;
    ShowToast(mode == StoryPlayMode::Auto);
    RefreshIcon();
    EventManager::Instance().NotifyEvent(Constant::Event::StoryInteractionModeChanged);
}

void StoryAutoPlayButton::ShowToast(bool on)
{
    constexpr float fades = 0.3f, stays = 1;
    AutoPlayToastText->SetText(GameEntry::Localization()->Get(on ? "30666" : "30667"));
    // A quick second tap ends the toast in progress, so that two sequences don't pull at the same
    // alpha. A full one lasts 0.3 + 1 + 0.3 = 1.6 s.
    toastSequence.Kill();
    toastSequence = Sequence(this)
                        .Append(FadeTo(*AutoPlayToastBg, 1, fades))
                        .Join(FadeTo(*AutoPlayToastText, 1, fades))
                        .Wait(stays)
                        .Append(FadeTo(*AutoPlayToastBg, 0, fades))
                        .Join(FadeTo(*AutoPlayToastText, 0, fades));
}

} // namespace NerioGame

/*
 * Plays the gathering of a new race: the player and then the rivals pop up one by one while a
 * number counts up to a hundred. Opening the dialog resets the panel and starts its routine; the
 * close button grows in last, and a click on it leads on to the board through the manager. The
 * race must have been started before, or CheckShowDialog has nothing to show.
 */
#include "game/events/coin_rush/coin_rush_match_dialog.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/ui/effects/count_to.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushMatchDialog);
REGISTER_TYPE(CoinRushMatchPanel);

// --- The dialog

void CoinRushMatchDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    Get<CoinRushMatchPanel>()->Open();
}

void CoinRushMatchDialog::OnCloseClick()
{
    UIExtension::CloseUIForm(*this);
    CoinRushManager::Instance().CheckShowDialog(false, {});
    Get<CoinRushMatchPanel>()->Close();
}

// --- Who comes

void CoinRushMatchPanel::Open()
{
    // Ends what may still run from an earlier opening, which would otherwise scale the same
    // objects again.
    StopRoutines();
    Close();
    for (auto& hidden : {userTran, btnClose}) hidden->SetLocalScale(0.0f);
    for (auto& rival : playerTrans) {
        rival->Owner().SetLocalScale(0.0f);
        rival->SetSprite(CoinRushManager::Instance().AnyPlayerSprite());
    }
    txtMatchNum->SetText(Format(CoinRushManager::ofAllPlayers, 0));
    StartRoutine(StartMatchAnim());
}

void CoinRushMatchPanel::Close()
{
    burestEffect->SetActive(false);
}

Routine CoinRushMatchPanel::StartMatchAnim()
{
    constexpr int complete = 3002;
    constexpr float counting = 2.2f, betweenRivals = 0.1f;
    co_await Seconds(0.3f);
    // Not awaited: one picture takes 0.37 s, but the next sets off after 0.1 s, so they overlap.
    StartRoutine(SingleAnim(userTran));
    CountTo(*txtMatchNum, CoinRushManager::ofAllPlayers, 0, CoinRushManager::playersAtStart, counting)
        .OnComplete(Bind(this, [this] {
            SoundExtension::PlaySound(complete);
            burestEffect->SetActive(true);
        }));
    co_await Seconds(0.25f);
    for (size_t i = 0; i < playerTrans.size(); ++i) {
        StartRoutine(SingleAnim(playerTrans[i]->Owner()));
        co_await Seconds(betweenRivals);
    }
    co_await Seconds(0.1f);
    // With ten rivals this comes 1.65 s after the start, before the number is complete at 2.5 s.
    ScaleTo(*btnClose, 1, 0.1f);
}

Routine CoinRushMatchPanel::SingleAnim(Ref<Object> picture)
{
    constexpr int appears = 3001;
    constexpr float grow = 0.25f, squash = 0.07f, stretch = 0.05f, drop = 0.1f;
    SoundExtension::PlaySound(appears);
    ScaleTo(*picture, 1, grow);
    co_await Seconds(grow);
    // Read before the squash moves the picture, so that the stretch brings it back to exactly this
    // height.
    float height = picture->Position().y;
    ScaleYTo(*picture, 0.8f, squash);
    MoveYTo(*picture, height - drop, squash);
    co_await Seconds(squash);
    ScaleYTo(*picture, 1, stretch);
    MoveYTo(*picture, height, stretch);
}

} // namespace NerioGame

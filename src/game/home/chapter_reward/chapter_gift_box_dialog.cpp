/*
 * Runs the gift box from its flight to the change of scene. OnOpen blocks taps, resets the view
 * and starts the flight; LandGiftBox lets taps in. OnTapToContinue blocks them again and hands the
 * first tap to OnBoxOpened and later ones to TakeNext, and the derived class must then call
 * TakeTaps, HideGiftBox or TapColse, or the dialog stays deaf. Delays go through After, whose
 * waits end when the form closes.
 */
#include "game/home/chapter_reward/chapter_gift_box_dialog.h"

#include <utility>

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/framework/proxy_manager.h"
#include "game/home/chapter_reward/chapter_reward.h"
#include "game/home/main_page_ui.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"
#include "game/ui/home_page.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

static constexpr std::string_view balances[] = {HomePage::diamonds, HomePage::coins}; // that stay in sight

static Tween FadeIn(Tinted& drawn, float seconds)
{
    // From() makes 0 the start and the present opacity the end. The tint must therefore be set
    // before the call: the background goes from 0 to the 0.9 that ResetView gave it.
    return FadeTo(drawn, 0, seconds).From().Ease(Ease::InOutQuad);
}

void ChapterGiftBoxDialog::PopIn(Object& reward)
{
    reward.SetActive(true);
    ScaleTo(reward, reward.LocalScale() * 0.1f, 0.3f).From().Ease(Ease::InOutQuad);
}

void ChapterGiftBoxDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    way.emplace();
    isBoxOpen = false;
    // Must come before the flight: it hides what an earlier opening left visible and sets the tint
    // to which the background fades in.
    ResetView();
    PlayStartAnimation(userData.As<Vec3>());
    After(0.5f, [this] {
        for (auto item : balances) HomePage::HighlightTopBarItem(m_CachedCanvas->Order() + 1, item);
    });
}

void ChapterGiftBoxDialog::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    // Ends the waits begun by After, so none of their actions comes once the form is closed.
    StopRoutines();
    way.reset();
    for (auto item : balances) HomePage::RemoveHighlightTopBarItem(item);
}

// The action is taken by value because the coroutine keeps its parameters while it waits; a
// reference could dangle by then.
Routine ChapterGiftBoxDialog::DelayDo(float seconds, Action<> action)
{
    co_await Seconds(seconds);
    action();
}

void ChapterGiftBoxDialog::ShowFor(Ref<Object> effect, float seconds)
{
    effect->SetActive(true);
    // If the dialog closes first, the effect stays active until ResetView hides it at the next
    // opening.
    After(seconds, [effect] { effect->SetActive(false); });
}

// --- It flies in

void ChapterGiftBoxDialog::ResetView()
{
    constexpr Color dark{0.122f, 0.063f, 0.188f, 0.9f};
    Background->SetTint(dark);
    Panel->SetActive(true);
    for (auto& hidden : {GiftBoxOpen, GiftBoxLand, GiftBoxBgLight, TitleImg}) hidden->SetActive(false);
    TxtTapToOpen->Owner().SetActive(false);
    TxtTapToContinue->Owner().SetActive(false);
}

// Sideways evenly, upwards ever slower: that bends its way.
void ChapterGiftBoxDialog::PlayStartAnimation(Vec3 from)
{
    constexpr float seconds = 0.6f;
    Vec2 landing = GiftBoxFinalPos->Rect()->Position();
    GiftBox->SetActive(true);
    GiftBox->SetPosition(from);
    GiftBox->SetLocalScale(0.15f);
    Sequence flight(this);
    flight.Join(FadeIn(*Background, 0.4f));
    flight.Join(ScaleTo(*GiftBox, 0.55f, seconds).Ease(Ease::Linear));
    flight.Join(AnchorXTo(*GiftBox, landing.x, seconds).Ease(Ease::Linear));
    // After half the time, 0.3 s, the box has covered 50% of the way across but already 75% of the
    // way up, since OutQuad gives 1 - 0.5 * 0.5.
    flight.Join(AnchorYTo(*GiftBox, landing.y, seconds).Ease(Ease::OutQuad));
    flight.OnComplete(Bind(this, &ChapterGiftBoxDialog::LandGiftBox));
}

void ChapterGiftBoxDialog::LandGiftBox()
{
    GiftBoxBgLight->SetActive(true);
    TitleImg->SetActive(true);
    After(0.83f, [this] {
        ShowFor(GiftBoxLand, 1.5f);
        TxtTapToOpen->Owner().SetActive(true);
        FadeIn(*TxtTapToOpen, 0.3f);
        TakeTaps();
    });
}

// --- Taps

void ChapterGiftBoxDialog::OnTapToContinue()
{
    if (way) return;
    way.emplace();
    // exchange returns the old value: false at the first tap, which opens the box, and true from
    // then on.
    if (std::exchange(isBoxOpen, true)) return TakeNext();
    ShowFor(GiftBoxOpen, 2);
    OnBoxOpened();
}

void ChapterGiftBoxDialog::HideGiftBox()
{
    for (auto& hidden : {GiftBoxBgLight, GiftBox, GiftBoxLand}) hidden->SetActive(false);
    TxtTapToOpen->Owner().SetActive(false);
    TxtTapToContinue->Owner().SetActive(true);
    After(1, [this] { TakeTaps(); });
}

void ChapterGiftBoxDialog::TapColse()
{
    // The step is stored together with the player's present chapter, so it is written before the
    // story advances. The ChapterID for the transition is read only after that.
    ChapterReward::SetReached(ChapterReward::Over);
    StoryLineManager::Instance().AdvanceToNextStoryPart();
    auto player = ProxyManager::userProxy();
    player->SetSceneStatus(UserModel::Story);
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::StoryScene), 0,
                                                  ProcedureBase::SwitchFrom(Constant::Config::DressUpScene),
                                                  player->Model().ChapterID);
    After(1, [this] { Close(true); });
}

} // namespace NerioGame

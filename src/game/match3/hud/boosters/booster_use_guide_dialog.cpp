/*
 * Presents a booster on a dark screen and then sends its picture to the button it belongs to.
 * OnOpen fills the dialog, undoes what the last flight changed and sets a timer; the timer starts
 * Exit, whose sequence ends by closing the dialog. The real button hides its amount from opening
 * until the picture has landed.
 */
#include "game/match3/hud/boosters/booster_use_guide_dialog.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "engine/ui/screen_points.h"
#include "game/framework/game_entry.h"
#include "game/match3/hud/boosters/booster_words.h"
#include "game/ui/reading_time.h"

namespace MatchGame::UI {

REGISTER_TYPE(BoosterUseGuideDialog);

void BoosterUseGuideDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    // Remembered once, before a flight moves the picture, so that Reset can bring it back.
    magicWandOriginPos = boosterImg->Rect()->Position();
}

void BoosterUseGuideDialog::OnOpen(const Any& userData)
{
    constexpr float shortest = 1.5f; // s
    BaseDialog::OnOpen(userData);
    data = userData.As<Data>();
    const BuyBoosterBtn& button = *data.boosterButton;
    boosterImg->SetSprite(button.NewBoosterSprite());
    boosterDesc->SetText(GameEntry::Localization()->Get(WordsOf(button.GetCandyBoosterType()).firstUse));
    Reset();
    if (copiesButton) CopyButton();
    data.boosterButton->ShowAmountGroup(false);
    // Short texts stay for 1.5 s: a reading time of 0.8 s gives 1.5, one of 3 s gives 3.
    CallLater(std::max(shortest, ReadingTime(boosterDesc->GetText())), Bind(this, &BoosterUseGuideDialog::Exit));
}

// Undoes Exit, which leaves the mask and panel transparent and the picture moved, shrunk and
// inactive.
void BoosterUseGuideDialog::Reset()
{
    mask->SetAlpha(0.9f);
    panel->SetAlpha(1);
    boosterImg->Rect()->SetPosition(magicWandOriginPos);
    boosterImg->Owner().SetLocalScale(1);
    for (Object* part : {&boosterImg->Owner(), &boosterDesc->Owner(), BgRay.Get()}) part->SetActive(true);
}

// Button and dialog may lie under canvases with different cameras, so the place goes through
// screen points: out with the button's camera, in with the dialog's.
static Vec2 PlaceOf(const BuyBoosterBtn& button, const Rectangle& in)
{
    auto canvas = button.GetAbove<Canvas>(), own = in.GetAbove<Canvas>();
    Vec2 screen = WorldToScreen(button.Owner().Position(), canvas->GetCamera());
    return ScreenToRectangle(screen, in, own->GetCamera());
}

void BoosterUseGuideDialog::CopyButton()
{
    buttonCopy = data.boosterButton->CopyFor(Owner());
    Object& copy = buttonCopy->Owner();
    copy.SetLayerBelow(Owner().Layer());
    copy.SetLocalPosition(Vec3(PlaceOf(*data.boosterButton, *Rect()), 0));
    // Evens out the two canvas scales: a factor of 1.2 at the button and 0.8 here gives 1.5.
    copy.SetLocalScale(data.boosterButton->GetAbove<Canvas>()->ScaleFactor() / GetAbove<Canvas>()->ScaleFactor());
    buttonCopy->RefreshAmount();
}

void BoosterUseGuideDialog::Exit()
{
    constexpr float fade = 0.3f, flight = 0.9f, rest = 0.5f, height = 3.5f;
    BgRay->SetActive(false);
    boosterDesc->Owner().SetActive(false);
    Object& picture = boosterImg->Owner();
    Vec3 target = Owner().ToWorld(Vec3(PlaceOf(*data.boosterButton, *Rect()), 0));
    auto finish = [this] {
        if (data.boosterButton) data.boosterButton->ShowAmountGroup(true);
        Close();
    };
    // Flight and shrinking take 0.9 s, the fades the first 0.3 s. The picture vanishes on landing
    // at 0.9 s, and `finish` runs at 1.4 s.
    Sequence(this)
        .Append(JumpTo(picture, target, height, 1, flight).Ease(Ease::InOutCubic))
        .Join(ScaleTo(picture, landingScale, flight))
        .Insert(0, FadeTo(*mask, 0, fade))
        .Insert(0, FadeTo(*panel, 0, fade))
        .Call(flight, Bind(this, [this] { boosterImg->Owner().SetActive(false); }))
        .Call(flight + rest, Bind(this, finish));
}

void BoosterUseGuideDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (buttonCopy) buttonCopy->Owner().Destroy();
    // The caller's action is left out when the game shuts down.
    if (!isShutdown) data.closeAction();
}

} // namespace MatchGame::UI
